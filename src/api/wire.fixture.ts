/**
 * Stands in for both wires in tests: sockets that a test plays the server of, and HTTP calls that it answers. All of it
 * is taken away again when the test is over.
 */
import { onTestFinished, vi } from 'vitest';
import { DataObject, decodePacket, numberBehind } from '@/protocol';
import { setFeedbackHost } from '@/utils/feedback';
import { bytesOf } from './calls';
import { setTransport, type HttpAnswer, type HttpCall, type Socket } from './transport';

export class FakeSocket implements Socket {
  binaryType = '';
  onopen: Socket['onopen'] = null;
  onerror: Socket['onerror'] = null;
  onclose: Socket['onclose'] = null;
  onmessage: Socket['onmessage'] = null;
  sent: DataObject[] = [];
  /** the numbers that came behind them */
  numbers: string[] = [];
  /** whether the far side answers a close */
  closesAtOnce = true;

  constructor(readonly address: string) {}

  send(bytes: ArrayBuffer) {
    const { packet } = decodePacket(bytes)!;
    this.sent.push(packet);
    this.numbers.push(numberBehind(packet, new Uint8Array(bytes)));
  }

  close() {
    if (this.closesAtOnce) queueMicrotask(() => this.lose());
  }

  open() {
    this.onopen?.({} as never);
  }

  lose() {
    this.onclose?.({} as never);
  }

  receive(...packets: DataObject[]) {
    for (const packet of packets) this.receiveBytes(bytesOf(packet));
  }

  receiveBytes(data: ArrayBuffer) {
    this.onmessage?.({ data });
  }
}

/** Every socket that gets opened from now on, in order. */
export function fakeSockets(): FakeSocket[] {
  const sockets: FakeSocket[] = [];
  const restore = setTransport({
    openSocket(address) {
      const socket = new FakeSocket(address);
      sockets.push(socket);
      return socket;
    },
  });
  onTestFinished(restore);
  return sockets;
}

/** What the server says: a status without a body, a body with status 200, or never anything. */
export type Said = number | string | object | 'silence';

/** Answers HTTP calls with these, one after another, the last one for good; returns the calls and their times. */
export function fakeHttp(...answers: Said[]) {
  const calls: (HttpCall & { at: number; json: any })[] = [];
  const restore = setTransport({
    send(call) {
      const json = typeof call.body === 'string' ? JSON.parse(call.body) : undefined;
      const said = answers[Math.min(calls.length, answers.length - 1)] ?? 200;
      calls.push({ ...call, json, at: Date.now() });
      return said === 'silence' ? new Promise(() => {}) : Promise.resolve(answerOf(said, call.asBytes));
    },
  });
  onTestFinished(restore);
  return calls;
}

function answerOf(said: Said, asBytes: boolean): HttpAnswer {
  if (typeof said === 'number') return { status: said, body: '' };
  if (said instanceof DataObject) return { status: 200, body: bytesOf(said) };
  if (said instanceof ArrayBuffer) return { status: 200, body: said };
  const text = typeof said === 'string' ? said : JSON.stringify(said);
  return { status: 200, body: asBytes ? (new TextEncoder().encode(text).buffer as ArrayBuffer) : text };
}

/** What the screen was asked to show, in order. */
export function fakeScreen(): string[] {
  const shown: string[] = [];
  const waits = new Set<object>();
  const restore = setFeedbackHost({
    toast: (text) => shown.push(`toast ${text}`),
    box: ({ content }) => void shown.push(`box ${content}`),
    showWaitLayer(text) {
      const wait = {};
      waits.add(wait);
      shown.push(`wait ${text ?? ''}`);
      return () => {
        const stood = waits.delete(wait);
        if (stood) shown.push('done');
        return stood;
      };
    },
    removeWaitLayer: () => waits.clear(),
  });
  onTestFinished(restore);
  return shown;
}

export const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);
