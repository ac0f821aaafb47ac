import { afterEach, beforeEach, expect, test } from 'vitest';
import { task } from '@/school';
import { openTestSchool, type TestSchool } from '../testing';

let open: TestSchool;
beforeEach(async () => void (open = await openTestSchool()));
afterEach(() => open.stop());

const MODIFY = 'user/modify/info';

test.each([
  ['nick', ['一', '二', '三', '四'], 3, 100],
  ['level', ['20', '15', '5'], 4, 300],
  ['photo', [1, 2, 3, 4].map((n) => `/apk/newimg/free/${n}.png`), 2, 10],
])('a new %s is free a few times, then paid; the same again costs nothing', async (field, values, action, price) => {
  const child = await open.deviceOf({ coin: price });
  for (const [i, value] of values.entries()) {
    for (const _ of [1, 2]) expect((await child.call(MODIFY, { [field]: value })).errcode).toBe(0);
    expect(await child.news('limits')).toEqual({ [action]: Math.max(0, values.length - 2 - i) });
    expect(open.accounts.get(child.uid)!.coin).toBe(i < values.length - 1 ? price : 0);
  }
  const before = open.accounts.get(child.uid);
  expect((await child.call(MODIFY, { [field]: values[0] })).errmsg).toBe('围棋币不足');
  expect(open.accounts.get(child.uid)).toEqual(before);
});

test('a configured price list holds here too', async () => {
  open.school.settings.appcfg.task_cost_coin = task.cost_coin.map((row) => ({ ...row, vip_consume_icon: 7 }));
  const child = await open.deviceOf({ coin: 10 });
  open.learners.change(child.uid, { limits: [0, 0, 0, 0] }, { quietly: true });
  expect(await child.call(MODIFY, { level: '15' })).toEqual({ errcode: 0, data: { exp: 2000 } });
  expect(await child.news('coin')).toBe(3);
});

test('a coin picture is paid once, and of its address only the path is kept', async () => {
  const child = await open.deviceOf({ coin: 650 });
  const path = '/apk/img/coin/2.jpg';
  expect((await child.call(MODIFY, { photo: '/apk/img/coin/3.jpg' })).errmsg).toBe('围棋币不足');
  for (const photo of [`http://elsewhere.example${path}`, '/apk/newimg/free/1.png', path]) {
    await child.call(MODIFY, { photo, type: 'hd' });
  }
  expect(open.accounts.get(child.uid)).toMatchObject({ photo: path, coin: 50, mask: 1 << 4 });
  expect(open.learners.get(child.uid).extra).toMatchObject({ photoIds: [2], limits: [10, 0, 3, 2] });
});

test('a name loses what would turn its surroundings, and keeps its emoji', async () => {
  const child = await open.deviceOf();
  const { data } = await child.call(MODIFY, { nick: '\u202e小明👨‍👩‍👧\u2066' });
  expect([data.nick, open.accounts.get(child.uid)!.nickname]).toEqual(['小明👨‍👩‍👧', '小明👨‍👩‍👧']);
});

test('what is no name, level or avatar is refused and costs nothing', async () => {
  const child = await open.deviceOf();
  const before = [open.accounts.get(child.uid), open.learners.get(child.uid)];
  for (const edit of [
    {},
    { nick: '甲', level: '5' },
    ...[' 　', '\u200b\u3164\u2800', '棋'.repeat(21), 'a\nb'].map((nick) => ({ nick })),
    ...['4', '26', '05', '5K'].map((level) => ({ level })),
    ...['http://elsewhere.example/a.png', '/apk/newimg/free/43.png', 'local://1'].map((photo) => ({ photo })),
  ]) {
    expect((await child.call(MODIFY, edit)).errcode, JSON.stringify(edit)).not.toBe(0);
  }
  expect([open.accounts.get(child.uid), open.learners.get(child.uid)]).toEqual(before);
});

test('an invitation code pays the friend once, and counts for who gave it', async () => {
  const [host, first, second] = [await open.deviceOf(), await open.deviceOf(), await open.deviceOf({ nickname: '乙' })];
  const [code, own] = [host, first].map(({ uid }) => open.learners.get(uid).extra.code);
  expect(code).toMatch(/^[A-Z\d]{6}$/);
  for (const wrong of [own, '000000']) expect((await first.call('user/setinvite', { code: wrong })).errcode).toBe(1);
  for (const friend of [first, second]) {
    friend.number = 'a';
    for (const _ of ['said', 'said again, since the answer was lost'])
      expect(await friend.call('user/setinvite', { code })).toEqual({ errcode: 0, invitorUid: host.uid });
    friend.number = '';
    expect(await friend.news('coin')).toBe(10);
  }
  expect((await second.call('user/setinvite', { code: own })).errcode).toBe(1);
  expect(open.learners.get(host.uid).extra.taskInfo[2]).toEqual([0, 2]);
  expect((await host.call('user/invite/info')).data).toMatchObject([{ nick: '乙', photo: '' }, {}]);
});
