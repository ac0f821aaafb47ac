/** Logging in. One login runs at a time, and every way in ends in the same steps. */
import { conn, loginEvent, statusEvent } from '@/api/conn';
import { get_clientInfo } from '@/platform/config';
import { getDeviceRecord } from '@/platform/deviceRecord';
import { injectAndroidDeviceInfo } from '@/platform/native';
import { CommonAck, ErrorCode, LoginAck, LoginReq, user_mask } from '@/protocol';
import { initLoginAckInfo } from '@/store/features/loginAck';
import { updateNoPersistUserModelState, updatePersistUserModelState } from '@/store/features/userModelState';
import { findLearner } from '@/store/store';
import { isInDoubt, now, setClock } from '@/utils/clock';
import eventBus from '@/utils/event';
import { showErrorToast } from '@/utils/feedback';
import { sleep, startTimer, stopTimer, type TimerHandle } from '@/utils/timers';
import { followTime, loadVar } from './learnerData';
import { getLoginSid, hasFlag } from './ownRecord';
import { resumeGame } from './rooms';
import { forgetSid, getSid, isLeft, isLoggedIn, noteOnlyKey, noteWindow, setActiveClsId, setSid } from './session';
import { dispatch, getState } from './state';

/** What an outside sign-in service said of the user. It travels as the access token. */
export interface SignInRecord {
  src: 'wxweb' | 'huawei' | 'apple';
  /** the present login's ticket, when the outside account is to be bound to it */
  bindingSid?: string;
  [field: string]: unknown;
}

type Outcome = 'in' | 'expired' | 'failed';
type LoginReply = LoginAck | CommonAck;

/** One way in, until it succeeds, fails or gives way to another. */
interface Attempt {
  /** the fields of the request that tell who logs in */
  who: Partial<LoginReq>;
  /** the client info around the part that is the same for all */
  clientInfo: (common: string) => string;
  /** nobody has asked for it: the app logs in with its ticket, or makes an anonymous account */
  isAutomatic: boolean;
  /** failures that the caller explains itself */
  silentErrors: readonly number[];
  /** the server has let the user in, so from here on the ticket it gave is the way in */
  isAccepted?: boolean;
  listeners: ((reply: LoginReply, outcome: Outcome) => unknown)[];
  /** the automatic login that gave way to this one; it goes on when this one fails */
  replaced?: Attempt;
}

/** Seconds. */
const RELOAD_DELAY = 1;
const RETRY_DELAY = 5;

let current: Attempt | undefined;
let retry: TimerHandle | undefined;

// ---------------------------------------------------------------------------------------------------------- ways in

/** `flag`: 0 logged in, true when the ticket has expired, nothing after other failures. */
type LoginCallback = (reply: LoginReply, flag?: 0 | true) => void;

/**
 * Logs in with a ticket, by default the stored one; with an empty ticket and the record of a sign-in service; or with
 * neither, which makes a new anonymous account. Without a record the app does it by itself: such a login joins one that
 * is already running, and is tried again after a failure, with the same callback.
 */
export async function login(record?: SignInRecord | null, callback?: LoginCallback, ticket?: string): Promise<void> {
  const onEnd: Attempt['listeners'][number] = (reply, outcome) => {
    callback?.(reply, outcome === 'in' ? 0 : outcome === 'expired' ? true : undefined);
  };
  if (!record && current) {
    current.listeners.push(onEnd);
    return;
  }
  const attempt: Attempt = {
    who: {},
    clientInfo: (common) => common,
    isAutomatic: !record,
    silentErrors: [ErrorCode.error_fail],
    listeners: [onEnd],
  };
  takeOver(attempt);
  const _sid = ticket ?? (await getSid());
  attempt.who = { _sid, _accesstoken: record && !_sid ? JSON.stringify(record) : '' };
  if (await isLeft(_sid)) return onReply(attempt, new CommonAck(0, { _error: ErrorCode.error_sid_expired }));
  await send(attempt);
}

/** `username`: "qtxyi:" and the number; `register` "1" makes a new account for a number that has none. */
export async function phoneLogin(
  username: string,
  code: string,
  callback?: (reply: LoginReply, isIn: boolean) => void,
  register = '',
): Promise<void> {
  if (!username || !code) return;
  const attempt: Attempt = {
    who: { _username: username },
    clientInfo: (common) => `code=${code}|${common}|register=${register}`,
    isAutomatic: false,
    silentErrors: [ErrorCode.error_user_notexist],
    listeners: [(reply, outcome) => callback?.(reply, outcome === 'in')],
  };
  takeOver(attempt);
  await send(attempt);
}

/** The device's own texts may hold the sign that parts the settings, so it is written as an escape. */
function getDeviceInfo(): string {
  return `devinfo=${JSON.stringify(getDeviceRecord()).replaceAll('|', '\\u007c')}`;
}

// ------------------------------------------------------------------------------------------------------ one attempt

function takeOver(attempt: Attempt): void {
  const before = current;
  attempt.replaced = before?.isAutomatic ? before : before?.replaced;
  dropLogin();
  current = attempt;
}

/** Gives up the login that is running, or waits for another try; whoever waits for it hears so. */
export function dropLogin(): void {
  stopTimer(retry);
  const dropped = current;
  current = undefined;
  if (dropped) tell(dropped, new CommonAck(0, { _error: ErrorCode.error_fail }), 'failed');
}

const tell = ({ listeners }: Attempt, reply: LoginReply, outcome: Outcome) =>
  listeners.forEach((listener) => listener(reply, outcome));

async function send(attempt: Attempt): Promise<void> {
  try {
    const device = getDeviceInfo();
    const _client_info = attempt.clientInfo(`${await get_clientInfo()}|pushid=2|${device}`);
    if (current !== attempt) return;
    conn.request(new LoginReq(true, { ...attempt.who, _client_info }), (reply) => void onReply(attempt, reply));
  } catch (error) {
    if (current === attempt) current = undefined;
    throw error;
  }
}

async function onReply(attempt: Attempt, reply: LoginReply): Promise<void> {
  if (current !== attempt) return;
  if (reply instanceof LoginAck) {
    setClock(reply._servertime);
    return onAccepted(attempt, reply);
  }

  if (reply._error === ErrorCode.error_sid_expired) {
    await forgetSid(attempt.who._sid ?? '');
    end(attempt, reply, 'expired');
  } else if (attempt.isAccepted) {
    await sleep(RELOAD_DELAY);
    await sendAgain(attempt);
  } else {
    if (!attempt.silentErrors.includes(reply._error)) showErrorToast(reply);
    end(attempt, reply, 'failed');
  }
}

async function onAccepted(attempt: Attempt, ack: LoginAck): Promise<void> {
  const connection = conn.socketTask;
  await noteOnlyKey(ack._user_info._id, ack._sid, hasFlag(ack.mask, user_mask.account_binded));
  // The learner may have gone on in another window meanwhile.
  const turnToLearner = await findLearner(ack._user_info._id);
  if (current !== attempt) return;
  turnToLearner();
  void noteWindow();
  initLoginAck(ack);
  // A code is good once, and a second anonymous account would leave the first behind.
  attempt.who = { _sid: ack._sid };
  attempt.clientInfo = (common) => common;
  attempt.isAccepted = true;

  while (!(await isLoaded(attempt, ack))) {
    await sleep(RELOAD_DELAY);
    if (current !== attempt) return;
    // Another connection knows nothing of this login.
    if (!conn.isConnected() || conn.socketTask !== connection) return sendAgain(attempt);
  }
  if (current !== attempt) return;
  await onLoginCallback(ack);
  end(attempt, ack, 'in');
}

async function isLoaded(attempt: Attempt, ack: LoginAck): Promise<boolean> {
  try {
    // Loading decides by it whether the device draws plainly.
    await injectAndroidDeviceInfo();
    await loadVar(ack, () => current === attempt);
    return true;
  } catch (error) {
    console.warn('the learner could not be loaded', error);
    return false;
  }
}

async function sendAgain(attempt: Attempt): Promise<void> {
  await connected();
  if (current === attempt) await send(attempt);
}

function connected(): Promise<void> {
  if (conn.isConnected()) return Promise.resolve();
  return new Promise((resolve) => {
    const stop = eventBus.on(statusEvent, () => {
      if (!conn.isConnected()) return;
      stop();
      resolve();
    });
  });
}

function end(attempt: Attempt, reply: LoginReply, outcome: Outcome): void {
  if (current !== attempt) return;
  current = undefined;
  const next = attempt.isAutomatic && outcome === 'failed' ? attempt : attempt.replaced;
  // A lost connection needs no second try: whoever follows the connection logs in on the next one.
  if (outcome !== 'in' && next && conn.isConnected()) {
    retry = startTimer(attempt.isAutomatic ? RETRY_DELAY : 0, () => {
      takeOver(next);
      void send(next);
    });
  }
  tell(attempt, reply, outcome);
}

// ---------------------------------------------------------------------------------------------------------- logged in

function initLoginAck(ack: LoginAck): void {
  dispatch(initLoginAckInfo(ack));
  dispatch(updateNoPersistUserModelState({ _local_time: now(), wayIn: undefined }));
  dispatch(
    updatePersistUserModelState({
      isRefuse: hasFlag(ack.mask, user_mask.refuse_challenge),
      isRefuseJoinCls: hasFlag(ack.mask, user_mask.forbid_join_cls),
    }),
  );
  setActiveClsId(ack._class_id[0]);
}

async function onLoginCallback(ack: LoginAck): Promise<void> {
  await setSid(ack._sid);
  void eventBus.emit(loginEvent, ack);
  if (getState().userNoPersistModelState.homeLoaded) void resumeGame();
}

/**
 * The learner has come past the greeting, whichever way. From now on each login leads back into a game that still runs; the
 * one that let the learner in does so here, unless it is still going on.
 */
export function comeIn(): void {
  if (getState().userNoPersistModelState.homeLoaded) return;
  dispatch(updateNoPersistUserModelState({ homeLoaded: true }));
  if (!current) void resumeGame();
}

/** ms. After a sleep the connection may be dead, though nobody has heard so. */
const TIME_PATIENCE = 3000;
let isAsking = false;

/** Asks for the time when the device can't know it. Only a login tells it; this one changes nothing else. */
export function keepTime(): void {
  if (current || isAsking || !isLoggedIn() || !conn.isConnected()) return;
  if (!isInDoubt()) return followTime();
  isAsking = true;
  const onAnswer = (reply: LoginReply) => {
    isAsking = false;
    if (reply instanceof LoginAck) setClock(reply._servertime);
    else if (conn.isConnected()) conn.restart();
  };
  conn.request(new LoginReq(true, { _sid: getLoginSid() }), onAnswer, undefined, TIME_PATIENCE);
}

/** Always says yes: only the login itself shows whether the ticket still serves. */
export const checkSession = (callback: (isGood: boolean) => void): void => callback(true);
