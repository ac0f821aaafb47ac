import type { ReactNode } from 'react';
import { getErrorCodeDesc } from '@/protocol';

/** What everybody may ask of the screen without knowing any: the shell fills it in at start. */
export interface FeedbackHost {
  toast(text: string): void;
  /** opens a box; `callback` gets true or false, at most once. Returns what dismisses it. */
  box(options: BoxOptions): (() => void) | void;
  /** returns what ends this wait */
  showWaitLayer(text?: string): () => void;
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

const silent: FeedbackHost = { toast() {}, box() {}, showWaitLayer: () => () => {}, removeWaitLayer() {} };
let host = silent;

/** Returns the function that takes the host away again. */
export function setFeedbackHost(next: FeedbackHost): () => void {
  host = next;
  return () => {
    if (host === next) host = silent;
  };
}

export const showToast = (text: string) => host.toast(text);
/** Covers the screen. Whoever does gets what ends that wait; the cover goes with the last one. */
export const showWaitLayer = (text?: string) => host.showWaitLayer(text);
/** Ends every wait, whoever began it. */
export const removeWaitLayer = () => host.removeWaitLayer();
/** The screen is covered until the reply has come, or failed to. */
export const coverWhile = <Reply>(reply: Promise<Reply>, text?: string) => reply.finally(showWaitLayer(text));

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
