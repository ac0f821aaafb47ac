import { expect, test } from 'vitest';
import { seconds } from '@/api/wire.fixture';
import { ErrorCode, ErrorNotify } from '@/protocol';
import { getErrorDesc } from '@/utils/feedback';
import { learner } from './learner.fixture';
import { getState } from './state';
import { beginWait, endWaits } from './waiting';

const replies = {
  'taken in': { errcode: 0 },
  refused: { errcode: 1, errmsg: '等级不够' },
  'no reply': undefined,
  'timed out': { _error: ErrorCode.error_connection_timeout },
};

/** A wait whose server the test plays. `told`: what that one was told and the learner shown, in order. */
function atServer(told: string[]) {
  let answer: (reply?: object) => void;
  let hear = (_: boolean) => {};
  const call = <Reply>(
    name: string,
    settle: (resolve: (reply: Reply) => void, reject: (why: Error) => void) => void,
  ) => {
    told.push(name);
    return new Promise<Reply>(settle);
  };
  const begin = () =>
    beginWait({
      enter: () =>
        call('enter', (resolve, reject) => (answer = (reply) => (reply ? resolve(reply) : reject(new Error())))),
      leave: () =>
        call('leave', (resolve, reject) => (hear = (isHeard) => (isHeard ? resolve(true) : reject(new Error())))),
      onEntered: () => told.push('view'),
      onFailed: (reply) => told.push(getErrorDesc(reply)),
    });
  const { socket } = learner();
  const wait = begin();
  const steps = {
    'gives up': () => wait.end((outcome) => told.push(outcome ? 'bye' : 'stays')),
    'view goes': () => wait.end(),
    heard: () => hear(true),
    unheard: () => hear(false),
    'server ends it': () => wait.settle(),
    found: () => wait.noteEntered(),
    'own game': () => endWaits(true),
    'other room': () => endWaits(false),
    cut: () => socket.onerror!({} as never),
    'logs in elsewhere': () => socket.receive(new ErrorNotify(false, { _error: ErrorCode.error_repeat_login })),
    'next wait': () => void begin(),
  };
  return async (step: keyof typeof steps | keyof typeof replies) => {
    if (step in replies) answer(replies[step as keyof typeof replies]);
    else steps[step as keyof typeof steps]();
    await seconds(0);
  };
}

type Step = Parameters<ReturnType<typeof atServer>>[0];

test.each<[steps: Step[], told: string]>([
  [['taken in', 'gives up', 'view goes'], 'enter view leave'],
  [['taken in', 'gives up', 'heard', 'view goes'], 'enter view leave bye'],
  [['taken in', 'gives up', 'unheard', 'gives up', 'heard'], 'enter view leave stays leave bye'],
  [['refused', 'view goes'], 'enter 等级不够'],
  [['no reply', 'heard', 'view goes'], 'enter leave 网络错误!'],
  [['timed out', 'heard', 'view goes'], 'enter leave 网络超时'],
  [['taken in', 'server ends it', 'view goes'], 'enter view'],
  [['found', 'no reply', 'view goes'], 'enter leave'],
  // Whoever gives up may go, also when the server knew it before; a place found meanwhile is given back too.
  [['refused', 'gives up'], 'enter 等级不够 bye'],
  [['taken in', 'server ends it', 'gives up'], 'enter view bye'],
  [['no reply', 'heard', 'gives up'], 'enter leave 网络错误! bye'],
  [['no reply', 'heard', 'found', 'gives up', 'heard'], 'enter leave 网络错误! leave bye'],
  // A reply that comes late shows nothing; the place that it brings is given back.
  [['view goes', 'heard', 'taken in'], 'enter leave leave'],
  [['view goes', 'heard', 'refused'], 'enter leave'],
  [['own game', 'view goes', 'taken in'], 'enter'],
  [['own game', 'view goes', 'no reply'], 'enter'],
  [['taken in', 'gives up', 'own game', 'heard'], 'enter view leave'],
  [['other room', 'view goes', 'taken in'], 'enter leave leave'],
  // The server takes whoever is gone out of its queue.
  [['taken in', 'cut', 'view goes'], 'enter view 网络不可用'],
  [['cut', 'taken in'], 'enter 网络不可用 leave'],
  [['taken in', 'logs in elsewhere', 'view goes'], 'enter view 网络错误!'],
  // It keeps one place for each learner: the next entry follows the goodbye, and replaces what came before.
  [['taken in', 'view goes', 'next wait'], 'enter view leave'],
  [['taken in', 'view goes', 'next wait', 'heard', 'taken in'], 'enter view leave enter view'],
  [['next wait', 'taken in', 'view goes'], 'enter enter view'],
])('%j', async (steps, expected) => {
  const told: string[] = [];
  const play = atServer(told);
  await seconds(0);
  for (const step of steps) await play(step);
  expect(told.join(' ')).toBe(expected);
  expect(getState().userPersistModelState.isRefuseLockCount).toBe(Number(steps.includes('next wait')));

  endWaits(true);
  await play('heard');
});
