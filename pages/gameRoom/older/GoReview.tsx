import { useState } from 'react';
import { Chart } from '../review/Chart';
import { ReviewPanel } from '../review/ReviewPanel';
import { useRecommendations } from '../review/useRecommendations';
import { useDesk } from './GoRoomContext';

/** The computer's review in the older room: a lower chart, no marks on the board, and closed by the room's button. */
export function GoReview() {
  const { room, buttonAreaFunc } = useDesk();
  const review = useRecommendations(room);
  // It opens at move 0, and follows the board from when that moves or a recommendation comes.
  const [openedAt, setOpenedAt] = useState<number | undefined>(review.k);
  if (openedAt !== undefined && (review.k !== openedAt || Object.keys(review.marks).length > 0)) setOpenedAt(undefined);
  const k = openedAt === undefined ? review.k : 0;
  const pick = (move: number) => {
    setOpenedAt(undefined);
    buttonAreaFunc.handleScrollBoardData(move);
  };
  return (
    <ReviewPanel room={room} review={{ ...review, k }}>
      <Chart rates={review.rates} k={k} onPick={pick} height={160} span={156} firstScale={1} lead={1} />
    </ReviewPanel>
  );
}
