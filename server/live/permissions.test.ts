/*
 * Runs lessons in one test school and checks, role by role, which packets are let through and
 * which are refused. A staging helper builds a new lesson for each case, a second helper sends one
 * packet and reports what a bystander sees, and a third gathers the roles that got through. The
 * school, its clock and the three devices are shared by all tests here. Whatever one step sends
 * out must therefore be drained before the next step is judged.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { encodeBase64 } from '@/cipher';
import { CommonAck, type DataObject, DissolveReq, ErrorNotify, LiveChatMsgReq, LiveLoadListReq } from '@/protocol';
import { LiveOperateNotify, LiveOperateReq, LiveRoomStartReq, PacketType, TalkReq } from '@/protocol';
import { operations } from '@/live';
import { type LoggedIn, openTestSchool, type TestSchool } from '../testing';
import { drained, MORNING } from './classroom.fixture';
import { attend, operate, scheduleLesson, startLesson, TestVoice } from './testing';

/** A holder is named by the bits of the right. */
const ROLES = ['stranger', 'student', 1, 2, 4, 5, 6, 'teacher'] as const;
type Role = (typeof ROLES)[number];

/**
 * These lists keep the order of ROLES, because whoMay gathers the roles in that order and the
 * tests compare the two with toEqual.
 */
const teacherOnly: Role[] = ['teacher'];
const holders: Role[] = [1, 2, 4, 5, 6];
const students: Role[] = ['student', ...holders];
const members: Role[] = [...students, 'teacher'];

type Order = [key: string, value?: unknown];
/**
 * Sent beforehand, this opens `move` to the rights 1, 2, 5 and 6; without it the table gives
 * `move` to the teacher alone.
 */
const TRY: Order = ['shixia_switch', '1'];
const ITEM = { type: 'sgf', title: '例题', data: encodeBase64('(;SZ[9];B[cc])') };
const STONE = { x: 3, y: 3, v: 1 };
/**
 * The template joins the array with commas, which gives `19#1,1,…` with 361 = 19 × 19 values, one
 * for each point. After a reset to 9 lines it no longer fits and is refused.
 */
const ESTIMATE = `19#${Array(361).fill(1)}`;
const CHINESE = /[\u4e00-\u9fff]/;

let open: TestSchool;
let teacher: LoggedIn, child: LoggedIn, witness: LoggedIn;
beforeAll(async () => {
  open = await openTestSchool({ startTime: MORNING });
  [teacher, child, witness] = [await open.deviceOf(), await open.deviceOf(), await open.deviceOf()];
});
afterAll(() => open.stop());
// Each of the three asks for more than anybody would in so short a time.
beforeEach(() => open.school.clock.advance(60_000));

/** A new lesson in which the actor has this role. The stranger has been in it, and has left. */
async function stage(role: Role, before: Order[] = [], isStarted = true) {
  const id = scheduleLesson(open, teacher.uid);
  const tokens = new Map<LoggedIn, string>();
  // All three enter, whatever the role, and their tokens are kept for the voice test. The
  // stranger's token thus dates from before it left.
  for (const one of [teacher, witness, child]) tokens.set(one, (await attend(one, id))._publisher_token);
  if (role === 'stranger') open.school.atOnce(() => open.rooms.leave(child.uid));
  // A right is refused before the start, so a role that is a number needs a started lesson.
  if (isStarted) await startLesson(teacher);
  const right: Order[] = typeof role === 'number' ? [['rightset', { _uid: child.uid, _right: role, _param: 1 }]] : [];
  for (const order of [...before, ...right]) {
    operate(teacher, ...order);
    // Waiting for each notify keeps the orders one at a time. An order in `before` that was
    // refused would not bring the notify awaited here.
    await teacher.push(LiveOperateNotify);
  }
  // Takes away what the staging itself sent out, so that `attempt` finds only what its own packet
  // caused.
  for (const one of [teacher, child, witness]) await drained(one);
  return { id, tokens, actor: role === 'teacher' ? teacher : child };
}

/**
 * What a refused packet must leave as it was: the live lesson, its row, its rows in four tables,
 * and the coins of the witness, who is the one that coins are offered to.
 */
function traces(id: number) {
  // A table name cannot be bound as a parameter, so it is put into the text. The table `lessons`
  // itself is searched by `id`.
  const rows = (table: string, key = 'lesson') =>
    open.school.db.prepare(`SELECT * FROM ${table} WHERE ${key} = ?`).all(id);
  const parts = ['operations', 'members', 'lines', 'ratings'].map((part) => rows(`lesson_${part}`));
  return [open.live.get(id), rows('lessons', 'id'), parts, open.accounts.get(witness.uid)!.coin];
}

/**
 * A CommonAck also reports success, with `_error` 0, so the class alone does not decide.
 */
const isRefusal = (packet: DataObject): packet is CommonAck =>
  (packet instanceof CommonAck || packet instanceof ErrorNotify) && packet._error !== 0;

/** What the witness sees of a packet; nothing when it is refused, which must then leave no trace. */
async function attempt(id: number, actor: LoggedIn, packet: DataObject) {
  const before = traces(id);
  actor.send(packet);
  const [answers, seen] = [await drained(actor), await drained(witness)];
  // The array is truthy even when it is empty, so a packet that the witness never hears of, such
  // as reading the chat, still counts as passed.
  if (!answers.some(isRefusal)) return seen;
  // An array in toMatchObject must match in length too: there is exactly one answer, and its
  // message holds Chinese text.
  expect(answers).toMatchObject([{ _errmsg: expect.stringMatching(CHINESE) }]);
  // Without a pid the refusal has to name the type of the packet it answers.
  if (!packet.get_pid()) expect(answers).toMatchObject([{ _reqtype: packet.get_type() }]);
  // Neither the witness nor the teacher may hear of it. If the teacher is the actor, its refusal
  // was already drained above, so the empty list holds for it as well.
  expect([seen, await drained(teacher), traces(id)]).toEqual([[], [], before]);
}

function operation(_op_key: string, given: unknown = '') {
  // A function is called only now, because the tables are built while the module loads, before
  // beforeAll has set `witness` and `teacher`.
  const value: unknown = typeof given === 'function' ? given() : given;
  // A string goes out as it is, which lets `{` arrive as broken JSON; `[2, 2]` becomes the text
  // `[2,2]`.
  return new LiveOperateReq(false, { _op_key, _op_value: typeof value === 'string' ? value : JSON.stringify(value) });
}

/**
 * The roles take turns, since they share the same devices. Any truthy result counts as success, so
 * a count of 0 means that the role failed.
 */
async function whoMay(succeeds: (role: Role) => Promise<unknown>, roles: readonly Role[] = ROLES) {
  const passed: Role[] = [];
  for (const role of roles) if (await succeeds(role)) passed.push(role);
  return passed;
}

/**
 * A key may have several rows, as the right can depend on what came before. `move` is the
 * teacher's, is shared with 1, 2, 5 and 6 after TRY, and is nobody's once an item was loaded at
 * once.
 */
const table: [key: string, value: unknown, who: Role[], before?: Order[]][] = [
  ['move', STONE, teacherOnly],
  ['move', STONE, [1, 2, 5, 6, 'teacher'], [TRY]],
  ['move', STONE, [], [['addloaditem', { ...ITEM, immediatelyLoad: true }]]],
  ['scroll', -1, [...holders, 'teacher'], [['move', STONE]]],
  ['vote', [2, 2], members, [TRY, ['isvote', 1]]],
  ['vote', [2, 2], [], [TRY]],
  ['handup', 1, students],
  ['xingshi_data', ESTIMATE, teacherOnly],
  ['rightset', () => ({ _uid: witness.uid, _right: 5, _param: 1 }), teacherOnly],
  ['rightset', '', teacherOnly],
  ['addloaditem', ITEM, teacherOnly],
  ['delloaditem', 0, teacherOnly, [['addloaditem', ITEM]]],
  ['forbid_talk', () => ({ uid: witness.uid, nick: '', duration: 300 }), teacherOnly],
  ['forbiduid', () => ({ uid: witness.uid, nick: '' }), teacherOnly],
  ['addsysmsg', '真棒', teacherOnly],
  ['microphone', { is_open: false }, teacherOnly],
  ['shixia_switch', 1, teacherOnly],
  ['setmovecolor', { is_alternate: false, color: -1 }, teacherOnly],
  ['reset_qp_size', 9, teacherOnly],
  ['isvote', 1, teacherOnly, [TRY]],
  ['mark', '1DD', teacherOnly],
  ['mark_cancel', '1DD', teacherOnly, [['mark', '1DD']]],
  ['clearmark', '', teacherOnly],
  ['canvas_switch', 1, teacherOnly],
  ['canvas_data', 'M10 10 1400', teacherOnly, [['canvas_switch', 1]]],
  ['show_lots', 1, teacherOnly],
  ['show_ruler', 0, teacherOnly],
  ['addboardmsg', '金角银边', teacherOnly],
  ['delboardmsg', 0, teacherOnly, [['addboardmsg', '草肚皮']]],
  ['rest', 1, []],
  ['constructor', '', []],
];

// Fails as soon as an operation is added without a row here. Further rows are allowed, such as
// `constructor`, a name every plain object inherits and nobody may send.
test('no operation is missing from the table', () => {
  expect(table.map(([key]) => key)).toEqual(expect.arrayContaining(Object.keys(operations)));
});

test.each(table)('who may send "%s" (%#)', async (key, value, who, before = []) => {
  const passed = await whoMay(async (role) => {
    const { id, actor } = await stage(role, before);
    const seen = await attempt(id, actor, operation(key, value));
    // The queues were emptied by `stage`, so the first packet the witness sees must be this
    // operation, under the actor's uid.
    if (seen) expect(seen[0]).toMatchObject({ _uid: actor.uid, _roomid: id, _op_key: key });
    return seen;
  });
  expect(passed).toEqual(who);
});

// Each request is built by a function, so that every role sends a packet of its own. `stage` has
// already started the lesson, which is why even the teacher may not start it again.
test.each<[string, () => DataObject, Role[]]>([
  ['talk', () => new TalkReq(false, { _text: '老师好' }), members],
  ['read the chat', () => new LiveChatMsgReq(true, { _startID: -10 }), members],
  ['read the load list', () => new LiveLoadListReq(true), teacherOnly],
  ['end the lesson', () => new DissolveReq(true), teacherOnly],
  ['start it again', () => new LiveRoomStartReq(true), []],
])('who may %s', async (_, request, who) => {
  const passed = await whoMay((role) => stage(role).then(({ id, actor }) => attempt(id, actor, request())));
  expect(passed).toEqual(who);
});

test('before the start only the teacher may start, and nobody may give a right', async () => {
  // The roles that are numbers are left out, since `stage` could not give them their right before
  // the start.
  const early = (request: () => DataObject) =>
    whoMay(
      (role) => stage(role, [], false).then(({ id, actor }) => attempt(id, actor, request())),
      ['stranger', 'student', 'teacher'],
    );
  expect(await early(() => new LiveRoomStartReq(true))).toEqual(teacherOnly);
  expect(await early(() => operation('rightset', { _uid: witness.uid, _right: 1, _param: 1 }))).toEqual([]);
});

test('who may give coins', async () => {
  // Coins go through a call that answers with an errcode, not through a packet, so `attempt` does
  // not serve here.
  const passed = await whoMay(async (role) => {
    const { id, actor } = await stage(role);
    const before = traces(id);
    const { errcode } = await actor.call('addUserCoin', { uid: witness.uid, idx: 0 });
    if (errcode) expect(traces(id)).toEqual(before);
    return !errcode;
  });
  expect(passed).toEqual(teacherOnly);
});

// The roles heard are those whose number contains the bit 4: 4, 5 = 4 + 1 and 6 = 4 + 2. Closing
// the microphone silences only the teacher.
test.each<[string, Order[], Role[]]>([
  ['open', [], [4, 5, 6, 'teacher']],
  ['closed', [['microphone', { is_open: false }]], [4, 5, 6]],
])("who is heard while the teacher's microphone is %s", async (_, before, who) => {
  const passed = await whoMay(async (role) => {
    const { actor, tokens } = await stage(role, before);
    const listener = await TestVoice.join(open.url, tokens.get(witness)!);
    // A join that fails leaves no speaker. The listener then hears nothing, and the role counts as
    // not heard instead of breaking the test.
    const speaker = await TestVoice.join(open.url, tokens.get(actor)!).catch(() => undefined);
    speaker?.speak();
    await speaker?.settled();
    await listener.settled();
    return listener.heard.length;
  });
  expect(passed).toEqual(who);
});

// Where a limit is tested, the orders before it fill it exactly, as with 100 items or 2,000 steps,
// so the last order is the first one too many. In the game with side lines the outer bracket
// counts too: 10,000 + 1.
test.each<[string, Order, Order[]?]>([
  ['a second stone on a point', ['move', { ...STONE, v: -1 }], [['move', STONE]]],
  ['a stone off the board', ['move', { ...STONE, x: 19 }]],
  ['a stone of no colour', ['move', { ...STONE, v: 2 }]],
  ['a value that is no JSON', ['move', '{']],
  ['a vote on a stone', ['vote', [3, 3]], [['move', STONE], TRY, ['isvote', 1]]],
  ['a vote off the board', ['vote', [-1, 3]], [TRY, ['isvote', 1]]],
  ['an estimate of another board', ['xingshi_data', ESTIMATE], [['reset_qp_size', 9]]],
  ['a board of 8 lines', ['reset_qp_size', 8]],
  ['a right of the bits 3', ['rightset', () => ({ _uid: witness.uid, _right: 3, _param: 1 })]],
  ['a right for the teacher', ['rightset', () => ({ _uid: teacher.uid, _right: 1, _param: 1 })]],
  ['a right for somebody absent', ['rightset', { _uid: 7, _right: 1, _param: 1 }]],
  ['a mute of 7 seconds', ['forbid_talk', () => ({ uid: witness.uid, duration: 7 })]],
  ['a mute for a stranger', ['forbid_talk', { uid: 7, duration: 300 }]],
  ['the removal of the teacher', ['forbiduid', () => ({ uid: teacher.uid })]],
  ['material that cannot be read', ['addloaditem', { ...ITEM, type: 'zhanji' }]],
  ['a game of 2,001 moves', ['addloaditem', { ...ITEM, data: encodeBase64(`(;${';B[aa]'.repeat(2001)})`) }]],
  ['a game with 10,001 side lines', ['addloaditem', { ...ITEM, data: encodeBase64(`(;${'(;)'.repeat(10_000)})`) }]],
  ['the 101st item', ['addloaditem', ITEM], Array(100).fill(['addloaditem', ITEM])],
  ['an index without its item', ['delloaditem', 1], [['addloaditem', ITEM]]],
  ['an index without its line', ['delboardmsg', -1], [['addboardmsg', '黑先']]],
  ['a line of 1,001 characters', ['addboardmsg', '棋'.repeat(1001)], [['addboardmsg', '棋'.repeat(1000)]]],
  ['the 2,001st step', ['move', STONE], Array(2000).fill(['move', { x: -1, y: -1, v: 0 }])],
  [
    'the 2,001st point of the pen',
    ['canvas_data', 'L1 1 9'],
    [['canvas_switch', 1], ...Array(2000).fill(['canvas_data', 'L1 1 9'])],
  ],
])(
  'even the teacher is refused %s',
  async (_, order, before = []) => {
    // The pen case sends 1 + 2,000 orders and awaits each, hence the long timeout.
    const { id } = await stage('teacher', before);
    expect(await attempt(id, teacher, operation(...order))).toBeUndefined();
  },
  60_000,
);

test('after the end no operation passes', async () => {
  const { id } = await stage('teacher');
  // This one passes; only the move after it must be refused.
  await attempt(id, teacher, new DissolveReq(true));
  expect(await attempt(id, teacher, operation('move', STONE))).toBeUndefined();
});

test.each<[string, Order]>([
  ['the closing of an estimate', ['xingshi_data']],
  ['a stone that another one overtook', ['move', { ...STONE, v: -1 }]],
])('a child hears without a word that %s is refused', async (_, order) => {
  // `attempt` cannot be used here, since it insists on a Chinese message and these refusals carry
  // an empty one.
  const { id } = await stage(1, [['xingshi_data', ESTIMATE], TRY]);
  const before = traces(id);
  child.send(operation(...order));
  const silence = { _reqtype: PacketType.live_operate_notify, _errmsg: '' };
  expect(await drained(child)).toMatchObject([silence]);
  expect([await drained(witness), traces(id)]).toEqual([[], before]);
});
