import { expect, test } from 'vitest';
import type { ClassDesk, ClassMember } from '@/school';
import { ageOf, noticeLine } from './actions';
import { get_htmldesc } from './boards/rules';
import { deskAfter, isGone, seatButtonText, seatLine, settingsRows } from './desk/deskCard';
import { faultOf, firstPlan, requestOf } from './desk/deskPlan';
import { rollAfter, rollOf } from './members/roll';

const texts = { name: '星星班', desc: '加油', loc: '长沙', notice: '周六' };
const notice = (type: string, jv: object) => ({ type, clsid: 1, jv }) as never;
const member = (id: number, gate = '') => ({ id, gate, serverid: '', cnick: `学员${id}` }) as ClassMember;

test.each([
  ['cls/modify', { ...texts, mask: 5 }, '【修改班级信息】班级名称改为:星星班,班级所在地区改为:长沙'],
  [
    'cls/modify',
    texts,
    '【修改班级信息】班级签名改为:加油,班级名称改为:星星班,班级所在地区改为:长沙,班级公告改为:周六',
  ],
  ['cls/create', texts, '创建班级加油 星星班 长沙'],
  ['cls/user/study', { _title: '', _desc: '完成了' }, '完成了'],
  ['cls/unknown', {}, ''],
])('%s in words, case %#', (type, jv, line) => {
  expect(noticeLine(notice(type, jv))).toBe(line);
});

test('the ages in the feed', () => {
  const ctime = new Date(2024, 4, 15, 15, 5, 9).getTime() / 1000;
  const ages = [59, 61, 7200, 3 * 86400, 7 * 86400].map((age) => ageOf(ctime, ctime + age));
  expect(ages).toEqual(['刚刚', '1分钟前', '2小时前', '3天前', '2024/05/15 03:05:09']);
});

test('the rules name the configured rewards, and none without them', () => {
  const [, , rewards] = get_htmldesc([[100, 50], [], [10, 20, 0, 0]]);
  expect(rewards.map((piece) => (typeof piece === 'string' ? piece : piece.text)).join('')).toContain(
    '规则活跃日榜第1名100围棋币，活跃日榜第2名50围棋币，活跃日第3~10名20围棋币，只有',
  );
  expect(get_htmldesc()).toHaveLength(2);
});

test('a free desk ignores the rows of an assigned one, which sends even a hidden handicap', () => {
  const plan = { ...firstPlan, handicap: 4, freeTime: 5 };
  expect(requestOf(plan).cfg).toBe(
    'src=qy|freetime=3600|postype=2|sec=30|boardsize=13|wintype=1|handicap=0|chicount=0|game=weiqi',
  );
  const { uids, cfg } = requestOf({ ...plan, tabIdx: 1, users: [member(8), member(9)], winType: 2 });
  expect(uids).toEqual([8, 9]);
  const rows = settingsRows({ cfg, uid: [member(8), member(9)] } as unknown as ClassDesk);
  expect(rows.map(([, value]) => value)).toEqual(['学员9', '让4子', 13, '吃子', 3, '60分钟', '30秒']);
});

test.each([
  [{ chiCount: 0 }, undefined],
  [{ winType: 2, chiCount: 0, tabIdx: 1 }, '无效的吃子数!'],
  [{ boardSize: 7, sec: 10 }, '无效的棋盘路数!'],
  [{ handicap: 10 }, '无效的让子数目!'],
  [{ tabIdx: 1, users: [member(8)] }, '请指定学员!'],
])('the first fault of a planned desk, case %#', (choices, fault) => {
  expect(faultOf({ ...firstPlan, ...choices })).toBe(fault);
});

test('a card follows its desk from an empty seat to the end of the game', () => {
  let desk: ClassDesk = { _id: '1', uid: [null, null], ready: [0, 0], status: 0, cfg: '' };
  const after = (type: string, jv: object) => {
    desk = deskAfter(desk, notice(`cls/desk/${type}`, { index: 0, ...jv }));
    return `${seatLine(desk, 0)} ${seatButtonText(desk, 0)}`;
  };
  expect(after('enter', { user: member(8), ready: 1 })).toBe('学员8(准备) 取消准备');
  expect(after('leave', {})).toBe('点击坐下 坐下');
  expect(after('enter', { user: member(9), ready: 0 })).toBe('学员9(未准备) 准备');
  expect(after('ready', { ready: 1, status: 2, refid: 'room' })).toBe('学员9(对弈中) 观战');
  expect(after('update', { status: 2, detail: 1 })).toBe('学员9(对弈中) 观战');
  expect(desk.refid).toBe('room');
});

test.each([
  ['is listed', 5, { classId: 5, deskList: ['1', '2'] }, false],
  ['is listed no more', 5, { classId: 5, deskList: ['1'] }, true],
  ['isn’t in the list of another class', 5, { classId: 6, deskList: [] }, false],
  ['belongs to a class that the child has left', 7, { classId: 7, deskList: ['2'] }, true],
  ['was told before any list had come', undefined, { deskList: ['2'] }, false],
])('a desk that %s: is it gone?', (_, classId, { deskList, ...listed }, gone) => {
  const chessHouse = { ...listed, deskList: deskList.map((_id) => ({ _id }) as ClassDesk) };
  expect(isGone('2', classId, { chessHouse, loginAck: { _class_id: [5, 6] } })).toBe(gone);
});

test('a notice sorts the members, online ones first, but a repeated addition changes nothing', () => {
  const loaded = rollOf({ teachers: [member(1), member(3, 'gate'), member(2, 'gate')], students: [member(5)] });
  expect(rollAfter(loaded, notice('cls/user/add', member(5)))).toBe(loaded);
  const { teachers, students, creatorId } = rollAfter(loaded, notice('cls/user/add', member(4)));
  expect([teachers.map(({ id }) => id), students.map(({ id }) => id), creatorId]).toEqual([[2, 3, 1], [4, 5], 1]);
});
