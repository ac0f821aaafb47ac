import { useEffect, useEffectEvent } from 'react';
import { getVsList } from '@/api/battle';
import { EmptyShow } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { selectSearchCondition } from '@/store/features/messyState';
import { getErrorDesc } from '@/utils/feedback';
import { type GameRow, handleDataFetch } from './gameRows';
import type { RenderRow } from './lines';
import { Placeholder } from './Placeholder';
import { TwoColumns, useHighlight } from './TwoColumns';
import { type HostedList, useRows } from './useRows';
import { VsListItem } from './VsListItem';

const renderItem: RenderRow<GameRow> = ({ item, index }) => <VsListItem game={item} itemIdx={index} />;

/** The games that are being played. They change fast, so every visit to the tab, and every leave, loads them anew. */
export function VsList(host: HostedList) {
  const filter = useAppSelector(selectSearchCondition);
  const highlight = useHighlight();
  const wrapHandleDataFetch = async () => {
    highlight.set(undefined);
    const reply = await getVsList().catch((error) => void console.log(error));
    return reply?._vs_items ? handleDataFetch(reply, filter) : getErrorDesc(reply);
  };
  const { rows, load, retry } = useRows(host, wrapHandleDataFetch, ({ serverid }) => serverid);
  const reload = useEffectEvent(load);
  useEffect(() => reload(), [host.needInit, filter]);

  if (retry) return <EmptyShow retry={retry} />;
  return (
    <TwoColumns
      rows={rows ?? []}
      renderItem={renderItem}
      empty={<Placeholder resting={rows && '没有符合条件的对局，快来下一盘吧~'} />}
      highlight={highlight}
    />
  );
}
