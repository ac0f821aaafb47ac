import { useEffect, useRef } from 'react';
import { playChessCancel } from '@/api/battle';
import { showDialog } from '@/component/boxes';
import { isLoggedIn } from '@/models/session';
import { beginWait, type Queue } from '@/models/waiting';
import { type ErrorNotify, PacketType } from '@/protocol';
import eventBus from '@/utils/event';
import { getErrorDesc, showErrorToast, showToast } from '@/utils/feedback';
import { MatchingView } from './MatchingView';

/** Gives what looks for an opponent and shows the wait. It ends with the box or the screen that has begun it. */
export function useOpponentSearch(): (enter: Queue['enter']) => void {
  const stop = useRef<() => void>(undefined);
  useEffect(() => () => stop.current?.(), []);
  return (enter) => void (stop.current = search(enter));
}

function search(enter: Queue['enter']): () => void {
  let close = () => {};
  const wait = beginWait({
    enter,
    leave: playChessCancel,
    onEntered() {
      const stopListening = eventBus.on(PacketType.ERROR_NOTIFY, onError);
      close = showDialog(<MatchingView onCancel={cancel} />, () => {
        stopListening();
        wait.end();
      });
    },
    onFailed(reply) {
      close();
      // A box says why a login has ended.
      if (isLoggedIn()) showErrorToast(reply);
    },
  });
  function cancel() {
    close();
    wait.end((told) => showToast(told?.reply?.errcode === 0 ? '取消匹配成功!' : '取消失败!'));
  }
  function onError(error: ErrorNotify) {
    if (error._reqtype !== PacketType.challenge_req) return;
    const text = getErrorDesc(error);
    if (text.includes('匹配超时')) {
      wait.settle();
      close();
    }
    showToast(text);
  }
  return () => {
    close();
    wait.end();
  };
}
