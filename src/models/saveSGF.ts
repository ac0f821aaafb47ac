import { copyToClipboard } from '@/platform/clipboard';
import { showToast } from '@/utils/feedback';

/** Hands the user a game as SGF text (see `recordList2SGF`): no device of ours has a save dialog, so it is copied. */
export function saveSGF(sgf: string): void {
  copyToClipboard(sgf).then(
    () => showToast('已保存到剪切板!'),
    () => showToast('保存失败!'),
  );
}
