/** The learner's own stones in try mode. */
import { tryStone, undo } from '@/go';
import type { Point, Undone } from '@/go';
import { playAudio } from '@/models/sounds';
import { hearCapture, keep, open, windowOf } from './position';
import { onceShown } from './practice';
import type { Practice } from './practice';
import { infoOf, updateInfo } from './slice';
import { update_jiaocuobtn } from './startFields';

/** The colour of the next try stone; the one after it gets the other colour. */
export function next_val(practice: Practice): number {
  const [colour, alternate] = infoOf(practice)._jiaocuobtnData ?? [1, true];
  if (alternate) updateInfo(practice, update_jiaocuobtn(-colour));
  return colour;
}

export function tryMove(practice: Practice, point: Point) {
  const colour = next_val(practice);
  const play = open(practice);
  const placed = tryStone(play, windowOf(practice), point, colour);
  if (placed === false) {
    // The refused colour comes next again.
    next_val(practice);
    return;
  }
  keep(practice, play, { tj_is_try: 1 });
  hearCapture(practice, placed);
  onceShown(practice, () => playAudio('x_qimove.mp3'));
}

/** Takes back the newest try and gives its colour. */
export function shixia_back(practice: Practice): Undone {
  const play = open(practice);
  const undone = undo(play);
  if (undone[0]) keep(practice, play);
  return undone;
}

export const get_his_count = (practice: Practice) => infoOf(practice)._his_list?.length ?? 0;
