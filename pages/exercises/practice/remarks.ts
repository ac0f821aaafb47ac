import { commentsOf } from '@/go';

/** So many full letters wide; a Latin letter or digit takes half the room. */
const widthOf = (text: string) => text.length - (text.match(/[ -~]/g)?.length ?? 0) / 2;

/** Of a record's comments the newest that have room on so many lines, each beginning a line of its own. */
export function newestRemarks(text: string, lettersInLine: number, lines: number): string[] {
  const shown: string[] = [];
  let used = 0;
  for (const remark of commentsOf(text).reverse()) {
    used += Math.ceil(widthOf(remark) / lettersInLine);
    if (used > lines && shown.length) break;
    shown.unshift(remark);
  }
  return shown;
}
