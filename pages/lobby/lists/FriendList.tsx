import { useEffect, useEffectEvent, useState } from 'react';
import type { ListRenderItem } from 'react-native';
import { getFriendUser } from '@/api/onLineBoard';
import { Spinner } from '@/component/wait';
import { EmptyShow } from '@/component/widgets';
import { RenderFlashItem } from './RenderFlashItem';
import { TwoColumns } from './TwoColumns';
import { type HostedList, useRows } from './useRows';
import { askForUsers, idOf, type UserRow } from './userRows';

const renderItem: ListRenderItem<UserRow> = ({ item, index }) => (
  <RenderFlashItem user={item} itemIdx={index} isFriendList />
);

/** The learner's friends, in the server's order. It loads when the lobby opens. */
export function FriendList(host: HostedList) {
  const { rows, load, retry } = useRows(host, () => askForUsers(getFriendUser), idOf);
  const [selectedIdx, setSelectedIdx] = useState<number>();
  const loadFirst = useEffectEvent(load);
  useEffect(() => loadFirst(), []);

  if (retry) return <EmptyShow retry={retry} />;
  if (!rows) return <Spinner />;
  return (
    <TwoColumns
      rows={rows}
      renderItem={renderItem}
      empty={<EmptyShow />}
      selectedIdx={selectedIdx}
      updateSelectedIdx={setSelectedIdx}
    />
  );
}
