import { useEffect, useState } from 'react';
import { type ClassChange, clsDeskEnter, clsDeskReady, clsDestroyDesk } from '@/api/cls';
import { showDialog } from '@/component/boxes';
import { useCloseOverlay } from '@/component/overlay';
import { useAppSelector } from '@/hooks/store';
import { useOneAtATime } from '@/hooks/useOneAtATime';
import { getUid } from '@/models/ownRecord';
import { userEnterRoom } from '@/models/rooms';
import { desk_state } from '@/protocol';
import { type ClassDesk, mayInClass } from '@/school';
import { selectOwnRole } from '@/store/features/chessHouse';
import { showToast } from '@/utils/feedback';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import { awaitChange, onNotices } from '../notices';
import { ClassButton, SmallButton, WeekInfoView } from '../parts/pieces';
import { deskAfter, isGone, seatButtonText, seatLine, settingsRows } from './deskCard';
import { DeskSheet, SeatSlot } from './DeskSheet';

const NOTICES = ['cls/destory/desk', 'cls/desk/enter', 'cls/desk/leave', 'cls/desk/ready', 'cls/desk/update'] as const;

/** Opens the card of a desk. */
export const showRoomInfo = (desk: ClassDesk) => void showDialog(<DeskInfo opened={desk} />);

/** The desk as its notices change it. The card keeps its own, since a finished desk leaves the class's list. */
function useDesk(opened: ClassDesk, close: () => void): ClassDesk {
  const [desk, setDesk] = useState(opened);
  useEffect(() => {
    let latest = opened;
    return onNotices(NOTICES, (notice) => {
      if (notice.jv?._id !== opened._id) return;
      if (notice.type === 'cls/destory/desk') {
        showToast('房间已经被删除!');
        return close();
      }
      latest = deskAfter(latest, notice);
      setDesk(latest);
      if (notice.type === 'cls/desk/enter' && latest.ready.every((ready) => ready === 1)) close();
    });
  }, [opened, close]);
  // Only the list is loaded again after a lost connection, which may have cost the seat.
  const listed = useAppSelector(({ chessHouse }) => chessHouse.deskList.find(({ _id }) => _id === opened._id));
  const listing = useAppSelector(({ chessHouse }) => chessHouse.classId);
  const [classId] = useState(listing);
  const isOver = useAppSelector((state) => isGone(opened._id, classId, state));
  return { ...(listed ?? desk), ...(isOver && { status: desk_state.desk_state_over }) };
}

/** A desk's card: to sit down, get ready, watch, or as a teacher to take the desk away. */
function DeskInfo({ opened }: { opened: ClassDesk }) {
  const close = useCloseOverlay();
  const desk = useDesk(opened, close);
  const role = useAppSelector(selectOwnRole);
  const { _id: deskId, uid, ready, status, refid } = desk;
  const isWaiting = status === desk_state.desk_state_none;
  const ownSeat = uid.findIndex((member) => member?.id === getUid());

  // The answer changes what a seat's button does, often between the two halves of a double tap.
  const change = useOneAtATime((request: () => Promise<ClassChange>) => awaitChange(request()), 0.7);

  const watch = () => {
    void userEnterRoom({ serverId: refid, detachUid: true });
    close();
  };
  const sitDown = (index: 0 | 1) =>
    ownSeat >= 0 ? showToast('已经坐下!') : change(() => clsDeskEnter({ deskId, index }));
  const actionAt = (seat: 0 | 1) => {
    if (!isWaiting) return status === desk_state.desk_state_playing && refid ? watch : undefined;
    if (!uid[seat]) return () => sitDown(seat);
    if (seat !== ownSeat) return undefined;
    return () => change(() => clsDeskReady({ deskId, isReady: ready[seat] !== 1 }));
  };

  return (
    <DeskSheet
      title={status === desk_state.desk_state_over ? '棋局信息(已结束)' : '棋局信息'}
      seat={(seat) => (
        <SeatSlot photo={uid[seat]?.photo} name={seatLine(desk, seat)} onTake={uid[seat] ? undefined : actionAt(seat)}>
          <SmallButton text={seatButtonText(desk, seat)} onClick={actionAt(seat)} />
        </SeatSlot>
      )}
      settings={settingsRows(desk).map(([prefix, value]) => (
        <WeekInfoView key={prefix} prefix={prefix} value={value} />
      ))}
      button={
        isWaiting &&
        mayInClass(role, 'deleteDesk') && (
          <ClassButton img={images.deleteMember} text="删除棋局" onClick={() => change(() => clsDestroyDesk(deskId))} />
        )
      }
    />
  );
}
