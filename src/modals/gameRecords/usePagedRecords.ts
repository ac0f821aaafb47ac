import { useEffect, useRef, useState } from 'react';
import { getBattleHistory } from '@/api/userWebSocketApi';
import { type DataObject, type WQZhanjiItem, WQZhanjiListAck } from '@/protocol';

/** Later than every game. */
const NEWEST = 4294967295;

export type FooterState = 'idle' | 'loading' | 'failed' | 'complete';

/** One user's games, newest first, a page more with each `loadMore`. Give another user a component of its own. */
export function usePagedRecords(userId: number, onError?: (reply: DataObject) => void) {
  const [battleHistory, setRows] = useState<WQZhanjiItem[]>([]);
  const [footerState, setFooterState] = useState<FooterState>('loading');
  // The list may reach its end twice before it is drawn again.
  const paging = useRef({ lastItem: NEWEST, mayAsk: true });

  function loadMore() {
    const { lastItem, mayAsk } = paging.current;
    if (!mayAsk) return;
    paging.current.mayAsk = false;
    setFooterState('loading');
    getBattleHistory({ lastItem, userId, callBackFunc: takePage });
  }

  function takePage(reply: DataObject) {
    if (!(reply instanceof WQZhanjiListAck)) {
      paging.current.mayAsk = true;
      setFooterState('failed');
      return onError?.(reply);
    }
    paging.current = { lastItem: reply._items.at(-1)?.time ?? paging.current.lastItem, mayAsk: !reply._is_end };
    setRows((rows) => [...rows, ...reply._items]);
    setFooterState(reply._is_end ? 'complete' : 'idle');
  }

  const firstPage = useRef(loadMore);
  useEffect(() => firstPage.current(), []);

  return { battleHistory, footerState, loadMore };
}
