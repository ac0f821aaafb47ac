import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { CommonAck, LiveListAck, OnlineListReq } from '@/protocol';
import { setAppcfg } from '@/utils/appcfg';
import { request as apiRequest, type ApiRequestOptions } from './base';
import { bytesOf } from './calls';
import { request, requestPacketAsync, requestWaitAsync, type HttpRequestOptions } from './http';
import { log } from './log';
import { withoutSecrets } from './secrets';
import { send } from './transport';
import { fakeHttp, fakeScreen, seconds, type Said } from './wire.fixture';

let shown: string[];
let start: number;

beforeEach(() => {
  vi.useFakeTimers();
  start = Date.now();
  for (const output of ['log', 'warn'] as const) vi.spyOn(console, output).mockImplementation(() => {});
  shown = fakeScreen();
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const bytes = new Uint8Array([0, 1, 255]).buffer as ArrayBuffer;

describe('the client by api name', () => {
  /** Runs a call to its end and tells when each attempt began. */
  async function run(options: Partial<HttpRequestOptions<any>>, ...answers: Said[]) {
    const calls = fakeHttp(...answers);
    const replies: unknown[] = [];
    request({ api: 'tminfo', ...options, callback: (reply) => replies.push(reply) });
    await seconds(120);
    return { calls, replies, times: calls.map(({ at }) => (at - start) / 1000) };
  }

  test.each<[string, Partial<HttpRequestOptions>, Said[], { times: number[]; reply?: unknown }]>([
    ['one try by default', {}, [500], { times: [0] }],
    ['three tries', { tryCount: 3 }, [500, 0, 404], { times: [0, 1, 2] }],
    ['a success on the second', { tryCount: 3 }, [500, { errcode: 0 }], { times: [0, 1], reply: { errcode: 0 } }],
    ['tries without end', { tryCount: -1 }, [500, 500, 500, '[1]'], { times: [0, 1, 2, 3], reply: [1] }],
    ['a time-out ends all tries', { tryCount: 3 }, ['silence'], { times: [0] }],
    ['a text that is no JSON', {}, ['9#0,1'], { times: [0], reply: '9#0,1' }],
    ['bytes that are no JSON', { responseType: 'arraybuffer' }, [bytes], { times: [0], reply: bytes }],
    ['JSON as bytes', { responseType: 'arraybuffer' }, [{ errmsg: '无' }], { times: [0], reply: { errmsg: '无' } }],
  ])('%s', async (_, options, answers, { times, reply }) => {
    const outcome = await run(options, ...answers);
    expect(outcome.times).toEqual(times);
    expect(outcome.replies).toStrictEqual([reply]);
  });

  test('the method and the form of the body follow from the data', async () => {
    const [get] = (await run({ api: '/novice/start', data: '' }, 200)).calls;
    expect(get).toMatchObject({ method: 'GET', url: expect.stringMatching(/[^/]\/novice\/start$/), body: undefined });

    const [json] = (await run({ data: ['a'] }, 200)).calls;
    expect(json).toMatchObject({ method: 'POST', json: ['a'], headers: { 'Content-Type': /json;charset=utf8/ } });

    const packet = new OnlineListReq(true);
    const [raw] = (await run({ data: packet, method: 'put' }, 200)).calls;
    expect(raw).toMatchObject({ method: 'PUT', body: bytesOf(packet), headers: { 'Content-Type': /octet-stream/ } });
  });

  test('the wait layer lasts as long as the call and is gone before the callback', async () => {
    fakeHttp('silence');
    request({ api: 'tminfo', wait: '加载中', callback: () => shown.push('callback') });
    await seconds(14.9);
    expect(shown).toEqual(['wait 加载中']);
    await seconds(0.1);
    expect(shown).toEqual(['wait 加载中', 'done', 'callback']);

    fakeHttp({ errcode: 3 });
    expect(await requestWaitAsync({ api: 'tminfo' })).toEqual({ errcode: 3 });
    expect(shown.slice(3)).toEqual(['wait ', 'done']);
  });

  const list = new LiveListAck(false);
  const broken = bytesOf(list).slice(0, -1);

  test.each<[string, Said, object]>([
    ['a packet', list, { errcode: 0, errmsg: 'ok', data: expect.any(LiveListAck) }],
    ['a refusal', { errcode: 5, errmsg: '无' }, { errcode: 5, errmsg: '无' }],
    ['no reply', 500, { errcode: 1, errmsg: '网络错误!' }],
    ['half a packet', broken, { errcode: 1, errmsg: '网络错误!' }],
    ['a web page', '<html>', { errcode: 1, errmsg: '网络错误!' }],
  ])('a call for a packet gets %s', async (_, said, result) => {
    fakeHttp(said);
    expect(await requestPacketAsync({ api: 'live/list?type=0', data: {} })).toEqual(result);
  });
});

describe('the client of the api functions', () => {
  async function run(options: Partial<ApiRequestOptions>, ...answers: Said[]) {
    const calls = fakeHttp(...answers);
    const outcome = apiRequest({ url: 'any', ...options }).catch((error: Error) => error.message);
    await seconds(120);
    return { calls, outcome: await outcome, times: calls.map(({ at }) => at - start) };
  }

  test.each<[string, Partial<ApiRequestOptions>, Said[], { times: number[]; outcome: unknown }]>([
    ['no retry unless asked for', {}, [500], { times: [0], outcome: 'status 500' }],
    ['five retries', { retryCount: 5 }, [0], { times: [0, 100, 200, 300, 400, 500], outcome: '网络错误!' }],
    [
      'a retry after a time-out',
      { retryCount: 1, retryDelay: 50 },
      ['silence', [7]],
      { times: [0, 10050], outcome: [7] },
    ],
    ['a longer time-out', { retryCount: 1, timeout: 15 }, ['silence', [7]], { times: [0, 15100], outcome: [7] }],
    ['no retry of a strange success', { retryCount: 5 }, [204], { times: [0], outcome: '响应码不为 200' }],
    ['a packet', { responseType: 'arraybuffer' }, [new CommonAck(7)], { times: [0], outcome: expect.any(CommonAck) }],
    [
      'a refusal in its place',
      { responseType: 'arraybuffer' },
      [{ errcode: 1 }],
      { times: [0], outcome: { errcode: 1 } },
    ],
    ['neither', { responseType: 'arraybuffer' }, [bytes], { times: [0], outcome: '网络错误!' }],
  ])('%s', async (_, options, answers, expected) => {
    expect(await run(options, ...answers)).toMatchObject(expected);
  });

  test('it joins paths and queries, and leaves out what is missing', async () => {
    const params = { id: 7, cls: undefined, name: '小明&' };
    const { calls } = await run({ url: '//user/userinfo', params }, 200);
    expect(calls[0]!.url).toMatch(/[^/]\/user\/userinfo\?id=7&name=%E5%B0%8F%E6%98%8E%26$/);
    const away = await run({ url: 'http://elsewhere.test/x', method: 'POST', body: { a: 1, b: undefined } }, 200);
    expect(away.calls[0]).toMatchObject({ url: 'http://elsewhere.test/x', json: { a: 1 } });
  });
});

test('events go to the remote log unless the configuration hides them', async () => {
  const calls = fakeHttp(500, 500, { errcode: 0 });
  const done = vi.fn();
  setAppcfg({ logHideFilter: ['video'] });
  log('video', 'uid=1');
  log('test', 'uid=1|url=/appcfg?sid=secret-9', done);
  await seconds(10);
  setAppcfg({});
  expect(calls).toHaveLength(3);
  expect(calls[2]!.json).toEqual({ type: 'test', data: 'uid=1|url=/appcfg?sid=***', sid: '' });
  expect(done).toHaveBeenCalledExactlyOnceWith({ errcode: 0 }, true);
  expect(console.log).toHaveBeenCalledWith('t=video|uid=1');
});

test.each([
  ['{"sid":"a b","id":7}', '{"sid":***,"id":7}'],
  ['uid=1|err={\\"accessToken\\":\\"x.y\\",\\"code\\":1000}', 'uid=1|err={\\"accessToken\\":***,\\"code\\":1000}'],
  ['/wxapplogin?code=0a1&type=2', '/wxapplogin?code=***&type=2'],
  ['weiqi@online1#gs://7?pwd=12 serverid=3', 'weiqi@online1#gs://7?pwd=*** serverid=3'],
  ['{"_code":"123456"}', '{"_code":***}'],
  ['Unexpected token < in JSON', 'Unexpected token < in JSON'],
])('a log shows %s without its secrets', (text, masked) => {
  expect(withoutSecrets(text)).toBe(masked);
});

test('the real way out carries bytes both ways and reports a server that is away', async () => {
  vi.useRealTimers();
  const server = createServer((call, reply) => void call.pipe(reply)).listen(0, '127.0.0.1');
  await new Promise((resolve) => server.once('listening', resolve));
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  const call = { url, method: 'POST', headers: {}, asBytes: true, signal: new AbortController().signal };
  expect(await send({ ...call, body: bytes })).toStrictEqual({ status: 200, body: bytes });
  server.closeAllConnections();
  await new Promise((resolve) => server.close(resolve));
  expect(await send(call)).toEqual({ status: 0, body: '' });
});
