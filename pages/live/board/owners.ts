import { readEstimate } from '@/go';
import type { Grid } from '@/go';

/** An estimate's text by column and row: above 0 black's, below 0 white's. */
export const ownersOf = (xs_data: string, size: number): Grid =>
  readEstimate(xs_data, size, 0).xsData.map((column) => column.map(Number));

export function resultLine(owners: Grid): string {
  const count = (colour: number) => owners.flat().filter((owner) => Math.sign(owner) === colour).length;
  return `形势计算结果：黑${count(1)}目 白${count(-1)}目.`;
}
