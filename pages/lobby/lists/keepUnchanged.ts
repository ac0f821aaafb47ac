/** The new rows, but the earlier record wherever it says the same: only what has changed is drawn again. */
export function keepUnchanged<Row extends object>(earlier: Row[], rows: Row[], idOf: (row: Row) => unknown): Row[] {
  const known = new Map(earlier.map((row) => [idOf(row), row]));
  return rows.map((row) => {
    const before = known.get(idOf(row));
    return before && JSON.stringify(before) === JSON.stringify(row) ? before : row;
  });
}
