/** When a player may ask for something. */
import { showToast } from '@/utils/feedback';
import { activePosOf, isEditOf, isRunning, type Room } from './room';

/** What forbids a request, and what the learner is told then. */
type Guard = readonly [forbids: (room: Room) => boolean, toast?: string];

export const watching: Guard = [({ facts }) => facts.isObserver, '观看状态无效操作'];
export const trying: Guard = [({ state }) => isEditOf(state.get()), '当前处于试下状态,无效操作!'];
export const othersTurn: Guard = [({ state }) => activePosOf(state.get()) !== 0, '不是你的行棋权!'];
export const notPlaying: Guard = [({ state, facts }) => !isRunning(state.get()) || !facts.slot0IsMe];
const inRace = (toast: string): Guard => [({ facts }) => facts.isRace, toast];
export const capturing = (toast: string): Guard => [({ facts }) => facts.chiCount > 0, toast];

/** The first guard that forbids it speaks. */
export function isAllowed(room: Room, ...guards: Guard[]): boolean {
  const refusal = guards.find(([forbids]) => forbids(room));
  if (refusal?.[1]) showToast(refusal[1]);
  return !refusal;
}

export const mayAskUndo = (room: Room) => isAllowed(room, watching, trying, inRace('比赛场不能申请悔棋!'), notPlaying);
export const mayAskDraw = (room: Room) => isAllowed(room, watching, trying, inRace('比赛场不能申请和棋!'), notPlaying);
