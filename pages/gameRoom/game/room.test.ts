import { describe, expect, onTestFinished, test } from 'vitest';
import { conn, loginEvent } from '@/api/conn';
import { fakeHttp, type Said, seconds } from '@/api/wire.fixture';
import { decodePayload, encodePayload } from '@/cipher';
import { BLACK, WHITE } from '@/go';
import { xtStartAI } from '@/models/challenges';
import { updateGiftView } from '@/models/gifts';
import { refusal } from '@/models/learner.fixture';
import { resumeGame } from '@/models/rooms';
import { getServerTime } from '@/models/session';
import { getStudyInfo } from '@/models/study';
import {
  ChallengeReq,
  desk_state,
  duiju_result_type,
  EnterRoomNotify,
  EnterRoomReq,
  ErrorCode,
  ErrorNotify,
  LoginAck,
  OnlineInfoNotify,
  OprationReq,
  PacketType,
  PlayerInfo,
  StudyInfoGiftPush,
  WQPlayReq,
  WQRoundBeginNotify,
  writeGameRecord,
} from '@/protocol';
import { courseOf } from '@/school';
import { injectRouter } from '@/store';
import eventBus from '@/utils/event';
import { parseMyParams } from '@/utils/routeParams';
import { handleAiReviewClick } from './aiReview';
import { clearInfluence, toggleEstimate } from './estimate';
import { scrollBoard, sendWQPlayNotify, switchTrial } from './moves';
import * as ask from './requests';
import { ended, inRoom, moved, operation, packetOf, type Scene } from './room.fixture';
import type { Room } from './room';
import { listenAtSeat, openSeat } from './seats';
import { getSGF } from './sharing';

const TWO: Scene = {
  moves: [
    [2, 2],
    [6, 6],
  ],
};
/** The game that ends lesson 21, with the learner on the path before it. */
const OWL: Scene = { cfg: 'ext_index=21', study: { index: 21, subIdx: 2 } };
const OWNERS = `9#${[...Array(45).fill(1), ...Array(30).fill(-1), ...Array(6).fill(0)]}`;
const COUNT = '黑45目,白30目;黑胜8.5目,同意吗?';
const counting = operation(10, 'tydm', encodePayload({ xs: OWNERS, n: 4 }));

describe('moves', () => {
  test('the own one shows at once and its echo places nothing, but starts the other clock', async () => {
    const { room, seats, receive, stones, sent } = inRoom();
    sendWQPlayNotify(room, { x: 2, y: 3 });
    expect(sent(WQPlayReq)).toMatchObject([{ _play_item: { _x: 2, _y: 3, _v: 1, _s: 1 } }]);
    await seconds(3);
    expect(seats.map(({ clock }) => clock.time.get()?.free_time)).toEqual([1197, 1200]);

    // Ten seconds of the opponent's time have passed already.
    await receive(moved(BLACK, [2, 3], { free_time: 1199, deadline: getServerTime() + 1380 - 10 }));
    expect(seats.map(({ clock }) => clock.time.get()?.free_time)).toEqual([1199, 1190]);
    await receive(moved(WHITE, [4, 4]));
    expect([stones(), room.state.get().record.recordList.length]).toEqual([2, 2]);
  });

  test.each<[string, (room: Room) => unknown, (room: Room) => unknown]>([
    ['scrolled back', (room) => scrollBoard(room, 1), (room) => scrollBoard(room, 2)],
    ['in try mode', switchTrial, switchTrial],
    ['under the estimate', toggleEstimate, clearInfluence],
  ])('wait while the board is %s, and the clocks do not', async (_, leave, comeBack) => {
    const { room, seats, receive, stones } = inRoom({ ...TWO, isWatched: true });
    fakeHttp(OWNERS);
    await leave(room);
    const before = stones();
    await receive(moved(BLACK, [4, 4], { free_time: 77 }), moved(WHITE, [5, 5], { free_time: 88 }));
    expect([stones(), seats[0].clock.time.get()?.free_time]).toEqual([before, 88]);
    comeBack(room);
    await seconds(0.25);
    expect(stones()).toBe(4);
  });

  test('an own move that crosses an agreed undo stays on the board', async () => {
    const { room, receive } = inRoom(TWO);
    sendWQPlayNotify(room, { x: 4, y: 4 });
    await receive(operation(2, 'ty'), moved(BLACK, [4, 4]));
    expect(getSGF(room, true)).toMatch(/PB\[小明]PW\[小红];B\[ee]\)$/);
  });

  test('without a connection nothing is shown as done, and no request waits on', async () => {
    const { room, socket, shown, stones, answer, overlays, tap } = inRoom(TWO);
    ask.btnSqHuiQiClick(room);
    answer(OprationReq);
    conn.restart();
    await seconds(0);
    expect(overlays()).toEqual([]);
    socket.sent.length = shown.length = 0;
    sendWQPlayNotify(room, { x: 4, y: 4 });
    await ask.btnFqYsClick(room);
    await ask.btnSQDianMuClick(room);
    void ask.handleForSurrender(room);
    await tap('确认认输将输掉此次对局');
    expect([stones(), shown, socket.sent]).toEqual([2, Array(4).fill('toast 网络不可用'), []]);
  });

  test('a refused one restarts the connection after its box', async () => {
    const { receive, tap } = inRoom();
    await receive(new ErrorNotify(false, { _reqtype: PacketType.wq_play_req, _errmsg: '不能落子' }));
    expect(conn.isConnected()).toBe(true);
    await tap('不能落子');
    expect(conn.isConnected()).toBe(false);
  });
});

describe('requests', () => {
  const capture = { cfg: 'wintype=2|chicount=3' };
  test.each<[Scene, (room: Room) => unknown, string]>([
    [{ isWatched: true }, ask.btnSqHeQiClick, '观看状态无效操作'],
    [{ cfg: 'src=race13' }, ask.btnSqHuiQiClick, '比赛场不能申请悔棋!'],
    [{ cfg: 'src=race13' }, ask.btnSqHeQiClick, '比赛场不能申请和棋!'],
    [capture, ask.btnSQDianMuClick, '吃子模式不允许点目'],
    [{ ...capture, isWatched: true }, ask.btnFqYsClick, '吃子模式不允许放弃一手!'],
    [{ moves: [[2, 2]] }, ask.btnQZDianMuClick, '不是你的行棋权!'],
    [{ moves: [[2, 2]] }, ask.btnFqYsClick, '当前不能放弃一手!'],
    [{}, (room) => (switchTrial(room), ask.btnSqHuiQiClick(room)), '当前处于试下状态,无效操作!'],
  ])('%j is refused: %#', async (scene, request, toast) => {
    const { room, shown, socket } = inRoom(scene);
    await request(room);
    expect([shown, socket.sent]).toEqual([[`toast ${toast}`], []]);
  });

  test('an undo is refused, withdrawn, or agreed', async () => {
    const { room, answer, receive, shown, overlays, operations, stones, tap } = inRoom(TWO);
    const askUndo = (reply = refusal(0)) => (ask.btnSqHuiQiClick(room), answer(OprationReq, reply));
    askUndo(refusal(15, '现在不行'));
    expect([shown.at(-1), overlays()]).toEqual(['toast 现在不行', []]);
    askUndo();
    await tap('申请悔棋成功,等待对方同意');
    expect(operations()).toEqual(['7', '7', '1']);
    askUndo();
    await receive(operation(2, 'bty'));
    expect([shown.at(-1), overlays(), stones()]).toEqual(['toast 对方不同意悔棋!', [], 2]);
    // An estimate that still shows doesn't hold the answer back.
    fakeHttp(OWNERS);
    await toggleEstimate(room);
    askUndo();
    await receive(operation(2, 'ty'));
    expect([overlays(), stones()]).toEqual([[], 0]);
  });

  test('an answer to another undo leaves the own request open; a count of the former position goes', async () => {
    const { room, answer, receive, overlays, operations, stones } = inRoom(TWO);
    const ownYes = Object.assign(operation(2, 'ty'), { _pos: 1 });
    ask.btnSqHuiQiClick(room);
    await receive(operation(2, 'bty'), ownYes);
    answer(OprationReq);
    await receive(ownYes);
    expect([operations(), overlays(), stones()]).toEqual([['7'], ['申请悔棋成功,等待对方同意'], 0]);

    await receive(operation(2, 'bty'));
    fakeHttp(OWNERS);
    await ask.btnSQDianMuClick(room);
    await seconds(0);
    expect(overlays()).toEqual([COUNT]);
    await receive(ownYes);
    expect([overlays(), room.state.get().estimate]).toEqual([[], undefined]);
  });

  test('a counting carries the estimate, which is fetched once a position', async () => {
    const { room, tap, sent, receive, shown, overlays } = inRoom(TWO);
    const calls = fakeHttp(OWNERS);
    await ask.btnSQDianMuClick(room);
    await tap(COUNT, false);
    expect(room.state.get().estimate).toBeUndefined();
    await ask.btnSQDianMuClick(room);
    await tap(COUNT);
    const [{ _type, _command, _data }] = sent(OprationReq);
    expect([_type, _command, decodePayload(_data)]).toEqual([10, 'tydm', { B: 45, W: 30, komi: 6.5, xs: OWNERS }]);
    await receive(operation(10, 'btydm'));
    expect([calls.length, shown.at(-1), overlays()]).toEqual([1, 'toast 对方不同意点目结果!', []]);
  });

  test('a counting can be forced after a pass, not too early; the end takes its wait layer away', async () => {
    const { room, tap, shown, receive, operations, overlays } = inRoom(TWO);
    fakeHttp(OWNERS);
    void ask.btnQZDianMuClick(room);
    await tap('是否强制点目？');
    expect(shown).toEqual(['toast 达到75手才可以强制点目!']);
    sendWQPlayNotify(room, { x: 4, y: 4 });
    await receive(moved(BLACK, [4, 4]), moved(WHITE, undefined));
    void ask.btnFqYsClick(room);
    await tap('对方已放弃一手,双方都放弃一手将强制点目?');
    await tap(COUNT);
    await receive(operation(266, 'self'));
    expect([operations(), shown.at(-1)]).toEqual([['266 tydm'], 'wait 申请强制点目']);
    await receive(ended(3, 1));
    expect([shown.at(-1), overlays()]).toEqual(['done', []]);
    await seconds(3);
    expect(overlays()).toEqual(['result win']);
  });

  test("the opponent's counting waits behind an estimate; once agreed, the count shows for 3 s", async () => {
    const { room, tap, receive, sent, overlays } = inRoom({ moves: [[2, 2]] });
    fakeHttp('9#0');
    await toggleEstimate(room);
    await receive(counting);
    clearInfluence(room);
    await seconds(0.25);
    await tap(COUNT);
    expect(sent(OprationReq)).toMatchObject([{ _type: 10, _command: 'tydm', _data: counting._data }]);
    await receive(ended(4, -1));
    expect([overlays(), room.state.get()]).toMatchObject([[], { isGameOver: true, estimate: {} }]);
    await seconds(3);
    expect(overlays()).toEqual(['result fail']);
  });

  test('a question goes with its request, and so does the count that it is about', async () => {
    const { room, tap, receive, overlays, operations } = inRoom({ moves: [[2, 2]] });
    const over = operation(1);
    await receive(counting);
    expect(overlays()).toEqual([COUNT]);
    await receive(over);
    expect([overlays(), room.state.get().estimate]).toEqual([[], undefined]);

    await receive(counting);
    await tap(COUNT);
    await receive(over);
    expect(room.state.get().estimate, 'the yes came too late').toBeUndefined();

    switchTrial(room);
    await receive(operation(7), over);
    switchTrial(room);
    await seconds(0.25);
    expect([overlays(), operations()]).toEqual([[], ['10 tydm']]);
  });

  test('a box that the end takes away answers nothing', async () => {
    const { receive, overlays, operations } = inRoom(TWO);
    await receive(operation(8));
    expect(overlays()).toEqual(['对方提出和棋,是否同意?']);
    await receive(ended(0, 0));
    expect([overlays(), operations()]).toEqual([['result peace'], []]);
  });

  test('a failed estimate shows its error and holds nothing up', async () => {
    const { room, receive, shown, stones } = inRoom({ moves: [[2, 2]] });
    fakeHttp({ errcode: 15, errmsg: '太忙了' });
    await toggleEstimate(room);
    await receive(moved(WHITE, [4, 4]));
    expect([shown, stones()]).toEqual([['wait 加载形势中', 'done', 'toast 太忙了'], 2]);
  });
});

describe('the end', () => {
  test.each<[Scene, number, object | undefined]>([
    [{ cfg: 'pipei=1' }, 1, { type: 'win', roomType: 'challenge', opponetUid: 2008, originExtra: 'pipei=1' }],
    [{ cfg: 'src=race13|stage=0|wintype=2|chicount=5' }, -1, { type: 'fail', roomType: 'race', showReviewBtn: false }],
    [{ cfg: 'src=race13|stage=1' }, 0, { type: 'peace', roomType: 'race0' }],
    [{ cfg: 'src=novicewar' }, 1, { roomType: 'novice', boardSize: 9, roomTypeNumber: 1 }],
    [{ isWatched: true }, 1, { type: 'fail' }],
    [{ isWatched: true }, -1, undefined],
    [{ cfg: 'ext_index=11' }, 1, undefined],
  ])('%j, Black %i', async (scene, black, result) => {
    const { receive, results } = inRoom(scene);
    fakeHttp({ errcode: 0 });
    await receive(ended(3, black));
    expect(results).toMatchObject(result ? [result] : []);
    expect(getStudyInfo()).toMatchObject({ index: 12, subIdx: 0, progress: 0 });
  });

  test('it closes a look at the estimate', async () => {
    const { room, receive, overlays } = inRoom(TWO);
    fakeHttp(OWNERS);
    await toggleEstimate(room);
    await receive(ended(6, 1));
    expect(overlays()).toEqual(['result win']);
  });

  test('no count stands beside a result that it did not decide', async () => {
    const { room, receive, overlays } = inRoom({ moves: [[2, 2]] });
    await receive(counting, ended(1, -1));
    expect([overlays(), room.state.get().estimate]).toEqual([['result fail'], undefined]);
  });

  test('it waits behind a tried board, and shows before the player leaves', async () => {
    const { room, receive, overlays } = inRoom(TWO);
    switchTrial(room);
    await receive(ended(6, 1));
    expect(overlays()).toEqual([]);
    await ask.handleGoBackPress(room);
    await seconds(0.25);
    expect(overlays()).toEqual(['result win']);
  });

  test('who resigns in try mode sees it at once', async () => {
    const { room, tap, receive, overlays } = inRoom(TWO);
    switchTrial(room);
    void ask.handleForSurrender(room);
    await tap('确认认输将输掉此次对局');
    await receive(ended(5, -1));
    expect(overlays()).toEqual(['result fail']);
  });

  test('a win is logged', async () => {
    const { receive } = inRoom({ cfg: 'ext_index=11' });
    const calls = fakeHttp({ errcode: 0 });
    await receive(ended(6, 1));
    expect(calls[0].json).toMatchObject({ type: 'duiyi', data: 'uid=7|status=1|type=6|ext_index=11|bsize=9|S=0' });
  });

  test.each([
    [2, { giftid: 100, number: 3 }],
    [9, undefined],
  ])("a lesson's game won as the line drops has a result; its gift is saved %i s later", async (later, gift) => {
    const opened: { pet_decorator?: object }[] = [];
    injectRouter({ push: (target) => opened.push(parseMyParams(Object(target).params)), replace() {}, back() {} });
    const { receive, socket } = inRoom(OWL);
    fakeHttp({ errcode: 0 });
    await receive(ended(6, 1));
    socket.lose();
    await seconds(later);
    updateGiftView(new StudyInfoGiftPush(0, { _giftid: 100, _count: 3 }));
    await seconds(0);
    expect(opened).toMatchObject([{ index: '21', how_star: 3, from_xiaqi: true }]);
    expect(opened[0].pet_decorator).toEqual(gift);
  });

  test('a game that ended while the player was away stops its clocks and is offered as a replay', async () => {
    const { seats, overlays } = inRoom();
    await eventBus.emit(loginEvent, new LoginAck(0));
    expect(overlays(), 'a reply older than the room says nothing of it').toEqual([]);
    conn.restart();
    await eventBus.emit(loginEvent, new LoginAck(0));
    await seconds(5);
    expect([overlays(), seats[0].clock.time.get()?.cost_sec]).toEqual([['对局已经结束,是否查看对局'], 0]);
  });

  test.each([
    [ErrorCode.error_room_not_exist, true],
    [ErrorCode.error_serverid_notexit, false],
    [ErrorCode.error_connection_timeout, false],
  ])('a watcher comes back, and error %i says whether the game is over: %s', async (error, isGameOver) => {
    const { room, answer } = inRoom({ isWatched: true });
    fakeHttp({ serverid: '' }, { errcode: 0, data: '' });
    room.isCutOff = true;
    await eventBus.emit(loginEvent, new LoginAck(0));
    await seconds(0);
    answer(EnterRoomReq, refusal(error));
    expect(room.state.get().isGameOver).toBe(isGameOver);
  });

  test('a phrase that finds no room tells that the game is over, but not on the way back into one that runs', async () => {
    const { receive, shown } = inRoom();
    const refused = new ErrorNotify(false, { _reqtype: PacketType.TALK_REQ, _error: ErrorCode.error_room_not_exist });
    await receive(refused);
    conn.restart();
    await eventBus.emit(PacketType.ERROR_NOTIFY, refused);
    expect(shown).toEqual(['toast 对局已经结束!']);
  });

  const { bai_renshu, hei_renshu } = duiju_result_type;
  const owlRecord = (result_type: number) =>
    writeGameRecord({ time: 1, ver: '1', type: 'weiqi', result_type, ack: packetOf(OWL) });

  test.each([
    ['a win', 2, bai_renshu, 1],
    ['a defeat', 2, hei_renshu, 0],
    ['a win for which the path stands elsewhere', 1, bai_renshu, 0],
  ])("after %s in a lesson's game that ended without the player", async (_, subIdx, result_type, progress) => {
    const { overlays } = inRoom({ ...OWL, study: { index: 21, subIdx } });
    fakeHttp(500, 500, 500, owlRecord(result_type));
    for (const _ of ['the record fails', 'and comes']) {
      conn.restart();
      await eventBus.emit(loginEvent, new LoginAck(0));
      void resumeGame();
      await seconds(3);
    }
    expect(overlays()).toEqual(['对局已经结束,是否查看对局']);
    expect(getStudyInfo()).toMatchObject({ index: 21, subIdx, progress });
  });

  test.each([
    ['missed, the next login counts its win', [], 1],
    ['seen, it counts nothing', [ended(5, -1)], 0],
  ])("after a lesson's game whose end the learner has %s", async (_, seen, progress) => {
    const { receive, removers } = inRoom(OWL);
    await receive(...seen);
    for (const close of removers) close();
    fakeHttp(500, 500, 500, owlRecord(bai_renshu));
    for (const _ of ['the record fails', 'and comes']) {
      void resumeGame();
      await seconds(3);
    }
    expect(getStudyInfo()).toMatchObject({ index: 21, subIdx: 2, progress });
  });

  test.each<[string, Said[], number, number]>([
    ['was won, the lesson is done', [owlRecord(bai_renshu)], 0, 1],
    ['was lost, another one begins', [owlRecord(hei_renshu)], 1, 0],
    ['still runs, the server leads back to it', [{ errcode: ErrorCode.error_expired }], 1, 0],
    ['ended nobody knows how, none begins yet', [500, 500, 500], 0, 0],
    ['ended the server is too busy to say how, none begins yet', [{ errcode: ErrorCode.error_internerror }], 0, 0],
  ])("where a lesson's game that was left %s", async (_, record, begun, progress) => {
    const { sent, removers } = inRoom(OWL);
    for (const close of removers) close();
    fakeHttp(...record);
    void xtStartAI(courseOf(21));
    await seconds(3);
    expect(sent(ChallengeReq)).toHaveLength(begun);
    expect(getStudyInfo()).toMatchObject({ index: 21, subIdx: 2, progress });
  });

  test('win rates are asked for the real record, and paid for once', async () => {
    const { room, tap, shown } = inRoom(TWO);
    const calls = fakeHttp({ errcode: 1 }, [500, 520, 480]);
    const buy = () => (void handleAiReviewClick(room), tap('AI复盘耗费大量计算资源，系统将扣除20个围棋币，是否复盘？'));
    switchTrial(room);
    sendWQPlayNotify(room, { x: 0, y: 0 });
    await buy();
    expect([shown.at(-1), room.state.get().isReview]).toEqual(['toast 围棋币不足', false]);
    await buy();
    expect(calls[1].json.sgf).toMatch(/;B\[cg];W\[gc]\)$/);
    await handleAiReviewClick(room);
    expect(room.state.get()).toMatchObject({ isReview: false, record: { editBkCache: undefined } });
    await handleAiReviewClick(room);
    expect([room.state.get().isReview, calls.length]).toEqual([true, 2]);
  });
});

describe('seats', () => {
  test.each([
    ['handicap=0', [5, 0]],
    ['handicap=2', [0, 5]],
  ])('with %s no clock runs before the begin, then that of the first mover', async (cfg, used) => {
    const { seats, receive } = inRoom({ cfg, state: desk_state.desk_state_wait });
    await seconds(2);
    await receive(new WQRoundBeginNotify(false, { _mainpos: 1, _extra: '{' }));
    await seconds(5);
    expect(seats.map(({ clock }) => clock.time.get()?.cost_sec)).toEqual(used);
  });

  test("a player's record that comes again sets the running clock, which may stand for a while", async () => {
    const { room, seats, receive } = inRoom();
    await seconds(4);
    const [player] = room.state.get().players;
    const _info = Object.assign(new PlayerInfo(player), { _extra: JSON.stringify({ free_time: 1199, stands: 3 }) });
    await receive(new EnterRoomNotify(false, { _info }));
    const afterReload = openSeat(room, 0);
    onTestFinished(listenAtSeat(room, afterReload));
    await seconds(5);
    expect([...seats, afterReload].map(({ clock }) => clock.time.get()?.free_time)).toEqual([1197, 1200, 1197]);
  });

  test.each([
    [false, ['toast 断线3分钟系统将自动判负!']],
    [true, []],
  ])("the opponent's absence is told once, to a player (watched: %s)", async (isWatched, toasts) => {
    const { seats, receive, shown } = inRoom({ isWatched });
    const gone = new OnlineInfoNotify(false, { _pos: isWatched ? 1 : 0, _is_online: false });
    await receive(gone, gone);
    expect([shown, seats.map(({ isOffline }) => isOffline.get())]).toEqual([toasts, [false, true]]);
  });
});
