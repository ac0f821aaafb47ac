/** The server's record of the level challenge, and the coins that it brings. */
import { conn, loginEvent } from '@/api/conn';
import { encodePayload } from '@/cipher';
import { PortalsManager } from '@/component/overlay';
import { ReceiveCoin } from '@/modals/receiveCoin';
import { getUid, setCoin } from '@/models/ownRecord';
import { isLoggedIn } from '@/models/session';
import { CommitExerciseResultAck, CommitExerciseResultReq } from '@/protocol';
import { battleinfo, challengeCoins } from '@/school';
import getStore, { goBack } from '@/store';
import { selectBreakThrough, updateBreakThrough } from '@/store/features/messyState';
import { EVENT_NEXT_DICTIONARY } from '@/utils/constants';
import { getRand } from '@/utils/data';
import eventBus from '@/utils/event';
import { getErrorDesc, showKeyAsk, showWaitLayer } from '@/utils/feedback';
import { getMsec } from '@/utils/time';
import { startTimer, stopTimer } from '@/utils/timers';
import { type Course, isNewCheckpoint } from './course';
import { infoOf, isOpen, getTmInfo, type Practice, updateInfo, whenOnTop } from '../board';

/** Has the server record the solved problem; then `next` runs, or what a passed level leads to. */
export async function recordChuangGuan(course: Course, next: () => void) {
  const { practice, params } = course;
  if (!isNewCheckpoint(params)) return next();
  // Until the next problem is loaded there is nothing to try here.
  updateInfo(practice, { _disable_touch: true });
  const { cursor } = infoOf(practice);
  const [coins, , isLast] = dictionaryProgres(course);
  const ack = await upload(course);
  if (!ack) return next();

  const store = getStore();
  store.dispatch(updateBreakThrough({ ...selectBreakThrough(store.getState()), pointTm: cursor }));
  // It also pays for the problems before that couldn't be saved.
  setCoin(ack._coin);
  if (coins < 1) return next();

  const goOn = (entersNextLevel = false) => {
    if (!isLast) return next();
    void eventBus.emit(EVENT_NEXT_DICTIONARY, entersNextLevel);
    if (isOpen(practice)) goBack();
  };
  const txt = isLast ? '成功解锁下一关' : undefined;
  const earned = <ReceiveCoin day_coin={coins} pass={isLast} txt={txt} callfunc={goOn} />;
  whenOnTop(practice, () => PortalsManager.push(earned));
}

/** What the current problem brings: its coins, and whether it ends the outer level, and the inner one. */
function dictionaryProgres({ practice, params }: Course): [coins: number, endsOuter: boolean, endsInner: boolean] {
  const { cursor, tmsInfo } = infoOf(practice);
  const [outer, inner] = [Number(params.index), Number(params.idx)];
  const endsInner = cursor === tmsInfo.length;
  const endsOuter = endsInner && inner === battleinfo[outer - 1].item.length;
  return [challengeCoins(outer, inner, cursor, tmsInfo.length), endsOuter, endsInner];
}

/** Sends the result until the server has it or the learner goes on without. */
async function upload({ practice, params }: Course): Promise<CommitExerciseResultAck | undefined> {
  const info = infoOf(practice);
  const total = info.tmsInfo.length;
  const data = encodePayload({
    type: params.type,
    nworked: info.cursor,
    nleft: total - info.cursor,
    subject_id: params.id,
    question_id: getTmInfo(info)!._id,
    cursor: info.cursor,
    try_count: info.errorNum,
    is_homework: false,
    // The server knows a result that comes again by this.
    reqkey: `${getUid()}_${getMsec()}_${getRand(1, 1000000)}`,
  });
  for (;;) {
    const reply = await send(practice, data);
    if (reply instanceof CommitExerciseResultAck) return reply;
    const hasLogin = isLoggedIn();
    if (hasLogin) await new Promise<void>((resolve) => whenOnTop(practice, resolve));
    else await nextLogin();
    if (!isOpen(practice)) return;
    // It couldn't have been saved: nobody has to be asked.
    if (!hasLogin) continue;
    const answer = await showKeyAsk({
      title: '提示',
      content: `${getErrorDesc(reply)}\n成绩还没有保存，要重新发送吗？`,
      okButtonText: '重新发送',
      cancelButtonText: info.cursor === total ? '返回' : '继续答题',
    });
    if (answer !== 'ok') return;
  }
}

const nextLogin = () =>
  new Promise<void>((resolve) => {
    const stop = eventBus.on(loginEvent, () => {
      stop();
      resolve();
    });
  });

/** A child that waits longer than this reads why. */
const PATIENCE = 1;

async function send(practice: Practice, data: string) {
  let endWait = () => {};
  const sign = startTimer(PATIENCE, () => {
    if (!practice.isCovered) endWait = showWaitLayer('正在保存成绩');
  });
  const reply = await new Promise((resolve) => conn.request(new CommitExerciseResultReq(true, { data }), resolve));
  stopTimer(sign);
  endWait();
  return reply;
}
