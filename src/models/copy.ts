import { copyToClipboard } from '@/platform/clipboard';
import { showToast } from '@/utils/feedback';

/** Copies a text for the user, and says so once it is there: a browser may keep its clipboard to itself. */
export function copyText(text: string | number, copied: string, failed = '复制失败！'): void {
  copyToClipboard(text).then(
    () => showToast(copied),
    () => showToast(failed),
  );
}

/** Hands the user a game as SGF text (see `recordList2SGF`): no device of ours has a save dialog, so it is copied. */
export const saveSGF = (sgf: string) => copyText(sgf, '已保存到剪切板!', '保存失败!');
