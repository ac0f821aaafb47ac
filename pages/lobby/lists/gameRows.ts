import { getdesk_detailDesc, type OnlineVSAck, type OnlineVSItem } from '@/protocol';
import {
  aiNickname,
  aiUid,
  calcExpLevelString,
  getAIExp,
  getAILevel,
  getDeskDetail,
  stringToMap,
  WinType,
} from '@/school';

export interface Seat {
  uid: number;
  name: string;
  photo: string;
  exp: number;
  level: string;
}

/** A running game as the list shows it. */
export interface GameRow {
  serverid: string;
  boardSize: number;
  winType: string;
  phase: string;
  /** White first */
  players: Seat[];
  weight: number;
}

const PER_LINE = 25600;
const PER_HANDICAP_STONE = 200;

/** The games that the filter lets through: the largest boards first, and on each the strongest players. */
export function handleDataFetch(
  reply: Pick<OnlineVSAck, '_vs_items' | '_users'>,
  filter: Record<number, boolean>,
): GameRow[] {
  const people = new Map<number, Seat>();
  for (const { _id, _nickname, _photo, _exp } of reply._users) {
    people.set(_id, { uid: _id, name: _nickname, photo: _photo, exp: _exp, level: calcExpLevelString(_exp) });
  }
  const rowOf = ({ _cfg, _players, _mainpos, _serverid, _roomid, _result_cnt }: OnlineVSItem): GameRow[] => {
    const cfg = stringToMap(_cfg);
    const boardSize = parseInt(cfg.boardsize, 10);
    if (!filter[boardSize] || _players.length !== 2) return [];
    const [first, second] = _players.map(({ _uid }) => (_uid === aiUid ? aiSeat(cfg) : people.get(_uid)));
    if (!first || !second) return [];
    const row = {
      serverid: `${_serverid}://${_roomid}`,
      boardSize,
      winType: parseInt(cfg.wintype ?? '1', 10) === WinType.territory ? '围空' : '吃子',
      phase: getdesk_detailDesc(getDeskDetail(_result_cnt, boardSize)) ?? '',
      players: _mainpos === 0 ? [second, first] : [first, second],
      weight: boardSize * PER_LINE + first.exp + second.exp,
    };
    return [row];
  };
  return reply._vs_items.flatMap(rowOf).sort((a, b) => b.weight - a.weight);
}

function aiSeat(cfg: Record<string, string>): Seat {
  const seat = { uid: aiUid, name: aiNickname, photo: 'icon_ai' };
  try {
    const stones = 'strong' in cfg ? parseInt(cfg.handicap, 10) || 0 : 0;
    return { ...seat, exp: getAIExp(cfg) - stones * PER_HANDICAP_STONE, level: getAILevel(cfg) };
  } catch (error) {
    console.log(error, cfg);
    return { ...seat, exp: 0, level: '' };
  }
}
