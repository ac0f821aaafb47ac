/** For a `FlatList` whose rows are all so long: it knows their places without measuring, and draws few ahead. */
export const fixedRows = (length: number) => ({
  getItemLayout: (_: unknown, index: number) => ({ length, offset: length * index, index }),
  windowSize: 5,
});
