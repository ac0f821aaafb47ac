import { getUserInfo } from '@/api/users';
import { showDialog } from '@/component/boxes';
import { PortalsManager } from '@/component/overlay';
import { WaitingView } from '@/component/wait';
import { showErrorToast } from '@/utils/feedback';
import { UserSimpleInfo } from './UserSimpleInfo';

/** Opens the card of any player. Without `showZhanJi` the player's class can't be opened from it. Gives the remover. */
export function showUserDetails({ uid, showZhanJi = true }: { uid: number; showZhanJi?: boolean }): () => void {
  // A room that opens takes the wait away, and with it the wish for the card.
  let isWanted = true;
  let close = PortalsManager.push(<WaitingView tips="加载中" />, false, () => void (isWanted = false), false);
  void getUserInfo({ userId: uid, cls: 1 })
    .catch(() => undefined)
    .then((user) => {
      if (!isWanted) return;
      close();
      if (!user || user.errcode) showErrorToast(user);
      else close = showDialog(<UserSimpleInfo user={user} showZhanJi={showZhanJi} />);
    });
  return () => close();
}
