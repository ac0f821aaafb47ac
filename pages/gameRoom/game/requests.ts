/** What a player asks for: an undo, a draw, a counting, a pass, the resignation. The server decides each outcome. */
import { conn } from '@/api/conn';
import { forGoSurrenderWb } from '@/api/onLineBoard';
import { encodePayload } from '@/cipher';
import { canQzDm, isLastPutNull, getQzDmMinCount } from '@/go';
import { type CommonAck, desk_state, opration_type, OprationReq } from '@/protocol';
import { goBack } from '@/store';
import { showErrorToast, showToast } from '@/utils/feedback';
import { FORCED_COUNT, type GameRequest, gameRequests } from '@/wire/gameRequests';
import { clearInfluence, endRequest, toggleEstimate } from './estimate';
import { capturing, isAllowed, mayAskDraw, mayAskUndo, notPlaying, othersTurn, trying, watching } from './guards';
import { canPutNode, sendWQPlayNotify, switchTrial } from './moves';
import { ask, askOnRequest, awaitAnswer } from './overlays';
import { change, isEditOf, isOnline, isRunning, type Room } from './room';

const { undo, draw } = gameRequests;

export const sendOperation = (_type: number, _command = '', _data = '') =>
  conn.notify(new OprationReq(false, { _type, _command, _data }));

export const operationCancel = () => sendOperation(opration_type.cancel);

function withdraw(room: Room): void {
  operationCancel();
  endRequest(room);
}

function request(room: Room, { asks, name }: GameRequest): void {
  const onReply = (reply: CommonAck) => {
    if (reply._error) return showErrorToast(reply);
    if (room.isClosed || !isRunning(room.state.get())) return;
    // The answer would wait behind an estimate that can't be closed under the loader.
    clearInfluence(room);
    awaitAnswer(room, `申请${name}成功,等待对方同意`, () => withdraw(room));
  };
  conn.request(new OprationReq(true, { _type: asks }), onReply, `申请${name}`);
}

/** Asks to take a move back. */
export function btnSqHuiQiClick(room: Room): void {
  if (mayAskUndo(room)) request(room, undo);
}

/** Asks for a draw. */
export async function btnSqHeQiClick(room: Room): Promise<void> {
  if (!mayAskDraw(room)) return;
  if (await ask(room, { content: '是否申请和棋？' })) request(room, draw);
}

/** Shows the count, and sends it to the opponent when the learner agrees with it. */
async function dianMu(room: Room, isForced: boolean): Promise<void> {
  if (!isOnline(room)) return;
  const estimate = await toggleEstimate(room);
  if (!estimate) return;
  // The estimate belongs to a request now, which holds nothing back.
  change(room, { isLooking: false });
  const agrees = await askOnRequest(room, { title: '点目', content: `${estimate.xingShiLib},同意吗?` });
  if (!agrees || !isRunning(room.state.get()) || !isOnline(room)) return clearInfluence(room);

  const counting = { B: estimate.blackStone, W: estimate.whiteStone, komi: room.facts.komi, xs: estimate.text };
  const { asks, yes } = gameRequests.count;
  sendOperation(isForced ? FORCED_COUNT : asks, yes, encodePayload(counting));
  if (isForced) awaitAnswer(room, '申请强制点目');
  else awaitAnswer(room, '申请点目,等待对方同意', () => withdraw(room));
}

/** What follows once a counting is allowed and wanted. */
type CountingStep = (room: Room, isForced: boolean) => unknown;

const countingGuards = [watching, trying, capturing('吃子模式不允许点目')];

/** Asks for a count; after the opponent's pass it is a forced one. */
export async function btnSQDianMuClick(room: Room, count: CountingStep = dianMu): Promise<void> {
  if (!isAllowed(room, ...countingGuards, othersTurn, notPlaying)) return;
  if (!isLastPutNull(room.state.get().record)) count(room, false);
  else if (await ask(room, { title: '申请点目', content: '对方放弃一手，申请点目将进行强制点目?' })) count(room, true);
}

/** Forces a count. */
export async function btnQZDianMuClick(room: Room, count: CountingStep = dianMu): Promise<void> {
  if (!isAllowed(room, ...countingGuards, notPlaying, othersTurn)) return;
  if (!(await ask(room, { content: '是否强制点目？' }))) return;
  const { record } = room.state.get();
  if (canQzDm(record)) count(room, true);
  else showToast(`达到${getQzDmMinCount(record.size)}手才可以强制点目!`);
}

/** Passes; the second pass in a row forces a count. */
export async function btnFqYsClick(room: Room, count: CountingStep = dianMu): Promise<void> {
  const guards = [capturing('吃子模式不允许放弃一手!'), watching, trying];
  if (!isAllowed(room, ...guards, [() => !canPutNode(room), '当前不能放弃一手!'])) return;
  if (!isLastPutNull(room.state.get().record)) sendWQPlayNotify(room);
  else if (await ask(room, { content: '对方已放弃一手,双方都放弃一手将强制点目?' })) count(room, true);
}

/** False when the resignation couldn't be sent. The end that it brings would wait behind a tried board. */
export function resign(room: Room): boolean {
  if (!isOnline(room)) return false;
  forGoSurrenderWb();
  if (isEditOf(room.state.get())) switchTrial(room);
  return true;
}

export async function handleForSurrender(room: Room): Promise<void> {
  if (await ask(room, { content: '确认认输将输掉此次对局' })) resign(room);
}

/** Whoever leaves a game that isn't over loses it. */
export async function handleGoBackPress(room: Room): Promise<void> {
  const state = room.state.get();
  if (!room.mayResign || state.isGameOver) return goBack();
  if (state.roomState !== desk_state.desk_state_over) {
    if (await ask(room, { title: '提醒', content: '提前退出比赛会导致输掉比赛' })) handleCancelRace(room);
  } else if (isEditOf(state)) {
    // The end waits behind the tried board, and perhaps a lesson that it completes.
    switchTrial(room);
  } else goBack();
}

function handleCancelRace(room: Room): void {
  if (resign(room)) goBack();
}
