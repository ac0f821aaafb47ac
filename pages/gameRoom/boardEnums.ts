/** Two-way tables: a name gives its number, a number its name. */

/** The colour of a stone. */
export enum QiZiTypeEnum {
  white = -1,
  none = 0,
  black = 1,
}

/** The size of a board. */
export enum QiPanRowColumn {
  nine = 9,
  thirteen = 13,
  nineteen = 19,
}
