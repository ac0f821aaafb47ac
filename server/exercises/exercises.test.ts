import { afterEach, beforeEach, expect, onTestFinished, test } from 'vitest';
import { encodePayload } from '@/cipher';
import {
  CGInfoAck,
  CGInfoReq,
  CommitExerciseResultAck,
  CommitExerciseResultReq,
  GetSubjectTmReq,
  GetTmAck,
  StudyInfoGiftPush,
  StudyInfoGiftReq,
  type tgExercise,
} from '@/protocol';
import { allSubjects, battleinfo, courses } from '@/school';
import { findProblem } from '../problems';
import { type Replacement, replacedProblems } from '../problems/editions';
import { idOf, nameOf } from '../problems/names';
import { fileLineOf } from '../problems/problem';
import { openTestSchool, type TestDevice, type TestSchool } from '../testing';

let open: TestSchool;
beforeEach(async () => {
  open = await openTestSchool({ startTime: new Date(2026, 4, 12, 18).getTime() });
});
afterEach(() => open.stop());

const setOf = (device: TestDevice, _subject_id: string) =>
  device.ask(new GetSubjectTmReq(true, { _subject_id }), GetTmAck);

test('sets come whole, by their ids', async () => {
  const device = await open.deviceOf();
  const subject = allSubjects[7];
  const level = await setOf(device, battleinfo[2].item[3].xtj_id);
  expect([level._tm.length, level._title]).toEqual([15, '第3关 4']);
  expect((await setOf(device, subject.subject_id))._tm).toHaveLength(subject.exercise_count);

  const lesson = await setOf(device, courses[11].kehou);
  expect(await device.call('get_courses2', { course: '12_1' })).toMatchObject({
    errcode: 1,
    data: lesson._tm.map(({ _id, _desc, _answers }) => ({ _id, _desc, _answers })),
  });
  expect((await device.refusal(new GetSubjectTmReq(true, { _subject_id: 'f'.repeat(24) }))).text).toBe(
    '没有找到这组习题',
  );
  for (const course of ['185_1', '0_1', 'x']) {
    expect((await device.call('get_courses2', { course })).errcode).not.toBe(1);
  }
});

test('the daily practice stays the same all day, until its gift is earned', async () => {
  const beginner = await open.deviceOf({}, { index: 4 });
  expect((await beginner.call('rn_mryl2')).errmsg).toBe('5关开启每日练习!');

  const device = await open.deviceOf({}, { index: 40 });
  const practice = () => device.call('rn_mryl2', { course: '40_0' });
  const first = await practice();
  expect([first.errcode, first.data.length]).toEqual([1, 10]);
  open.school.clock.advance(3_600_000);
  expect(await practice()).toEqual(first);

  await device.ask(new StudyInfoGiftReq(true, { _type: 2 }), StudyInfoGiftPush);
  expect(open.learners.get(device.uid).extra).toMatchObject({
    activityInfo: { 5: 1, 6: 10 },
    taskInfo: { 5: [0, 10] },
  });
  expect((await practice()).errmsg).toBe('请明日再来!');
  open.school.clock.advance(24 * 3_600_000);
  expect((await practice()).data).not.toEqual(first.data);
});

test('favourites keep where and when they were met, and mark the problems of a list', async () => {
  const device = await open.deviceOf();
  const ids = (await setOf(device, courses[11].kehou))._tm.map(({ _id }) => _id);
  const change = (fav: string[], unfav: string[], vid?: unknown) => device.call('favourite', { fav, unfav, vid });
  await change([ids[2]], [], '12_2');
  open.school.clock.advance(5000);
  await change([ids[0]], [], 3);
  expect(await change(['no problem'], [])).toMatchObject({ errmsg: '没有找到这道题' });

  const now = open.school.clock.seconds();
  expect(await device.call('myfavorite')).toEqual([
    { ...findProblem(ids[0]), _vid: 3, _add_time: now },
    { ...findProblem(ids[2]), _vid: '12_2', _add_time: now - 5 },
  ]);
  const flags = await device.call('question/explain_video', { data: ids.slice(0, 3) });
  expect([flags.length, flags.at(-1)]).toEqual([4, [1, 0, 1]]);

  await change([], [ids[0]]);
  expect((await device.call('question/explain_video', { data: [ids[0]] })).at(-1)).toEqual([0]);
  const other = await open.deviceOf();
  expect(await other.call('myfavorite')).toEqual([]);
});

test('a learner keeps a thousand favourites and hears that one more is too many', async () => {
  const device = await open.deviceOf();
  const ids = Array.from({ length: 1001 }, (_, i) =>
    idOf({ theme: 'lifeDeath', entry: i >> 3, turned: i & 7, recoloured: false, record: false }),
  );
  const keep = async (fav: string[]) => (await device.call('favourite', { fav })).errmsg;
  expect([await keep(ids.slice(0, 500)), await keep(ids.slice(500, 1000))]).toEqual([undefined, undefined]);
  expect(await keep(ids.slice(1000))).toBe('最多收藏1000道题');
  expect(await keep(ids.slice(0, 1))).toBeUndefined();
  expect(await device.call('myfavorite')).toHaveLength(1000);
});

test('a film explains each problem whose flag says so, and no other', async () => {
  const device = await open.deviceOf();
  const sets = await Promise.all([20, 25, 120].map((lesson) => setOf(device, courses[lesson].kehou)));
  const ids = [...sets.map(({ _tm }) => _tm[0]._id), 'f'.repeat(24)];
  const flags = await device.call('question/explain_video', { data: ids });
  const statusOf = async (path: string) => (await fetch(`${open.url}explain_video/${path}.mp4`)).status;
  for (const [i, id] of ids.entries()) {
    const status = flags[i] ? 200 : 404;
    expect([await statusOf(id), await statusOf(`new_explain_video/${id}`)]).toEqual([status, status]);
  }
  expect(flags[3]).toBe(0);
});

/** The ids of the problems that come for these. */
async function askFor(ids: string[]) {
  const response = await fetch(`${open.url}wqhttps/tminfo`, { method: 'POST', body: JSON.stringify(ids) });
  return ((await response.json()) as tgExercise[]).map(({ _id }) => _id);
}

test('problems are found by their ids, in the order asked, without a login', async () => {
  const device = await open.deviceOf();
  const [first, second] = (await setOf(device, battleinfo[0].item[0].xtj_id))._tm;
  expect(await askFor([second._id, 'unknown', first._id])).toEqual([second._id, first._id]);
  expect(await askFor([])).toEqual([]);
});

test('what turned out wrong leaves the question book, and is found by who is in the middle of it', async () => {
  const device = await open.deviceOf();
  // A lesson without a written sequence shows one of its problems.
  const ids = (await setOf(device, courses[23].kehou))._tm.map(({ _id }) => _id);
  await device.call('favourite', { fav: ids });
  const book = async () => [
    await askFor(ids),
    (await device.call('myfavorite')).map(({ _id }: tgExercise) => _id).reverse(),
  ];
  expect(await book()).toEqual([ids, ids]);

  const replaced = replacedProblems as Replacement[];
  const { length } = replaced;
  onTestFinished(() => void replaced.splice(length));
  replaced.push(...[ids[0], ids[4]].map((id): Replacement => [fileLineOf(nameOf(id)!)]));
  const left = ids.filter((_, place) => place !== 0 && place !== 4);
  expect(await book()).toEqual([left, left]);
  expect((await fetch(`${open.url}dtblayer/${ids[0]}`)).status).toBe(200);
});

/** Reports problems of the level challenge as the app does. */
class Challenger {
  private sent = 0;

  constructor(private readonly device: TestDevice & { uid: number }) {}

  async place() {
    const { _cginfo } = await this.device.ask(new CGInfoReq(true, { _id: this.device.uid }), CGInfoAck);
    return [_cginfo.point_out, _cginfo.point_inner, _cginfo.point_tm];
  }

  async result(outer: number, inner: number, cursor: number, reqkey = `${this.device.uid}_${++this.sent}`) {
    const subject_id = battleinfo[outer - 1].item[inner - 1].xtj_id;
    const problems = (await setOf(this.device, subject_id))._tm;
    const question_id = problems[cursor - 1]._id;
    const nleft = problems.length - cursor;
    const data = { type: 'chuangguan', nworked: cursor, nleft, subject_id, question_id, cursor, try_count: 0, reqkey };
    return new CommitExerciseResultReq(true, { data: encodePayload(data) });
  }

  async solve(...args: Parameters<Challenger['result']>) {
    return (await this.device.ask(await this.result(...args), CommitExerciseResultAck))._coin;
  }
}

test('the level challenge pays at 5, 10 and 15 and opens the next level', async () => {
  const device = await open.deviceOf({ coin: 100 });
  const learner = new Challenger(device);
  expect(await learner.place()).toEqual([1, 1, 0]);
  const coins = [];
  for (let cursor = 1; cursor <= 15; cursor += 1) coins.push(await learner.solve(1, 1, cursor));
  expect(coins).toEqual([100, 100, 100, 100, 101, 101, 101, 101, 101, 102, 102, 102, 102, 102, 105]);
  expect(await learner.place()).toEqual([1, 2, 0]);
  expect(open.learners.get(device.uid).extra).toMatchObject({ activityInfo: { 6: 15 }, taskInfo: { 5: [0, 15] } });

  open.levelChallenge.moveTo(device.uid, { pointOut: 20, pointInner: 10, pointTm: 14 });
  expect(await learner.solve(20, 10, 15)).toBe(105 + 1 + 10);
  expect(await learner.place()).toEqual([21, 1, 0]);
});

test('a result that comes again is counted once, whatever happened meanwhile', async () => {
  const device = await open.deviceOf();
  const learner = new Challenger(device);
  open.levelChallenge.moveTo(device.uid, { pointOut: 1, pointInner: 10, pointTm: 14 });
  expect(await learner.solve(1, 10, 15, 'lost')).toBe(11);
  open.accounts.pay(device.uid, 7);
  expect(await learner.solve(1, 10, 15, 'lost')).toBe(18);
  expect([await learner.place(), open.accounts.get(device.uid)!.coin]).toEqual([[2, 1, 0], 18]);
  expect(open.learners.get(device.uid).extra.taskInfo[5]).toEqual([0, 1]);
});

test('only the current level counts, each problem once, and the place never goes back', async () => {
  const device = await open.deviceOf();
  const learner = new Challenger(device);
  open.levelChallenge.moveTo(device.uid, { pointOut: 2, pointInner: 3, pointTm: 6 });
  expect([await learner.solve(2, 3, 5), await learner.solve(2, 3, 6)]).toEqual([0, 0]);
  for (const [outer, inner] of [
    [2, 2],
    [2, 4],
    [1, 3],
    [3, 3],
  ]) {
    expect((await device.refusal(await learner.result(outer, inner, 7))).text).toBe('这不是你正在闯的关卡');
  }
  // One that could not be sent comes with the next.
  await learner.solve(2, 3, 8);
  expect(await learner.place()).toEqual([2, 3, 8]);
  expect([await learner.solve(2, 3, 9), await learner.solve(2, 3, 11)]).toEqual([0, 1]);
  expect(open.learners.get(device.uid).extra).toMatchObject({ activityInfo: { 6: 5 }, taskInfo: { 5: [0, 5] } });

  // The level was opened before one of its problems was withdrawn.
  const [subject_id, other] = battleinfo[1].item.slice(2).map(({ xtj_id }) => xtj_id);
  const question_id = (await setOf(device, other))._tm[0]._id;
  const result = { reqkey: 'a', subject_id, question_id, cursor: 12 };
  const send = (data: unknown) => new CommitExerciseResultReq(true, { data: encodePayload(data) });
  await device.ask(send(result), CommitExerciseResultAck);
  expect(await learner.place()).toEqual([2, 3, 12]);

  const forged = [{ question_id: 'f'.repeat(24) }, { cursor: 0 }, { cursor: 16 }, { cursor: '13' }];
  for (const data of [
    ...forged.map((fields) => ({ ...result, reqkey: 'b', ...fields })),
    { subject_id },
    'text',
    null,
  ]) {
    expect((await device.refusal(send(data))).text).toBe('闯关数据错误');
  }
});

test('a friend who is asked for help sees the position, and nothing of the address becomes part of the page', async () => {
  const device = await open.deviceOf();
  const [{ _id, _content }] = (await setOf(device, battleinfo[0].item[0].xtj_id))._tm;
  const query = new URLSearchParams({ uid: '1', nick: '<script>alert(1)</script>', photo: 'javascript:alert(1)' });
  const page = await (await fetch(`${open.url}dtblayer/${_id}?${query}`)).text();
  expect(page).toContain(_content);
  expect(page.match(/<circle/g)!.length).toBeGreaterThan(3);
  expect(page).not.toMatch(/<script|javascript:/);
  expect((await fetch(`${open.url}dtblayer/unknown`)).status).toBe(404);
});
