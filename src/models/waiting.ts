/** How a learner waits for an opponent. The ways in differ only in what they ask of the server. */
import { statusEvent } from '@/api/conn';
import { log } from '@/api/log';
import { ErrorCode, PacketType } from '@/protocol';
import eventBus from '@/utils/event';
import { addRefuseLock } from './challenges';
import { getUid } from './ownRecord';

/** Of the HTTP api or of the socket. */
interface Reply {
  errcode?: number;
  errmsg?: string;
  _error?: number;
}

export interface Queue<Left = unknown> {
  /** asks the server for a place */
  enter: () => Promise<Reply>;
  /** gives it back */
  leave: () => Promise<Left>;
  /** The server has taken the learner in. */
  onEntered: () => void;
  /** Nothing comes of it: by the server's refusal, for want of a reply, or because the connection or the login is lost. */
  onFailed: (reply?: Reply) => void;
}

/** The server knows that the learner waits no longer; by this reply, if it had to be told. */
interface Told<Left> {
  reply?: Left;
}

export interface Wait<Left = unknown> {
  /**
   * The learner waits no longer, and the server is told, unless it knows. Of several listeners the last one hears of it;
   * it gets nothing when telling has failed, and then the server can be told again.
   */
  end: (onTold?: (told?: Told<Left>) => void) => void;
  /** The server has ended the wait. Whatever still comes of it is old. */
  settle: () => void;
  /** A push has shown that the learner has a place, whatever the server was told before and becomes of the reply. */
  noteEntered: () => void;
}

/** Nobody has to tell the server. */
const known = Promise.resolve({});

/** The server keeps one place for each learner. */
let latest: Wait | undefined;
/** The last place that was given back: an entry that overtook it would be undone by it. */
let goodbye: Promise<unknown> = Promise.resolve();

const isSuccess = ({ errcode, _error = errcode }: Reply) => _error === 0;
const isTimeout = ({ _error }: Reply) => _error === ErrorCode.error_connection_timeout;

export function beginWait<Left>({ enter, leave, onEntered, onFailed }: Queue<Left>): Wait<Left> {
  let state: 'entering' | 'waiting' | 'over' | 'settled' = 'entering';
  let told: Promise<Told<Left> | undefined> | undefined;
  let listener: ((told?: Told<Left>) => void) | undefined;

  const stop = (how: 'over' | 'settled') => {
    state = how;
    removers.splice(0).forEach((remove) => remove());
  };

  function giveBack() {
    const telling: Promise<Told<Left> | undefined> = leave().then(
      (reply) => ({ reply }),
      () => void (told === telling && (told = undefined)),
    );
    goodbye = told = telling;
    return telling;
  }

  async function ask() {
    await goodbye;
    if (state === 'entering') onReply(await enter().catch(() => undefined));
  }

  function onReply(reply?: Reply) {
    if (state === 'waiting' || state === 'settled') return;
    const isWanted = state === 'entering';
    if (isWanted && reply && isSuccess(reply)) {
      state = 'waiting';
      return onEntered();
    }
    // Without a reply the server may have taken the learner in all the same.
    if (!reply || isSuccess(reply) || isTimeout(reply)) void giveBack();
    else told = known;
    if (!isWanted) return;
    stop('over');
    onFailed(reply);
  }

  const wait: Wait<Left> = {
    end(onTold) {
      listener = onTold;
      if (state !== 'settled') stop('over');
      void (told ?? giveBack()).then((outcome) => {
        if (listener === onTold) onTold?.(outcome);
      });
    },
    settle() {
      stop('settled');
      listener = undefined;
      told = known;
    },
    noteEntered() {
      if (state === 'entering') state = 'waiting';
      told = undefined;
    },
  };
  // The server takes whoever is gone, or logs in elsewhere, out of its queue.
  const lose = (why?: Reply) => {
    told = known;
    stop('over');
    onFailed(why);
  };
  const removers = [
    addRefuseLock(),
    eventBus.on(statusEvent, (connection) => connection.isConnected() || lose({ errmsg: '网络不可用' })),
    eventBus.on(PacketType.ERROR_NOTIFY, ({ _error }) => _error === ErrorCode.error_repeat_login && lose()),
  ];
  latest?.settle();
  latest = wait;
  void ask();
  return wait;
}

/** A room opens. Where it is the learner's own game, the server has ended the wait. */
export function endWaits(isOwnGame: boolean): void {
  if (isOwnGame) latest?.settle();
  else latest?.end();
}

/** Tells the usage log how far learners come on their way to a quick match. */
export const logStep = (step: string) => log('test', `type=${step}|uid=${getUid()}|result=1`);
