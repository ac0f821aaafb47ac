/** Two-way tables: a name gives its number, a number its name. */

export enum QiZiTypeEnum {
  white = -1,
  none = 0,
  black = 1,
}

export enum QiPanRowColumn {
  nine = 9,
  thirteen = 13,
  nineteen = 19,
}
