import { getCurClr } from '@/go';
import { roomImages } from '@/utils/image/roomImages';
import { roomStrongImage } from '@/utils/image/roomStrongImage';
import { activePosOf, type Room, roomResultOf } from '../game/room';
import type { Seat } from '../game/seats';
import { useRoom, useRoomLater } from '../useRoom';
import { PlayerCompo } from './PlayerCompo';
import { namesLoser } from './result';
import { Plate, Seating } from './Seating';

/** The learner's panel above, the opponent's below. */
export function Players({ room, seats }: { room: Room; seats: readonly Seat[] }) {
  return (
    <Seating
      upper={<PlayerCompo room={room} seat={seats[0]} />}
      plate={<Status room={room} />}
      lower={<PlayerCompo room={room} seat={seats[1]} />}
    />
  );
}

/** The estimate's verdict, else the result, else whose turn it is. Nobody's, where the learner has missed the end. */
function Status({ room }: { room: Room }) {
  const xingShiDig = useRoom(room, (state) => state.estimate?.xingShiDig);
  const resultType = useRoom(room, (state) => state.resultType);
  const roomResult = useRoom(room, roomResultOf);
  const isGameOver = useRoom(room, (state) => state.isGameOver);
  const activePos = useRoomLater(room, activePosOf);
  const colour = useRoomLater(room, ({ record }) => getCurClr(record));

  if (xingShiDig) return <Plate picture={roomImages.vicChess} text={xingShiDig} />;
  if (resultType && namesLoser(resultType)) {
    return <Plate picture={roomStrongImage.failMB} text={roomResult} color="#6f7b8b" />;
  }
  if (resultType) return <Plate picture={roomStrongImage.winMB} text={roomResult} color="#e85f31" />;

  if (isGameOver) return <Plate picture={roomImages.oppositeAct} text={roomResult || '对局已经结束'} />;

  const side = room.facts.isObserver ? (colour > 0 ? '黑方' : '白方') : activePos === 0 ? '我方' : '对方';
  const picture = activePos === 1 ? roomImages.oppositeAct : roomImages.ownAct;
  return <Plate picture={picture} text={`${side}行棋`} stone={colour} />;
}
