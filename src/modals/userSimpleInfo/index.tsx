import { getUserInfo } from '@/api/users';
import { showDialog } from '@/component/boxes';
import { removeWaitLayer, showErrorToast, showWaitLayer } from '@/utils/feedback';
import { UserSimpleInfo } from './UserSimpleInfo';

/** Opens the card of any player. Without `showZhanJi` the player's class can't be opened from it. */
export function showUserDetails({ uid, showZhanJi = true }: { uid: number; showZhanJi?: boolean }): void {
  showWaitLayer('加载中');
  void getUserInfo({ userId: uid, cls: 1 })
    .catch(() => undefined)
    .then((user) => {
      removeWaitLayer();
      if (!user || user.errcode) showErrorToast(user);
      else showDialog(<UserSimpleInfo user={user} showZhanJi={showZhanJi} />);
    });
}
