/** The operations that the server relays: the opponent's requests, and the answers to the learner's own. */
import { decodePayload } from '@/cipher';
import { playAudio } from '@/models/sounds';
import { opration_type, type OprationNotify } from '@/protocol';
import { readExtra } from '@/school';
import { showToast } from '@/utils/feedback';
import { startTimer } from '@/utils/timers';
import { clearInfluence, compute, endRequest } from './estimate';
import { boardBack } from './moves';
import { askOnRequest, awaitAnswer } from './overlays';
import { operationCancel, sendOperation } from './requests';
import type { Room } from './room';

/** Seconds until a box says no by itself. */
const [TO_AGREE, TO_COUNT] = [20, 15];

/** The other side's word: "ty" or "bty", "tydm" or "btydm", or "self" for the echo of the own request. */
export const wordOf = ({ _command }: OprationNotify) => readExtra<{ req: string }>(_command).req;

export function handleOprationNotify(room: Room, notice: OprationNotify): unknown {
  const word = wordOf(notice);
  switch (notice._type) {
    case opration_type.shengqianghuiqi:
      return answer(room, '悔棋', opration_type.tongyihuiqi);
    case opration_type.shengqingheqi:
      return answer(room, '和棋', opration_type.tongyiheqi);
    case opration_type.tongyihuiqi:
      return onUndoAnswer(room, word === 'ty');
    case opration_type.tongyiheqi:
      return word === 'bty' && onRefusal(room, '对方不同意和棋!');
    case opration_type.cancel:
      return endRequest(room);
    default:
      return (notice._type & 0xff) === opration_type.tongyidianmu && onCounting(room, notice, word);
  }
}

async function answer(room: Room, wish: string, type: number): Promise<void> {
  const agrees = await askOnRequest(room, {
    title: `申请${wish}`,
    content: `对方提出${wish},是否同意?`,
    sec: TO_AGREE,
  });
  sendOperation(type, agrees ? 'ty' : 'bty');
}

function onRefusal(room: Room, toast: string): void {
  endRequest(room);
  showToast(toast);
}

function onUndoAnswer(room: Room, isAgreed: boolean): void {
  if (!room.facts.isObserver) operationCancel();
  if (!isAgreed) return onRefusal(room, '对方不同意悔棋!');
  endRequest(room);
  boardBack(room);
}

async function onCounting(room: Room, { _type, _data }: OprationNotify, word?: string): Promise<void> {
  const isForced = _type > 0xff;
  if (word === 'self') return awaitAnswer(room, isForced ? '申请强制点目' : '申请点目,等待对方同意');
  if (word === 'btydm') {
    playAudio('x_jujue_shuqi.mp3');
    return onRefusal(room, '对方不同意点目结果!');
  }

  const text = estimateIn(_data);
  if (text && (await agreesWith(room, text, isForced))) return sendOperation(opration_type.tongyidianmu, 'tydm', _data);
  sendOperation(opration_type.tongyidianmu, 'btydm');
  clearInfluence(room);
}

async function agreesWith(room: Room, text: string, isForced: boolean): Promise<boolean> {
  const { xingShiLib } = compute(room, text);
  if (isForced) return true;
  // A request that had ended behind a tried board is gone by then.
  startTimer(0, () => room.state.get().estimate && playAudio('x_shenq_dianmu.mp3'));
  return askOnRequest(room, { title: '对方申请点目', content: `${xingShiLib},同意吗?`, sec: TO_COUNT });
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
