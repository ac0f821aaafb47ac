import { useLayoutEffect } from 'react';
import { handleScrollBoard } from '../board/MoveSlider';
import { change, type Room } from '../game/room';
import { Chart } from './Chart';
import { ReviewPanel } from './ReviewPanel';
import { useRecommendations } from './useRecommendations';

/** The computer's review of a finished game, in place of the players' panels. Its marks go onto the board. */
export function Review({ room }: { room: Room }) {
  const review = useRecommendations(room);
  const { rates, k, marks } = review;
  const sliderCallback = (to: number) => handleScrollBoard(room, to);
  useLayoutEffect(() => change(room, { commendQZ: marks }), [room, marks]);
  return (
    <ReviewPanel room={room} review={review} back={() => change(room, { isReview: false })}>
      <Chart rates={rates} k={k} onPick={sliderCallback} height={240} span={196} firstScale={1.5} />
    </ReviewPanel>
  );
}
