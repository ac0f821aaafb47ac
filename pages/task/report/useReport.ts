import { type RefObject, useEffect, useEffectEvent, useState } from 'react';
import type { View } from 'react-native';
import { sendBattleRoomInfoToServer } from '@/api/battle';
import { getStudyReport } from '@/api/users';
import type { StudyDay } from '@/wire';
import { captureView } from '@/component/canvas/capture';
import { useToday } from '@/hooks/useToday';
import { scenes, shareWechat } from '@/modals/share';
import { getUid } from '@/models/user';
import { host } from '@/platform/host';
import { LocalStorage } from '@/platform/storage';
import { coverLoad, showToast, showWaitLayer } from '@/utils/feedback';
import { dateFormat } from '@/utils/time';
import { sleep } from '@/utils/timers';
import { shareLine } from './figures';

/** Today's report, and the sharing of a picture of its page. */
export function useReport(page: RefObject<View | null>) {
  const [report, setReport] = useState<StudyDay>();
  const [isCapturing, setCapturing] = useState(false);

  const load = () => void loadReport().then(setReport, (failure) => console.warn('no report', failure));
  const loadAnew = useEffectEvent(load);
  const today = useToday();
  useEffect(() => loadAnew(), [today]);

  function share() {
    if (host.os === 'web') return showToast('请在手机或者ipad上操作');
    if (!report) return load();
    const endWait = showWaitLayer();
    setCapturing(true);
    void sharePicture(page.current!, report, endWait)
      .catch(() => showToast('分享失败！'))
      .finally(() => {
        endWait();
        setCapturing(false);
      });
  }

  return { report, isCapturing, share };
}

const loadReport = () => coverLoad(getStudyReport(), (reply) => (reply?.errcode === 0 ? reply : undefined));

/** Seconds in which the card's layout and its pictures come onto the screen. */
const LAYOUT_TIME = 0.5;

/** It is over when the share has ended, or has not begun for want of WeChat. */
async function sharePicture(page: View, report: StudyDay, endWait: () => void) {
  await sleep(LAYOUT_TIME);
  const imageUrl = await captureView(page);
  const clickCallback = (dst?: string) => {
    endWait();
    sendBattleRoomInfoToServer({ logType: 'daka', logContent: shareLine(getUid(), dst, report) });
  };
  const callback = (isShared: boolean) => isShared && countShare();
  await shareWechat({ dst: 'timeline', type: 'imageFile', imageUrl, clickCallback, callback }, scenes.moments);
}

async function countShare() {
  const key = `studyreport${getUid()}`;
  const today = dateFormat({ fmt: 'YYYYMMDD' });
  const counts = await LocalStorage.getItem<Record<string, number>>(key, {});
  await LocalStorage.setItem(key, { ...counts, [today]: (counts[today] ?? 0) + 1 });
}
