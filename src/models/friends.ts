import { userFriendAddOrDel } from '@/api/onLineBoard';
import type { CommonAck } from '@/protocol';
import type { RootState } from '@/store';
import { addFriendInQueue, removeFriendFromQueue } from '@/store/features/loginAck';
import { showErrorToast, showToast } from '@/utils/feedback';
import { singleClick } from '@/utils/guards';
import { dispatch, getState } from './state';

export const selectIsFriend = (uid: number) => (state: RootState) => state.loginAck.friends.includes(uid);

/** Makes a friend of a stranger and a stranger of a friend, once the server has agreed; a double tap does not do both. */
export const handleAddOrRemoveFriend = singleClick((userId: number) => {
  const isAdd = !selectIsFriend(userId)(getState());
  const callBackFunc = (ack: CommonAck) => {
    if (ack._error) return showErrorToast(ack);
    dispatch(isAdd ? addFriendInQueue({ newFriendId: userId }) : removeFriendFromQueue({ removedFriendId: userId }));
    showToast(isAdd ? '添加成功' : '删除成功');
  };
  userFriendAddOrDel({ userId, isAdd, callBackFunc });
});
