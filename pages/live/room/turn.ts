import { canPutNode, playsByRight } from '@/live';
import { showToast } from '@/utils/feedback';
import type { Room } from './room';

/** Tells a student as soon as both the right and a variation are there. Returns what ends that. */
export function tellTurn({ state, uid }: Room): () => void {
  let couldPlay = false;
  function follow() {
    const { lesson } = state.get();
    const canPlay = playsByRight(lesson, uid) && canPutNode(lesson, uid);
    if (canPlay && !couldPlay) showToast('轮到你落子了');
    couldPlay = canPlay;
  }
  follow();
  return state.subscribe(follow);
}
