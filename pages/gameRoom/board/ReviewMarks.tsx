import { Fragment } from 'react';
import { Label, onPoint, Patch, PointPicture } from '@/component/board';
import { getCurClr } from '@/go';
import { isEditOf, type Room } from '../game/room';
import { useRoom } from '../useRoom';
import { useSkin } from './GameBoard';
import { stonePicture } from './Stones';

/** Among a hundred stones a letter alone is hard to find. */
const HALOS = { S: '#3a9ae8', M: '#3fae2a' };

/** The move that was played next and the one that is recommended, as stones with a letter. */
export function ReviewMarks({ room, cell }: { room: Room; cell: number }) {
  const skin = useSkin();
  const record = useRoom(room, (state) => (state.isReview && !isEditOf(state) ? state.record : undefined));
  const commendQZ = useRoom(room, (state) => state.commendQZ);
  if (!record) return null;
  const colour = getCurClr(record);
  return Object.entries(commendQZ).map(([key, { v }]) => {
    const [x, y] = key.split('_').map(Number);
    if (record.stones[x]?.[y] !== 0) return null;
    return (
      <Fragment key={key}>
        <Patch place={onPoint(x, y, cell, 1.22 * cell)} color={HALOS[v]} isRound />
        <PointPicture {...{ x, y, cell }} img={stonePicture(skin, colour)} testID={`mark ${v} ${x},${y}`} />
        <Label {...{ x, y, cell }} text={v} stone={colour} bold />
      </Fragment>
    );
  });
}
