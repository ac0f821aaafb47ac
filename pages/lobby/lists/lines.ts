import type { ReactElement } from 'react';

/** From one line to the next. */
export const LINE = 246;

export type RenderRow<Row> = (row: { item: Row; index: number }) => ReactElement;

export interface LinesProps<Row> {
  rows: Row[];
  renderItem: RenderRow<Row>;
}
