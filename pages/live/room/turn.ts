import { canPutNode, playsByRight } from '@/live';
import { showToast } from '@/utils/feedback';
import type { Room } from './room';

/** The right and a variation are both there. */
function mayPlay({ lesson, uid }: Room): boolean {
  return playsByRight(lesson(), uid) && canPutNode(lesson(), uid);
}

/** Tells a student as soon as they may play. Returns what ends that. */
export function tellTurn(room: Room): () => void {
  let couldPlay = false;
  function follow() {
    const canPlay = mayPlay(room);
    if (canPlay && !couldPlay) showToast('轮到你落子了');
    couldPlay = canPlay;
  }
  follow();
  return room.state.subscribe(follow);
}

/** The same right lends the voice. Where a browser has no microphone, this comes at once, in place of the words above. */
export const tellNoMicrophone = (room: Room) =>
  showToast(mayPlay(room) ? '轮到你落子了\n无法使用麦克风' : '无法使用麦克风');
