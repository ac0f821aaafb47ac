import { type CourseRecord, kyuOfLevel } from './courses';
import { Colours, GameSource, mapToString, WinType } from './gameSettings';

/** The server's AI plays under this user id and this name. */
export const aiUid = 1;
export const aiNickname = '鸮博士';

/** The first id that is a person's, by the screen that asks. The school's own players have the lower ones. */
const firstPerson = { room: 1000, records: 10_000, preview: 10_001 };
export const isOwnPlayer = (uid: number, screen: keyof typeof firstPerson) => uid < firstPerson[screen];

/** Names the game kind in every settings text that asks for a Go game. */
export const goGame = '|game=weiqi';

/** First choices of the challenge dialog. */
export const aiPlaySelectDefaults = {
  level: 0,
  /** minutes */
  freeTime: 1,
  boardSize: 9,
  postType: Colours.black,
  sec: 30,
  handiCap: 0,
  winType: WinType.territory,
  /** stones to capture */
  chiCount: 0,
};

/** The learner's colour in a course game: black receives the handicap, white gives it, or the colours are drawn. */
const { black, white, drawn } = Colours;

const games: [boardsize: number, postype: number, handicap: number][] = [
  [19, white, 2],
  [19, white, 1],
  [19, drawn, 0],
  [19, black, 1],
  [19, black, 2],
  [19, black, 3],
  [19, black, 3],
  [19, black, 4],
  [13, black, 2],
  [13, black, 2],
  [13, black, 3],
  [13, black, 3],
  [13, black, 3],
  [13, black, 4],
  [13, black, 4],
  [13, black, 5],
  [9, black, 4],
  [9, black, 4],
  [9, black, 4],
  [9, black, 5],
  [9, black, 5],
  [9, black, 6],
  [9, black, 7],
  [9, black, 8],
  [9, black, 9],
];

const mainTime: Record<number, number> = { 9: 1200, 13: 1800, 19: 3600 };

function describe(boardsize: number, postype: number, handicap: number): string {
  const stones = handicap === 1 ? '先' : `${handicap}子`;
  const terms =
    postype === drawn ? '猜先，分先对局' : postype === white ? `AI执黑，你让${stones}` : `你执黑，AI让${stones}`;
  return `${boardsize}路棋盘，${terms}，谁围的地多，谁就赢`;
}

/** The games that end a lesson, from 1 kyu to 25 kyu: what the learner reads, and the settings. */
export const aiPresets: readonly (readonly [text: string, settings: string])[] = games.map(
  ([boardsize, postype, handicap]) => [
    describe(boardsize, postype, handicap),
    mapToString({
      freetime: mainTime[boardsize],
      postype,
      sec: 60,
      boardsize,
      wintype: WinType.territory,
      handicap,
      chicount: 0,
      level: 10,
    }),
  ],
);

/** The preset for a lesson's `level`, nothing outside 1 to 25 kyu. */
export const aiPresetOf = (level: string) => aiPresets[kyuOfLevel(level) - 1];

/** Settings of the game against the AI that ends a lesson; `ext_index` tells the room which lesson it counts for. */
export function courseGameSettings({ id, level }: Pick<CourseRecord, 'id' | 'level'>): string {
  const preset = aiPresetOf(level);
  if (!preset) throw new RangeError(`no game for the level ${level}`);
  return `${preset[1]}${goGame}|src=${GameSource.lesson}|ext_index=${id}`;
}
