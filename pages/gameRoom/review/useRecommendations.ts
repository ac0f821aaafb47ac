import { useState } from 'react';
import { analysisWinStart } from '@/api/battle';
import { getNextPutRecord, shouCountOf } from '@/go';
import { useOneAtATime } from '@/hooks/useOneAtATime';
import { showToast } from '@/utils/feedback';
import type { Room } from '../game/room';
import { getSGF } from '../game/sharing';
import { useRoom } from '../useRoom';
import { type Marks, type Rates, recommend } from './recommendation';

const NO_MARKS: Marks = {};
const NO_RATES: number[] = [];

/** The review at the shown position. Recommendations are kept by move number for as long as the panel is open. */
export function useRecommendations(room: Room) {
  const data = useRoom(room, (state) => state.winRate ?? NO_RATES);
  const mainBlackPos = useRoom(room, (state) => state.mainPos);
  const k = useRoom(room, ({ record }) => shouCountOf(record));
  const [cache, setCache] = useState<Record<number, Marks | undefined>>({});
  const rates: Rates = { data, mainBlackPos };

  const askOwl = useOneAtATime(async () => {
    const { record } = room.state.get();
    if (record.editBkCache) return showToast('试下状态不支持鸮博士推荐!');
    const [next, colour] = getNextPutRecord(record);
    const position = { k: shouCountOf(record), next, colour };
    const reply = await analysisWinStart(getSGF(room, false)).catch(() => undefined);
    const best = reply?.moveInfos?.[0];
    if (!best) return;
    const marks = recommend(rates, position, best);
    setCache((known) => ({ ...known, [position.k]: marks }));
  }, 0.7);
  return { rates, k, marks: cache[k] ?? NO_MARKS, askOwl };
}
