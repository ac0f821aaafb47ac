import { useEffect, useEffectEvent } from 'react';
import { getFriendUser } from '@/api/onLineBoard';
import { Spinner } from '@/component/wait';
import { EmptyShow } from '@/component/widgets';
import type { RenderRow } from './lines';
import { RenderFlashItem } from './RenderFlashItem';
import { TwoColumns, useHighlight } from './TwoColumns';
import { type HostedList, useRows } from './useRows';
import { askForUsers, idOf, type UserRow } from './userRows';

const renderItem: RenderRow<UserRow> = ({ item, index }) => (
  <RenderFlashItem user={item} itemIdx={index} isFriendList />
);

/** The learner's friends, in the server's order. It loads when the lobby opens. */
export function FriendList(host: HostedList) {
  const { rows, load, retry } = useRows(host, () => askForUsers(getFriendUser), idOf);
  const highlight = useHighlight();
  const loadFirst = useEffectEvent(load);
  useEffect(() => loadFirst(), []);

  if (retry) return <EmptyShow retry={retry} />;
  if (!rows) return <Spinner />;
  return <TwoColumns rows={rows} renderItem={renderItem} empty={<EmptyShow />} highlight={highlight} />;
}
