import { useEffect, useRef, useState } from 'react';
import { conn } from '@/api/conn';
import { dispatch, getState } from '@/models/state';
import { event_home_badge, getGiftInfo, playAudio, playClick, updateGiftView } from '@/models/user';
import { StudyInfoGiftAck, StudyInfoGiftReq } from '@/protocol';
import { updateExtraInfo } from '@/store/features/extraInfo';
import eventBus from '@/utils/event';
import { showErrorToast } from '@/utils/feedback';
import { sleep } from '@/utils/timers';

/** The box ducks, then bursts. */
export const DUCK_MS = 300;
export const OPENING_MS = DUCK_MS + 800;

export interface Content {
  id: number;
  count: number;
  /** the pieces that the bar shows; a total of 0 for an empty box */
  cur: number;
  total: number;
}

type Phase = 'waiting' | 'requested' | 'opening' | 'opened' | 'taken';

/** The timed gift, from the closed box to the counted pieces. */
export function useGift() {
  const [phase, setPhase] = useState<Phase>('waiting');
  const [content, setContent] = useState<Content>();
  const isShown = useRef(true);
  useEffect(() => () => void (isShown.current = false), []);

  // The pieces count at once, and show when the box is open: a login that comes meanwhile brings them, too.
  async function unpack(giftAck: StudyInfoGiftAck, isCounted: boolean) {
    const { _giftid: id, _count: count } = giftAck;
    const look = () => setContent({ id, count, ...(count ? getGiftInfo(id) : { cur: 0, total: 0 }) });
    look();
    if (count && !isCounted) updateGiftView(giftAck);
    setPhase('opening');
    await sleep(OPENING_MS / 1000);
    setPhase('opened');
    if (count > 0 && isShown.current) playAudio('x_gift.mp3');
    await sleep(1);
    look();
    setPhase('taken');
  }

  function open() {
    if (phase !== 'waiting') return;
    setPhase('requested');
    playClick();
    conn.request(new StudyInfoGiftReq(true, { _type: 0 }), (reply) => {
      if (!(reply instanceof StudyInfoGiftAck)) {
        setPhase('waiting');
        return showErrorToast(reply);
      }
      // After a lost answer the login has brought the pieces, and the time with them.
      const isCounted = getState().extraInfo.nextGiftTime === reply._nextGiftTime;
      dispatch(updateExtraInfo({ nextGiftTime: reply._nextGiftTime }));
      void unpack(reply, isCounted);
      void eventBus.emit(event_home_badge);
    });
  }

  return { content, isOpened: phase === 'opened' || phase === 'taken', isGet: phase === 'taken', open };
}
