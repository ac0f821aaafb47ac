/**
 * The game that ends a lesson may be won while nobody hears of it: the line is down, or the app has been closed. The device
 * remembers it until its end is known, and its record says who has won.
 */
import { getZhanjiDataApi } from '@/api/gameRecord';
import { LocalStorage } from '@/platform/storage';
import { outcomeFor, readGameRecord } from '@/protocol';
import { isGame } from '@/school';
import { getLearnerId } from './session';
import { addStudyCount, getStudyInfo } from './study';

export interface LessonGame {
  lesson: number;
  globalId: string;
}

const keyOf = (uid: number) => `lessonGame${uid}`;

/** Without a game the former one is forgotten. */
export const rememberLessonGame = (game?: LessonGame) => LocalStorage.setItem(keyOf(getLearnerId()), game);

/** Whether the path stands at the very game that ends this lesson. */
export function isOnPath(lesson: number): boolean {
  const { index, subIdx, progress } = getStudyInfo();
  return lesson === index && isGame(index, subIdx) && progress < 1;
}

/** Whether the path waits for just this game, and it is on record as won. */
export async function isWonUnseen({ lesson, globalId }: LessonGame): Promise<boolean> {
  if (!isOnPath(lesson)) return false;
  const file = await new Promise((resolve) => getZhanjiDataApi(globalId, resolve));
  // The next login or start asks again.
  if (!file) return false;
  void rememberLessonGame();
  const { ack, result_type } = file instanceof ArrayBuffer ? readGameRecord(file) : {};
  const black = ack?._players.find(({ _abspos }) => _abspos === ack._mainpos);
  const isWon = !!black && outcomeFor(result_type, black._user._id === getLearnerId()) === 'victory';
  return isWon && isOnPath(lesson);
}

/** After a start that leads into no game: the one that was left may have ended well. */
export async function completeLeftGame(): Promise<void> {
  const game = await LocalStorage.getItem<LessonGame | undefined>(keyOf(getLearnerId()));
  if (game && (await isWonUnseen(game))) addStudyCount(1);
}
