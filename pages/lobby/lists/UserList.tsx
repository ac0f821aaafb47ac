import { useEffect, useEffectEvent, useState } from 'react';
import { getAllOnlineUser } from '@/api/onLineBoard';
import { EmptyShow } from '@/component/widgets';
import type { RenderRow } from './lines';
import { Placeholder } from './Placeholder';
import { RenderFlashItem } from './RenderFlashItem';
import { TwoColumns, useHighlight } from './TwoColumns';
import { type HostedList, useRows } from './useRows';
import { askForUsers, idOf, type UserRow } from './userRows';

const renderItem: RenderRow<UserRow> = ({ item, index }) => <RenderFlashItem user={item} itemIdx={index} />;

async function fetchRows() {
  const users = await askForUsers(getAllOnlineUser);
  return typeof users === 'string' ? `${users} 获取在线用户失败` : users.sort((a, b) => b._exp - a._exp);
}

/** Who is online, the most experienced first. It loads when its tab first shows. */
export function UserList(host: HostedList) {
  const { rows, load, retry } = useRows(host, fetchRows, idOf);
  const highlight = useHighlight();
  const [hasShown, setHasShown] = useState(false);
  if (host.needInit && !hasShown) setHasShown(true);
  const loadFirst = useEffectEvent(load);
  useEffect(() => {
    if (hasShown) loadFirst();
  }, [hasShown]);

  if (!hasShown) return null;
  if (retry) return <EmptyShow retry={retry} />;
  return <TwoColumns rows={rows ?? []} renderItem={renderItem} empty={<Placeholder />} highlight={highlight} />;
}
