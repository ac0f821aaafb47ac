/** Keeps the slice on the active class while its screen is open. */
import { getClsInfo } from '@/api/cls';
import { loginEvent } from '@/api/conn';
import { noticeLine } from '@/modals/chesshouse/actions';
import { followClass } from '@/modals/chesshouse/notices';
import { getUid } from '@/models/ownRecord';
import { dispatch, getState } from '@/models/state';
import * as slice from '@/store/features/chessHouse';
import eventBus from '@/utils/event';
import { showErrorToast, showToast } from '@/utils/feedback';
import type { ClassEvent, ClassNotice, SeatChange } from '@/wire';

type Action = Parameters<typeof dispatch>[0];

const addNoticeBarMsg = (notice: ClassNotice) => slice.updateNoticeMsg(noticeLine(notice));

const atDesk = ({ jv }: { jv: SeatChange }) => ({
  data: jv,
  index: getState().chessHouse.deskList.findIndex(({ _id }) => _id === jv._id),
  userId: getUid(),
});

type Followed = Exclude<ClassEvent, 'cls/create' | 'cls/del'>;

const reactions: { [Event in Followed]: (notice: ClassNotice<Event>) => Action[] } = {
  'cls/user/add': (notice) => [
    addNoticeBarMsg(notice),
    (notice.jv.teacher ? slice.updateTeachers : slice.updateStudents)(notice.jv.id),
  ],
  'cls/user/del': (notice) => [
    addNoticeBarMsg(notice),
    slice.deleteTeachers(notice.jv.uid),
    slice.deleteStudents(notice.jv.uid),
  ],
  'cls/modify': ({ jv: { name, desc, loc, notice } }) => [slice.updateFromClsModify({ name, desc, loc, notice })],
  'cls/create/desk': ({ jv }) => [slice.pushDeskList(jv)],
  'cls/destory/desk': ({ jv }) => [slice.deleteDeskList(jv)],
  'cls/desk/update': ({ jv }) => [slice.updateDeskList(jv)],
  'cls/desk/enter': (notice) => [slice.updateDeskWhenEnter(atDesk(notice))],
  'cls/desk/leave': (notice) => [slice.updateDeskWhenLeave(atDesk(notice))],
  'cls/desk/ready': (notice) => [slice.updateDeskWhenReady(atDesk(notice))],
  'cls/modify/nick': (msg) => [slice.updateDeskWhenModify({ msg }), addNoticeBarMsg(msg)],
  'cls/user/study': (notice) => [addNoticeBarMsg(notice)],
};

/** The reply and the push both name the room; it is entered once. */
let lastEntered: string | undefined;

/** `enter` is told the room of each desk game of the user's own. Returns the remover. */
export function followActiveClass(classId: number, enter: (serverId: string) => void): () => void {
  function apply<Event extends Followed>(notice: ClassNotice<Event>) {
    reactions[notice.type](notice).forEach((action) => dispatch(action));
    const serverId = slice.selectDeskServerId(getState());
    if (!serverId) return;
    if (serverId !== lastEntered) enter(serverId);
    lastEntered = serverId;
    dispatch(slice.resetDeskServerId());
  }

  const onLost = () => showToast('获取失败');
  const { load: reloadData, stop } = followClass({
    classId,
    types: Object.keys(reactions) as Followed[],
    request: () => getClsInfo(classId),
    onReply(reply) {
      if (reply?.errcode !== 0) showErrorToast(reply);
      else if (!reply.data) onLost();
      else dispatch(slice.initialChessHouse({ ...reply.data, classId, noticeMsg: '', noticeMode: '' }));
    },
    onLost,
    apply,
  });
  // Pushes were missed while the connection was down.
  const stopReloading = eventBus.on(loginEvent, reloadData);
  void reloadData();
  return () => {
    stop();
    stopReloading();
  };
}
