import { expect, test } from 'vitest';
import { novice_war_match_status, NoviceWarMatchNotify, NoviceWarNotify, NoviceWarStatusNotify } from '@/protocol';
import { type Match, type MatchEvent, nextMatch, noMatch } from './matching';

const [OWN, OTHER, NOW] = [1001, 1002, 5000];
const opponent = { uid: OTHER, name: '小白', avatar: 'local://3', level: 21 };

const joined: MatchEvent = { type: 'joined' };
const found = (fields: Partial<NoviceWarMatchNotify> = {}): MatchEvent => {
  const face = { _id: OTHER, _nickname: '小白', _photo: 'local://3', _uinfo: '{"level":21}' };
  return {
    type: 'found',
    now: NOW,
    notify: new NoviceWarMatchNotify(false, { ...face, _expire: NOW + 12, ...fields }),
  };
};
const seats = (_id: number[]): MatchEvent => {
  const faces = { _nickname: ['小白', '我'], _photo: ['local://3', ''], _uinfo: ['{"level":21}', '{"level":25}'] };
  return { type: 'seats', uid: OWN, notify: new NoviceWarNotify(false, { ...faces, _id, _status: [1, 0] }) };
};
const status = (
  name: 'user_none' | 'user_ready' | 'room_timeout' | 'room_cancel' | 'room_start',
  _id = 0,
): MatchEvent => ({
  type: 'status',
  uid: OWN,
  notify: new NoviceWarStatusNotify(false, { _id, _status: novice_war_match_status[name] }),
});

const waiting: Match = { state: 'waitAcquire', opponent, userStatus: [false, false], time: 12 };
const over: Match = { ...noMatch, time: 12 };

test.each<[string, MatchEvent[], Match]>([
  ['the entry begins the wait', [joined], { ...noMatch, state: 'matching' }],
  ['a match shows the opponent', [joined, found()], waiting],
  ['a late reply to the entry changes nothing', [found(), joined], waiting],
  ['confirming takes 20 s at most', [found({ _expire: NOW + 40 })], { ...waiting, time: 20 }],
  ['and 0 s at least', [found({ _expire: NOW - 1 })], { ...waiting, time: 0 }],
  ['an unreadable level is none', [found({ _uinfo: '{' })], { ...waiting, opponent: { ...opponent, level: '' } }],
  ['the other confirms', [found(), status('user_ready', OTHER)], { ...waiting, userStatus: [false, true] }],
  ['the learner confirms', [found(), status('user_ready', OWN)], { ...waiting, userStatus: [true, false] }],
  ['a new match is unconfirmed', [found(), status('user_ready', OWN), found()], waiting],
  ['the seats tell who is ready', [seats([OTHER, OWN])], { ...waiting, userStatus: [false, true], time: 0 }],
  ["others' seats tell nothing", [seats([OTHER, 7])], noMatch],
  ['a time-out starts over', [found(), status('user_ready', OWN), status('room_timeout')], over],
  ["so does the other's cancel", [found(), status('room_cancel')], over],
  ['the game starts from any state', [status('room_start')], { ...noMatch, state: 'acquire' }],
  ['no status is no news', [found(), status('user_none')], waiting],
])('%s', (_, events, expected) => {
  expect(events.reduce(nextMatch, noMatch)).toEqual(expected);
});
