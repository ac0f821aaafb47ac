/**
 * The game that ends a lesson may be won while nobody hears of it: the line is down, or the app has been closed. The device
 * remembers it until its end is known, and its record says who has won.
 */
import { getZhanjiDataApi } from '@/api/gameRecord';
import { LocalStorage } from '@/platform/storage';
import { ErrorCode, outcomeFor, readGameRecord } from '@/protocol';
import { isGame } from '@/school';
import type { Outcome } from '@/wire';
import { getLearnerId } from './session';
import { addStudyCount, getStudyInfo } from './study';

export interface LessonGame {
  lesson: number;
  globalId: string;
}

const keyOf = (uid: number) => `lessonGame${uid}`;

/** Whether the path stands at the very game that ends this lesson. */
export function isOnPath(lesson: number): boolean {
  const { index, subIdx, progress } = getStudyInfo();
  return lesson === index && isGame(index, subIdx) && progress < 1;
}

/** What completes the stage of the game whose room is open, and shows there what that brings. */
let inRoom: { globalId: string; complete(): void } | undefined;

/** Its room has opened. Returns what to call when that closes. */
export function playLessonGame(game: LessonGame, complete: () => void): () => void {
  if (isOnPath(game.lesson)) void LocalStorage.setItem(keyOf(getLearnerId()), game);
  const own = (inRoom = { globalId: game.globalId, complete });
  return () => {
    if (inRoom === own) inRoom = undefined;
  };
}

const leftGame = (uid: number) => LocalStorage.getItem<LessonGame | undefined>(keyOf(uid));

/** Its end is known. The learner may be in the next one by now. */
export async function forgetLessonGame({ globalId }: LessonGame, uid = getLearnerId()): Promise<void> {
  if ((await leftGame(uid))?.globalId === globalId) await LocalStorage.removeItem(keyOf(uid));
}

/** While the learner is in no game: the one that was left may have ended well. False when nobody says how it ended. */
export async function completeLeftGame(): Promise<boolean> {
  const uid = getLearnerId();
  const game = await leftGame(uid);
  if (!game || !isOnPath(game.lesson)) return true;
  const file = await new Promise<unknown>((resolve) => getZhanjiDataApi(game.globalId, resolve));
  // A game that still runs has no record yet.
  if (!(file instanceof ArrayBuffer)) return (file as Partial<Outcome>)?.errcode === ErrorCode.error_expired;
  void forgetLessonGame(game, uid);
  if (hasWon(uid, file) && uid === getLearnerId() && isOnPath(game.lesson)) {
    if (inRoom?.globalId === game.globalId) inRoom.complete();
    else addStudyCount(1);
  }
  return true;
}

function hasWon(uid: number, file: ArrayBuffer): boolean {
  const { ack, result_type } = readGameRecord(file);
  const black = ack?._players.find(({ _abspos }) => _abspos === ack._mainpos);
  return !!black && outcomeFor(result_type, black._user._id === uid) === 'victory';
}
