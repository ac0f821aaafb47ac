/** The way from the wish for a novice game to its room, as states and what moves them. */
import {
  novice_war_match_status as status,
  type NoviceWarMatchNotify,
  type NoviceWarNotify,
  type NoviceWarStatusNotify,
} from '@/protocol';
import { clip, parseJson } from '@/utils/data';

export const matchStates = {
  initState: '开始匹配',
  matching: '正在匹配',
  waitAcquire: '匹配成功等待确认',
  acquire: '正在进入对局',
} as const;

/** The kinds of room as an address names them, in the order of the rooms. */
export const MatchLevel = { chizi9: 9, chizi13: 13, weikong13: 14, weikong19: 19 };

export interface MatchPlayer {
  uid: number;
  name: string;
  /** the novice level; empty when it isn't known */
  level: number | string;
  avatar: string | number;
}

export interface Match {
  state: keyof typeof matchStates;
  opponent?: MatchPlayer;
  /** who has confirmed */
  userStatus: readonly [own: boolean, opponent: boolean];
  /** the seconds that the server gives for confirming */
  time: number;
}

export type MatchEvent =
  | { type: 'joined' | 'reset' }
  /** `now`: the server's time */
  | { type: 'found'; notify: NoviceWarMatchNotify; now: number }
  | { type: 'seats'; notify: NoviceWarNotify; uid: number }
  | { type: 'status'; notify: NoviceWarStatusNotify; uid: number };

export const noMatch: Match = { state: 'initState', userStatus: [false, false], time: 0 };

const LONGEST_CONFIRMATION = 20;

export function nextMatch(match: Match, event: MatchEvent): Match {
  switch (event.type) {
    // The match may overtake the reply to the entry.
    case 'joined':
      return match.state === 'initState' ? { ...match, state: 'matching' } : match;
    case 'reset':
      return { ...noMatch, time: match.time };
    case 'found':
      return onNoviceWarMatchNotify(event.notify, event.now);
    case 'seats':
      return onNoviceWarNotify(match, event.notify, event.uid);
    case 'status':
      return onNoviceWarStatusNotify(match, event.notify, event.uid);
  }
}

function onNoviceWarMatchNotify(notify: NoviceWarMatchNotify, now: number): Match {
  const { _id, _nickname, _photo, _uinfo, _expire } = notify;
  const opponent = { uid: _id, name: _nickname, avatar: _photo, level: levelIn(_uinfo) };
  const time = clip(Number(_expire) - now, 0, LONGEST_CONFIRMATION);
  return { ...noMatch, state: 'waitAcquire', opponent, time };
}

function onNoviceWarNotify(
  match: Match,
  { _id, _nickname, _photo, _uinfo, _status }: NoviceWarNotify,
  uid: number,
): Match {
  const own = _id.indexOf(uid);
  if (own < 0) return match;
  const other = 1 - own;
  return {
    ...match,
    state: 'waitAcquire',
    opponent: { uid: _id[other], name: _nickname[other], avatar: _photo[other], level: levelIn(_uinfo[other]) },
    userStatus: [_status[own] === status.user_ready, _status[other] === status.user_ready],
  };
}

function onNoviceWarStatusNotify(match: Match, { _id, _status }: NoviceWarStatusNotify, uid: number): Match {
  const [own, opponent] = match.userStatus;
  if (_status === status.user_ready) return { ...match, userStatus: _id === uid ? [true, opponent] : [own, true] };
  if (_status === status.room_start) return { ...match, state: 'acquire' };
  const isOff = _status === status.room_timeout || _status === status.room_cancel;
  return isOff ? nextMatch(match, { type: 'reset' }) : match;
}

function levelIn(profile: string): MatchPlayer['level'] {
  try {
    const { level } = parseJson(profile);
    return typeof level === 'number' || typeof level === 'string' ? level : '';
  } catch {
    return '';
  }
}
