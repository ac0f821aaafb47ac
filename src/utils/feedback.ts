import type { ReactNode } from 'react';
import { getErrorCodeDesc } from '@/protocol';
import type { Outcome } from '@/wire';

/** What everybody may ask of the screen without knowing any: the shell fills it in at start. */
export interface FeedbackHost {
  toast(text: string): void;
  /** opens a box; `callback` gets true or false, at most once. Returns what dismisses it. */
  box(options: BoxOptions): (() => void) | void;
  /** returns what ends this wait, and tells whether it still stood */
  showWaitLayer(text?: string): () => boolean;
  removeWaitLayer(): void;
}

export interface BoxOptions {
  title?: string;
  content?: ReactNode;
  okButtonText?: string;
  cancelButtonText?: string;
  /** true: confirmed, false: cancelled */
  callback?: (confirmed: boolean) => void;
  /** the standard ask box counts these seconds down on its cancel button, then cancels itself */
  sec?: number;
  isMsgBox?: boolean;
  autoHeight?: boolean;
  large?: boolean;
  noBut?: boolean;
  /** hardware back closes a box without an answer; a flow that awaits one gets it here */
  onDismiss?: () => void;
}

const silent: FeedbackHost = { toast() {}, box() {}, showWaitLayer: () => () => true, removeWaitLayer() {} };
let host = silent;

/** Returns the function that takes the host away again. */
export function setFeedbackHost(next: FeedbackHost): () => void {
  host = next;
  return () => {
    if (host === next) host = silent;
  };
}

export const showToast = (text: string) => host.toast(text);
/**
 * Covers the screen. Whoever does gets what ends that wait; the cover goes with the last one. The wait is the wish: once
 * the screen has moved on the cover is gone, and what ends the wait says that it no longer stood.
 */
export const showWaitLayer = (text?: string) => host.showWaitLayer(text);
/** Takes every wait away, whoever began it. */
export const removeWaitLayer = () => host.removeWaitLayer();

/** After that: the handlers of taps that still waited hear again. */
export const waitsGone = 'waits.gone';

declare module './event' {
  interface AppEvents {
    [waitsGone]: undefined;
  }
}

/**
 * The screen is covered until the reply has come, or failed to. A wait that was taken away gets neither. `onWait` gets
 * what takes this one away.
 */
export function coverWhile<Reply>(
  reply: Promise<Reply>,
  text?: string,
  onWait?: (endWait: () => void) => void,
): Promise<Reply> {
  const endWait = showWaitLayer(text);
  onWait?.(endWait);
  return new Promise((resolve) => {
    const answer = () => void (endWait() && resolve(reply));
    reply.then(answer, answer);
  });
}

/**
 * For a change that the server makes: `keep` notes it in any case, and the screen gets the reply while its wait stands, or
 * nothing when there is none.
 */
export function coverChange<Reply extends Outcome>(change: Promise<Reply | undefined>, keep: (reply: Reply) => void) {
  const answered = change.catch(() => undefined);
  const noted = answered.then((reply) => {
    if (reply?.errcode === 0) keep(reply);
    return reply;
  });
  return coverWhile(noted);
}

/** For what a screen loads itself: that comes in any case, and only the words for a failure need the wait. */
export async function coverLoad<Reply, Value>(
  call: Promise<Reply>,
  read: (reply: Reply) => Value | undefined,
): Promise<Value | undefined> {
  coverWhile(call).then(
    (reply) => read(reply) ?? showErrorToast(reply),
    () => {},
  );
  return read(await call);
}

export function showBox(options: BoxOptions) {
  return host.box({ ...options, title: options.title ?? '通知', okButtonText: options.okButtonText ?? '确认' });
}

export function showAskBoxTs(options: BoxOptions) {
  return showBox({
    ...options,
    title: options.title || '提示',
    okButtonText: options.okButtonText || '确定',
    cancelButtonText: options.cancelButtonText || '取消',
    isMsgBox: false,
  });
}

export function showMsgBoxTs(options: BoxOptions) {
  return showBox({
    ...options,
    title: options.title || '提示',
    okButtonText: options.okButtonText || '确定',
    isMsgBox: true,
  });
}

/** Asks and waits: "ok" when confirmed, "" when cancelled or closed by hardware back. */
export function showKeyAsk(options: Omit<BoxOptions, 'callback' | 'onDismiss'>): Promise<'ok' | ''> {
  return new Promise((resolve) => {
    showBox({ ...options, callback: (confirmed) => resolve(confirmed ? 'ok' : ''), onDismiss: () => resolve('') });
  });
}

/** Any failed reply: of the socket, of the HTTP api, pushed by the server, or none at all. */
interface FailedReply {
  errmsg?: string;
  _errmsg?: string;
  _error?: number;
  errcode?: number;
}

const NETWORK_ERROR = '网络错误!';

export function getErrorDesc(reply?: unknown): string {
  if (!reply) return NETWORK_ERROR;
  const { errmsg, _errmsg, _error, errcode } = reply as FailedReply;
  if (errmsg || _errmsg) return (errmsg || _errmsg)!;
  if (_error === undefined && errcode === undefined) return NETWORK_ERROR;
  return getErrorCodeDesc(_error || errcode || 0) ?? '';
}

export const showErrorToast = (reply?: unknown) => showToast(getErrorDesc(reply));

/** The connection passes every reply through here before its receiver; there is nothing to do for all of them yet. */
export const onCheckAckError = (_reply: unknown) => {};
