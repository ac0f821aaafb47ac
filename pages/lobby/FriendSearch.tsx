import { showDialog } from '@/component/boxes';
import { useAppSelector } from '@/hooks/store';
import { FoundButton, PlayerSearch } from '@/modals/common/PlayerSearch';
import { handleAddOrRemoveFriend, selectIsFriend } from '@/models/friends';

/** Finds a player by id, to make a friend of. */
export const showFriendSearch = () =>
  void showDialog(<PlayerSearch title="搜索棋手" action={({ _id }) => <FriendButton uid={_id} />} />);

function FriendButton({ uid }: { uid: number }) {
  const isFriend = useAppSelector(selectIsFriend(uid));
  return (
    <FoundButton word={isFriend ? '删除' : '添加'} removes={isFriend} onClick={() => handleAddOrRemoveFriend(uid)} />
  );
}
