import { useLiveValue } from '@/component/liveValue';
import type { Room } from '../game/room';
import type { Seat } from '../game/seats';
import { Line } from './Card';
import { costText, mainTimeText, periodText } from './clockTexts';

/** All that a tick draws again. */
export function ClockLines({ room, seat }: { room: Room; seat: Seat }) {
  const time = useLiveValue(seat.clock.time);
  if (!time) return null;
  return (
    <>
      <Line>{mainTimeText(time)}</Line>
      <Line>{periodText(time)}</Line>
      {room.facts.deadlineSecond > 0 && <Line>{costText(time)}</Line>}
    </>
  );
}
