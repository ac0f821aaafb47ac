import { getUserInfo } from '@/api/users';
import { showDialog } from '@/component/boxes';
import { coverWhile, showErrorToast } from '@/utils/feedback';
import { UserSimpleInfo } from './UserSimpleInfo';

/** Opens the card of any player. Without `showZhanJi` the player's class can't be opened from it. Gives the remover. */
export function showUserDetails({ uid, showZhanJi = true }: { uid: number; showZhanJi?: boolean }): () => void {
  let close = () => {};
  const user = getUserInfo({ userId: uid, cls: 1 }).catch(() => undefined);
  void coverWhile(user, '加载中', (endWait) => (close = endWait)).then((user) => {
    if (!user || user.errcode) showErrorToast(user);
    else close = showDialog(<UserSimpleInfo user={user} showZhanJi={showZhanJi} />);
  });
  return () => close();
}
