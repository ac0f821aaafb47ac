import { getUserInfo } from '@/api/users';
import { showDialog } from '@/component/boxes';
import { removeWaitLayer, showErrorToast, showWaitLayer } from '@/utils/feedback';
import { UserSimpleInfo } from './UserSimpleInfo';

/** Opens the card of any player. Without `showZhanJi` the player's class can't be opened from it. Gives the remover. */
export function showUserDetails({ uid, showZhanJi = true }: { uid: number; showZhanJi?: boolean }): () => void {
  let isWanted = true;
  let close: (() => void) | undefined;
  showWaitLayer('加载中');
  void getUserInfo({ userId: uid, cls: 1 })
    .catch(() => undefined)
    .then((user) => {
      removeWaitLayer();
      if (!isWanted) return;
      if (!user || user.errcode) showErrorToast(user);
      else close = showDialog(<UserSimpleInfo user={user} showZhanJi={showZhanJi} />);
    });
  return () => {
    isWanted = false;
    close?.();
  };
}
