/** How a learner waits for an opponent. The ways in differ only in what they ask of the server. */
import { type LongConnectionTs, statusEvent } from '@/api/conn';
import { log } from '@/api/log';
import { ErrorCode } from '@/protocol';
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
  /** Nothing comes of it: by the server's refusal, for want of a reply, or because the connection is lost. */
  onFailed: (reply?: Reply) => void;
}

export interface Wait<Left = unknown> {
  /**
   * The learner waits no longer, and the server is told. Of several listeners the last one gets its reply, or nothing
   * when there was none; then it can be told again.
   */
  end: (onTold?: (reply?: Left) => void) => void;
  /** The server has ended the wait. Whatever still comes of it is old. */
  settle: () => void;
  /** A push has shown that the learner has a place, whatever becomes of the reply. */
  noteEntered: () => void;
}

/** The server keeps one place for each learner. */
let latest: Wait | undefined;
/** The last place that was given back: an entry that overtook it would be undone by it. */
let goodbye: Promise<unknown> = Promise.resolve();

const isSuccess = ({ errcode, _error = errcode }: Reply) => _error === 0;
const isTimeout = ({ _error }: Reply) => _error === ErrorCode.error_connection_timeout;

export function beginWait<Left>({ enter, leave, onEntered, onFailed }: Queue<Left>): Wait<Left> {
  let state: 'entering' | 'waiting' | 'over' | 'settled' = 'entering';
  let isTold = false;
  let listener: ((reply?: Left) => void) | undefined;

  const stop = (how: 'over' | 'settled') => {
    state = how;
    removers.splice(0).forEach((remove) => remove());
  };

  async function giveBack() {
    isTold = true;
    const told = leave().catch(() => undefined);
    goodbye = told;
    const reply = await told;
    isTold = reply !== undefined;
    listener?.(reply);
    listener = undefined;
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
    else isTold = true;
    if (!isWanted) return;
    stop('over');
    onFailed(reply);
  }

  const wait: Wait<Left> = {
    end(onTold) {
      if (state === 'settled') return;
      listener = onTold;
      stop('over');
      if (!isTold) void giveBack();
    },
    settle() {
      stop('settled');
      listener = undefined;
    },
    noteEntered() {
      if (state === 'entering') state = 'waiting';
    },
  };
  // The server takes whoever is gone out of its queue.
  const onStatus = (connection: LongConnectionTs) => {
    if (connection.isConnected()) return;
    isTold = true;
    stop('over');
    onFailed({ errmsg: '网络不可用' });
  };
  const removers = [addRefuseLock(), eventBus.on(statusEvent, onStatus)];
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
