import { PointPicture } from '@/component/board';
import { liveValue, useLiveValue } from '@/component/liveValue';
import type { Point } from '@/go';
import { canPutNode } from '@/live';
import { getQiPanInfoV1 } from '@/models/boardSkin';
import { useLesson, useRoom } from '../room/room';

/** The point under the mouse. After a click it stays hidden until the mouse has reached another. */
export function makeMouseTip() {
  const shown = liveValue<Point | undefined>(undefined);
  let under: Point | undefined;
  return {
    shown,
    show(point?: Point) {
      if (point?.x !== under?.x || point?.y !== under?.y) shown.set((under = point));
    },
    hide: () => shown.set(undefined),
  };
}

/** A small stone under the mouse of whoever may play. */
export function QiPanMouseTip({ tip, cell }: { tip: ReturnType<typeof makeMouseTip>; cell: number }) {
  const { uid } = useRoom();
  const point = useLiveValue(tip.shown);
  const colour = useLesson((lesson) => (canPutNode(lesson, uid) && !lesson.board.is_canvas ? lesson.board.color : 0));
  if (!point || !colour) return null;
  const { qizi_0, qizi_1 } = getQiPanInfoV1();
  return <PointPicture {...point} cell={cell} size={cell / 2} img={colour > 0 ? qizi_1 : qizi_0} testID="hoverStone" />;
}
