import { Fragment } from 'react';
import { Label, PointPicture } from '@/component/board';
import { colourToMove } from '@/go';
import { isEditOf, type Room } from '../game/room';
import { useRoom } from '../useRoom';
import { useSkin } from './GameBoard';
import { colourName, stonePicture } from './Stones';

/** The move that was played next and the one that is recommended, as stones with a letter. */
export function ReviewMarks({ room, cell }: { room: Room; cell: number }) {
  const skin = useSkin();
  const record = useRoom(room, (state) => (state.isReview && !isEditOf(state) ? state.record : undefined));
  const commendQZ = useRoom(room, (state) => state.commendQZ);
  if (!record) return null;
  const colour = colourToMove(record);
  return Object.entries(commendQZ).map(([key, { v }]) => {
    const [x, y] = key.split('_').map(Number);
    if (record.stones[x]?.[y] !== 0) return null;
    return (
      <Fragment key={key}>
        <PointPicture {...{ x, y, cell }} img={stonePicture(skin, colour)} testID={`mark ${v} ${x},${y}`} />
        <Label {...{ x, y, cell }} text={v} color={colourName(-colour)} />
      </Fragment>
    );
  });
}
