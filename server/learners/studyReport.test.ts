import { afterEach, beforeEach, expect, test } from 'vitest';
import { aiUid } from '@/school';
import { conclude } from '../rooms/testing';
import { type LoggedIn, openTestSchool, type TestSchool } from '../testing';

let open: TestSchool;
let child: LoggedIn;
beforeEach(async () => {
  open = await openTestSchool({ startTime: new Date(2026, 4, 12, 20).getTime() });
  child = await open.deviceOf();
});
afterEach(() => open.stop());

const log = (type: string, data: string, sid = child.sid) => child.call('log', { type, data, sid });
const report = () => child.get(`wqhttps/studyreport?uid=1&sid=${child.sid}`);

test('each second counts once, and none of a page that was left open', async () => {
  for (const line of [
    'qid=a|result=0|secs=10',
    'qid=a|result=1|secs=25',
    'qid=b|result=1|secs=30',
    'qid=b|result=0|secs=5',
    'qid=c|result=1|secs=9000',
    ...['result=1|secs=9', 'qid=d|result=1|secs=-9', 'qid=d|secs=9', 'nonsense'],
  ]) {
    await log('test', line);
  }
  for (const secs of [70, 9000, 'x']) await log('video', `vid=3|secs=${secs}`);
  expect(await report()).toMatchObject({
    test_cnt: 5,
    test_err_cnt: 2,
    test_sec: 60,
    video_sec: 70,
    day: 20260512,
  });
});

test('a line counts for the owner of its ticket, whatever its text says', async () => {
  const other = await open.deviceOf();
  await log('shareApp', `uid=${child.uid}`, '');
  await log('daka', `uid=${other.uid}`);
  await log('shareApp', `uid=${child.uid}`, other.sid);
  expect(open.learners.get(child.uid).extra.activityInfo).toMatchObject({ 2: 0, 3: 1 });
  expect(open.learners.get(other.uid).extra.activityInfo).toMatchObject({ 2: 1, 3: 0 });
});

test('valid games and finished stages are in the report until midnight, and in the sums after it', async () => {
  const { uid } = child;
  const { uid: other } = open.accounts.create();
  for (const [opponent, loser, stones] of [
    [other, other, 40],
    [aiUid, uid, 40],
    [other, other, 2],
  ]) {
    open.games.start(uid, opponent, 'postype=0|boardsize=9|strong=1');
    conclude(open, loser, stones);
  }
  open.learners.finishStage(uid, 23, 1);
  expect(await report()).toMatchObject({ errcode: 0, lesson: [231], duiyi_cnt: 2, duiyi_succ_cnt: 1 });

  const { clock } = open.school;
  const yesterday = clock.seconds();
  clock.advance(5 * 3600_000);
  await log('video', 'secs=5');
  expect(await report()).toMatchObject({ lesson: [], duiyi_cnt: 0, video_sec: 5, day: 20260513 });
  expect(open.studyDays.sum(uid, yesterday, clock.seconds())).toMatchObject({ duiyi_cnt: 2, video_sec: 5 });
});
