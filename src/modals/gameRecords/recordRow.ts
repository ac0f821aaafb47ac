/** What a row of the record list says of a game. */
import { outcomeFor, type WQZhanjiItem } from '@/protocol';
import { aiNickname, GameSource, hasReviewVideo, isOwnPlayer, stringToMap } from '@/school';

const extras = new Map<string, Record<string, string>>();

/** A game's settings as a table; many games share one text, which is read once. */
export function parseExtra(text: string): Record<string, string> {
  const known = extras.get(text) ?? stringToMap(text);
  extras.set(text, known);
  return known;
}

const sources = {
  [`src=${GameSource.noviceWar}`]: '来源:新手练习',
  [`src=${GameSource.race}`]: '来源:吃子比赛',
};

/** `uid`: whose list it is; `viewer`: who looks at it. */
export function recordRow(item: WQZhanjiItem, uid: number, viewer: number) {
  const opponent = item.user.find(({ _id }) => _id !== uid);
  const { boardsize, review_video } = parseExtra(item.extra);
  return {
    name: opponent && (isOwnPlayer(opponent._id, 'records') ? aiNickname : opponent._nickname),
    photo: opponent?._photo ?? '',
    source: Object.entries(sources).find(([start]) => item.extra.startsWith(start))?.[1],
    isReviewed: hasReviewVideo(review_video, viewer),
    board: boardsize ? `${boardsize}路` : '',
    result: outcomeFor(typeIn(item.result), (item.user[0]?._id === uid ? 0 : 1) === item.mainpos),
  };
}

function typeIn(result: string): unknown {
  try {
    return JSON.parse(result).type;
  } catch {
    return undefined;
  }
}
