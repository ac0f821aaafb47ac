/** What a dialog offers for one field: each value with the name that it is chosen by. */
export const named = (values: number[], nameOf: (value: number) => string) =>
  values.map((value) => ({ name: nameOf(value), value }));

export const upToNine = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];
