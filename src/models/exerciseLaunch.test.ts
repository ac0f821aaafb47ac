import { expect, onTestFinished, test } from 'vitest';
import { fakeHttp, type Said, seconds } from '@/api/wire.fixture';
import { GetSubjectTmReq, GetTmAck, tgExercise } from '@/protocol';
import { getRouter, injectRouter, type RouteTarget } from '@/store';
import { parseMyParams } from '@/utils/routeParams';
import { dayTask, playCourseDtb, playCourseDtbV1 } from './exerciseLaunch';
import { learner, refusal } from './learner.fixture';

/** The screens that open, with their arguments. */
function openedScreens() {
  const opened: [string, Record<string, any>][] = [];
  const former = getRouter();
  const push = (target: RouteTarget) => {
    const { pathname, params = {} } = target as Exclude<RouteTarget, string>;
    opened.push([pathname.split('/').at(-1)!, parseMyParams(params)]);
  };
  injectRouter({ push, replace() {}, back() {} });
  onTestFinished(() => void injectRouter(former!));
  return opened;
}

const problems = ['a', 'b'].map((_id) => new tgExercise({ _id }));
const subject = (pid: number) => new GetTmAck(pid, { _tm: problems });

test('problems come with what the server knows of them', async () => {
  learner();
  const opened = openedScreens();
  const calls = fakeHttp({ errcode: '1', data: problems }, [1, 0, [0, 1]]);
  await playCourseDtb('12_1');
  await seconds(0);
  expect(calls.map(({ json }) => json)).toEqual([
    { sid: 'ticket', course: '12_1', uid: 7 },
    { sid: 'ticket', uid: 7, data: ['a', 'b'] },
  ]);
  const marked = [
    { _id: 'a', has_explain_video: 1, is_sc: 0 },
    { _id: 'b', has_explain_video: 0, is_sc: 1 },
  ];
  expect(opened).toMatchObject([['khlx', { title: '课后扩展', index: '12_1', eSet: marked }]]);
});

test.each<[string, Said[], string]>([
  ['no problems', [500], 'toast 网络错误!'],
  ['a refusal', [{ errcode: 0, errmsg: '没有题目' }], 'toast 没有题目'],
  ['no flags', [{ errcode: 1, data: problems }, { errcode: 3 }], 'toast 网络错误!'],
])('%s: the learner reads why nothing opens', async (_, answers, text) => {
  const { shown } = learner();
  const opened = openedScreens();
  fakeHttp(...answers);
  void playCourseDtb('12_1');
  await seconds(5);
  expect([opened, shown.at(-1), shown.at(-2)]).toEqual([[], text, 'done']);
});

test.each([
  ['12_1', 2, 'exercisesList'],
  ['12_1', 1, 'khlx'],
  ['11_1', 0, 'exercisesList'],
  ['13_1', 1, 'khlx'],
])('stage %s for a learner at 12_%i opens %s', async (stage, subIdx, screen) => {
  const { answer } = learner({ study: { subIdx } });
  const opened = openedScreens();
  fakeHttp([0, 0, [0, 0]]);
  playCourseDtbV1(stage, 'subject');
  answer(GetSubjectTmReq, subject);
  await seconds(0);
  expect(opened).toMatchObject([[screen, { id: 'subject', index: stage, type: 'kehou', title: '课后练习' }]]);
});

test.each<[string, Parameters<typeof learner>[0], string]>([
  ['before lesson 5', { study: { index: 4 } }, 'toast 5关开启每日练习!'],
  ['twice a day', { extra: { dayTaskTime: new Date(2024, 4, 15, 8).getTime() / 1000 } }, 'toast 请明日再来!'],
])('no daily practice %s', async (_, state, text) => {
  const { shown } = learner(state);
  await dayTask();
  expect(shown).toEqual([text]);
});

test('a daily practice may come as the name of a subject', async () => {
  const { answer, shown } = learner();
  const opened = openedScreens();
  fakeHttp({ errcode: 1, data: 's1' });
  await dayTask();
  answer(GetSubjectTmReq, refusal(15));
  await seconds(0);
  expect([opened, shown.at(-1)]).toEqual([[], 'toast 操作失败']);
  fakeHttp({ errcode: 1, data: 's1' }, [0, 0, [0, 0]]);
  await dayTask();
  answer(GetSubjectTmReq, subject);
  await seconds(0);
  expect(opened).toMatchObject([['khlx', { id: 's1', type: 'mryl', title: '每日一练' }]]);
});
