/** The operations that the server relays: the opponent's requests, and the answers to the learner's own. */
import { decodePayload } from '@/cipher';
import { playAudio } from '@/models/sounds';
import { opration_type, type OprationNotify } from '@/protocol';
import { readExtra } from '@/school';
import { showToast } from '@/utils/feedback';
import { startTimer } from '@/utils/timers';
import { ECHO, FORCED_COUNT, type GameRequest, gameRequests } from '@/wire/gameRequests';
import { clearInfluence, compute, endRequest } from './estimate';
import { boardBack } from './moves';
import { askOnRequest, awaitAnswer } from './overlays';
import { operationCancel, sendOperation } from './requests';
import { type Room, slotOf } from './room';

const { undo, draw, count } = gameRequests;

/** The other side's yes or no, or the echo of the own request. */
export const wordOf = ({ _command }: OprationNotify) => readExtra<{ req: string }>(_command).req;

export function handleOprationNotify(room: Room, notice: OprationNotify): unknown {
  const word = wordOf(notice);
  switch (notice._type) {
    case undo.asks:
      return answer(room, undo);
    case draw.asks:
      return answer(room, draw);
    case undo.answers:
      return onUndoAnswer(room, notice, word === undo.yes);
    case draw.answers:
      return word === draw.no && onRefusal(room, '对方不同意和棋!');
    case count.asks:
    case FORCED_COUNT:
      return onCounting(room, notice, word);
    case opration_type.cancel:
      return endRequest(room);
  }
}

async function answer(room: Room, { name, answers, yes, no, sec }: GameRequest): Promise<void> {
  const agrees = await askOnRequest(room, {
    title: `申请${name}`,
    content: `对方提出${name},是否同意?`,
    sec,
  });
  sendOperation(answers, agrees ? yes : no);
}

function onRefusal(room: Room, toast: string): void {
  endRequest(room);
  showToast(toast);
}

/** Who agrees hears it, too, and may have asked for something since: that stays, unless it counts the former position. */
function onUndoAnswer(room: Room, { _pos }: OprationNotify, isAgreed: boolean): void {
  const isOwn = slotOf(room, _pos) === 0;
  if (room.requested.size > 0 && (!isOwn || room.state.get().estimate)) {
    operationCancel();
    endRequest(room);
  }
  if (isAgreed) boardBack(room);
  else showToast('对方不同意悔棋!');
}

async function onCounting(room: Room, { _type, _data }: OprationNotify, word?: string): Promise<void> {
  const isForced = _type === FORCED_COUNT;
  if (word === ECHO) return awaitAnswer(room, isForced ? '申请强制点目' : '申请点目,等待对方同意');
  if (word === count.no) {
    playAudio('x_jujue_shuqi.mp3');
    return onRefusal(room, '对方不同意点目结果!');
  }

  const text = estimateIn(_data);
  if (text && (await agreesWith(room, text, isForced))) return sendOperation(count.answers, count.yes, _data);
  sendOperation(count.answers, count.no);
  clearInfluence(room);
}

async function agreesWith(room: Room, text: string, isForced: boolean): Promise<boolean> {
  const { xingShiLib } = compute(room, text);
  if (isForced) return true;
  // A request that had ended behind a tried board is gone by then.
  startTimer(0, () => room.state.get().estimate && playAudio('x_shenq_dianmu.mp3'));
  return askOnRequest(room, { title: '对方申请点目', content: `${xingShiLib},同意吗?`, sec: count.sec });
}

/** Nothing when the field can't be read: nobody agrees to a count unseen. */
function estimateIn(data: string): string | undefined {
  try {
    const { xs } = decodePayload(data) as { xs?: unknown };
    return typeof xs === 'string' ? xs : undefined;
  } catch {
    return undefined;
  }
}
