import { expect, test } from 'vitest';
import { ServerNotify, user_mask } from '@/protocol';
import type { ClassMessage } from '@/wire';
import { settled } from '../rooms/testing';
import { CFG, heard, infoOf, noticeIn, openClass } from './testing';

type Class = Awaited<ReturnType<typeof openClass>>;
type Who = 'stranger' | 'student' | 'teacher' | 'head';
const everybody: Who[] = ['stranger', 'student', 'teacher', 'head'];
const members = everybody.slice(1);

test.each<[string, string, (it: Class, who: Who) => object | Promise<object>, Who[]]>([
  ['edits', 'cls/modify', () => ({ notice: '周六下棋' }), ['head']],
  ['disbands', 'cls/del', () => ({}), ['head']],
  ['adds', 'cls/user/add', ({ open }) => ({ uid: open.accounts.create().uid }), ['teacher', 'head']],
  ['renames', 'cls/modify/nick', ({ head }) => ({ uid: head.uid, nick: '王老师' }), ['teacher', 'head']],
  ['leaves', 'cls/user/del', (it, who) => ({ uid: it[who].uid }), ['student', 'teacher']],
  ['removes a student', 'cls/user/del', (it) => ({ uid: newMember(it, false) }), ['teacher', 'head']],
  ['removes a teacher', 'cls/user/del', (it) => ({ uid: newMember(it, true) }), ['head']],
  ['removes the head teacher', 'cls/user/del', ({ head }) => ({ uid: head.uid }), []],
  ['creates a desk', 'cls/create/desk', () => ({ type: 0, cfg: CFG }), members],
  ['deletes a desk', 'cls/destory/desk', async (it) => ({ deskid: await it.newDesk() }), ['teacher', 'head']],
  ['sits down', 'cls/desk/enter', async (it) => ({ deskid: await it.newDesk(), index: 0 }), members],
  [
    "gets ready at the students' desk",
    'cls/desk/ready',
    async (it) => ({ deskid: await it.newDesk(it.student.uid, it.other.uid), ready: true }),
    ['student'],
  ],
  ['makes it the active class', 'user/cls/exchange', () => ({}), members],
  ['reads the feed', 'cls/msglist', () => ({ count: 30 }), members],
  ['reads the games', 'cls/zhanji', () => ({ count: 15 }), members],
])('who %s', async (_, api, bodyOf, allowed) => {
  const it = await openClass();
  const changes = () => it.open.school.db.prepare('SELECT total_changes()').pluck().get();
  const pushes = async () => (await settled(it.other, ServerNotify)).length;
  for (const who of everybody) {
    const body = { clsid: it.clsid, ...(await bodyOf(it, who)) };
    const before = [await pushes(), changes()];
    const { errcode } = await it[who].call(api, body);
    expect([who, errcode]).toEqual([who, allowed.includes(who) ? 0 : 8]);
    if (errcode) expect([await pushes(), changes()], 'a refusal leaves no trace').toEqual(before);
  }
});

function newMember({ open, clsid }: Class, isTeacher: boolean): number {
  const { uid } = open.accounts.create();
  open.classes.join(clsid, uid, isTeacher);
  return uid;
}

test('founding costs the configured price, and only when it works', async () => {
  const { open } = await openClass({ appcfg: { cls_creat_coin: 30 } });
  const founder = await open.deviceOf({ coin: 50 });
  const texts = { name: '月亮班', desc: '天天向上', loc: '' };
  expect((await founder.call('cls/create', { ...texts, desc: '长'.repeat(13) })).errmsg).toBe(
    '班级签名长度不能大于12!',
  );
  const notice = noticeIn(await founder.call('cls/create', texts));
  expect(notice.jv).toEqual({ ...texts, cid: notice.clsid, num: 1 });
  expect(await heard(founder, 'cls/create')).toEqual(notice);
  expect(await founder.news('coin')).toBe(20);
  expect((await founder.call('cls/create', texts)).errmsg).toBe('围棋币不足');
  expect((await founder.call('user/cls/list')).data).toEqual([notice.jv]);
});

test('the feed tells what changed and who did it, newest first', async () => {
  const { clsid, head, teacher, student, stranger, newDesk } = await openClass();
  const edit = async (texts: object) => noticeIn(await head.call('cls/modify', { clsid, ...texts })).jv;
  expect(await edit({ loc: '长沙', notice: '周六下棋' })).toEqual({
    name: '星星班',
    desc: '',
    loc: '长沙',
    notice: '周六下棋',
    mask: 12,
  });
  expect(await edit({ name: '星星班' })).toMatchObject({ notice: '周六下棋', mask: 0 });
  await teacher.call('cls/user/add', { clsid, uid: stranger.uid, teacher: false });
  const unseen = await teacher.call('cls/modify/nick', { clsid, uid: student.uid, nick: '\u3164' });
  expect(unseen.errmsg).toBe('名字不能为空');
  await teacher.call('cls/modify/nick', { clsid, uid: student.uid, nick: '\u202e小明$&' });
  await newDesk();

  const study = { type: 'cls/user/study', clsid, title: '${nick}', desc: '完成了3.1关的学习内容!' };
  expect((await student.call('cls/addmsg', { ...study, type: 'cls/del' })).errcode).toBe(8);
  const { data } = await student.call('cls/addmsg', study);
  expect(data.jv).toMatchObject({ _title: '小明$&', _desc: study.desc });
  expect(await heard(head, 'cls/user/study')).toEqual(data);

  const feed: ClassMessage[] = (await stranger.call('cls/msglist', { clsid, count: 30, skip: 0 })).data;
  expect(feed.map(({ type, jv }) => [type, jv.opuid])).toEqual([
    ['cls/user/study', student.uid],
    ['cls/modify/nick', teacher.uid],
    ['cls/user/add', teacher.uid],
    ['cls/modify', head.uid],
  ]);
  expect((await stranger.call('cls/msglist', { clsid, count: 2, skip: 1 })).data).toEqual(feed.slice(1, 3));
});

test('a pupil tells its class of twenty stages at once, and the class keeps its latest thousand notices', async () => {
  const { open, clsid, student } = await openClass();
  const old = open.school.db.prepare("INSERT INTO classFeed (cid, type, jv, ctime) VALUES (?, 'old', '{}', 0)");
  const other = open.classes.create(student.uid, { name: '月亮班' }).cid;
  for (let i = 0; i < 1000; i++) old.run(i % 2 ? other : clsid);
  for (let i = 0; i < 600; i++) old.run(clsid);
  const tell = () => student.call('cls/addmsg', { type: 'cls/user/study', clsid });
  const replies = await Promise.all(Array.from({ length: 25 }, tell));
  expect(replies.filter(({ errcode }) => errcode === 0)).toHaveLength(20);
  const kept = open.school.db.prepare('SELECT count(*) FROM classFeed WHERE cid = ? AND type = ?').pluck();
  expect([kept.get(clsid, 'old'), kept.get(clsid, 'cls/user/study'), kept.get(other, 'old')]).toEqual([980, 20, 500]);
});

test('a child in two classes: added unless refusing, the active one first, told of the end', async () => {
  const { open, clsid, head, stranger: child } = await openClass();
  const own = open.classes.create(child.uid, { name: '月亮班' }).cid;
  const add = (uid = child.uid) => head.call('cls/user/add', { clsid, uid, teacher: false });
  open.accounts.setFlag(child.uid, user_mask.forbid_join_cls);
  expect((await add()).errmsg).toBe('对方拒绝加入班级');
  open.accounts.setFlag(child.uid, user_mask.forbid_join_cls, false);
  open.learners.move(child.uid, { index: 12, subIdx: 1, progress: 0, unlockTime: 0 });
  await add();
  expect((await heard(child, 'cls/user/add')).jv).toMatchObject({
    id: child.uid,
    clsid: own,
    gate: 'gate1',
    progress: '12.1',
  });
  expect([(await add()).errmsg, (await add(7)).errmsg]).toEqual(['对方已经是班级成员', '用户不存在']);

  expect((await child.call('user/cls/exchange', { clsid })).data).toBe(`[${clsid},${own}]`);
  expect((await child.logIn({ _sid: child.sid }))._class_id).toEqual([clsid, own]);
  await head.call('cls/del', { clsid });
  expect((await heard(child, 'cls/del')).clsid).toBe(clsid);
  expect((await child.get(`wqhttps/cls/info?clsid=${clsid}`)).errmsg).toBe('班级不存在');
  expect(await infoOf(child, 0)).toMatchObject({ name: '', deskList: [] });
});

test('a deleted account leaves its classes with all that their feeds say of it, and disbands those that it founded', async () => {
  const { open, clsid, head, student, other } = await openClass();
  const remove = (uid: number) => open.school.atOnce(() => open.accounts.delete(uid));
  const newcomer = open.accounts.create().uid;
  await head.call('cls/user/add', { clsid, uid: newcomer });
  for (const { uid } of [student, other]) await head.call('cls/modify/nick', { clsid, uid, nick: '小明' });
  await student.call('cls/addmsg', { type: 'cls/user/study', clsid, title: '${nick}' });
  remove(student.uid);
  expect((await heard(other, 'cls/user/del')).jv.uid).toBe(student.uid);
  const stored = open.school.db.prepare('SELECT jv FROM classFeed').pluck().all();
  expect(stored.filter((jv) => `${jv}`.includes(`${student.uid}`))).toEqual([]);
  await head.call('cls/user/del', { clsid, uid: newcomer });
  remove(newcomer);
  const { data } = await head.call('cls/msglist', { clsid, count: 30 });
  expect(data).toMatchObject([{ type: 'cls/modify/nick', jv: { uid: other.uid } }]);
  remove(head.uid);
  expect((await heard(other, 'cls/del')).clsid).toBe(clsid);
  expect(open.classes.idsOf(other.uid)).toEqual([]);
});
