/** What a row of the record list says of a game. */
import { duiju_result_type, type WQZhanjiItem } from '@/protocol';
import { aiNickname, hasReviewVideo, stringToMap } from '@/school';

const extras = new Map<string, Record<string, string>>();

/** A game's settings as a table; many games share one text, which is read once. */
export function parseExtra(text: string): Record<string, string> {
  const known = extras.get(text) ?? stringToMap(text);
  extras.set(text, known);
  return known;
}

/** Lower ids are the school's own players. */
const FIRST_PERSON = 10_000;

const blackLoses: unknown[] = [
  duiju_result_type.hei_timeout,
  duiju_result_type.bai_zpsucc,
  duiju_result_type.hei_renshu,
];

const sources = { 'src=novicewar': '来源:新手练习', 'src=race13': '来源:吃子比赛' };

/** `uid`: whose list it is; `viewer`: who looks at it. */
export function recordRow(item: WQZhanjiItem, uid: number, viewer: number) {
  const opponent = item.user.find(({ _id }) => _id !== uid);
  const { boardsize, review_video } = parseExtra(item.extra);
  return {
    name: opponent && (opponent._id < FIRST_PERSON ? aiNickname : opponent._nickname),
    photo: opponent?._photo ?? '',
    source: Object.entries(sources).find(([start]) => item.extra.startsWith(start))?.[1],
    isReviewed: hasReviewVideo(review_video, viewer),
    board: boardsize ? `${boardsize}路` : '',
    result: resultFor(item, uid),
  };
}

function resultFor({ result, user, mainpos }: WQZhanjiItem, uid: number): 'victory' | 'peace' | 'defeat' {
  const type = typeIn(result);
  if (type === duiju_result_type.none) return 'peace';
  const isBlack = (user[0]?._id === uid ? 0 : 1) === mainpos;
  return blackLoses.includes(type) === isBlack ? 'defeat' : 'victory';
}

function typeIn(result: string): unknown {
  try {
    return JSON.parse(result).type;
  } catch {
    return undefined;
  }
}
