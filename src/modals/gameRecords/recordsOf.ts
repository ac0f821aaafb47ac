import { getBattleHistory } from '@/api/userWebSocketApi';
import type { Page } from '@/component/widgets';
import { type WQZhanjiItem, WQZhanjiListAck } from '@/protocol';

/** Later than every game. */
const NEWEST = 4294967295;

/** One user's games, newest first, a page at a time. Without one it rejects with the reply. */
export const recordsOf = (userId: number) => (known: readonly WQZhanjiItem[]) =>
  new Promise<Page<WQZhanjiItem>>((resolve, reject) => {
    const callBackFunc = (reply: unknown) =>
      reply instanceof WQZhanjiListAck ? resolve({ rows: reply._items, isLast: reply._is_end }) : reject(reply);
    getBattleHistory({ lastItem: known.at(-1)?.time ?? NEWEST, userId, callBackFunc });
  });
