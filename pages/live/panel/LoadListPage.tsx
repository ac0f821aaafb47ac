/*
 * Lists the loadable material of the lesson and lets the user load or delete an entry after a
 * question. The list is kept in the lesson, not in this page: the effect requests it, the reply is
 * written through `room.changeLesson`, and the page draws what it then reads back. The highlighted
 * row is room state too, set by a tap before anything is loaded.
 */
import { useEffect, useRef } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { conn } from '@/api/conn';
import { CText } from '@/component/CText';
import { fixedRows } from '@/component/widgets';
import type { LoadItem } from '@/live';
import { emptyComponent } from '@/modals/common/lists';
import { LiveLoadListAck, LiveLoadListReq } from '@/protocol';
import { colours } from '@/utils/colours';
import { showAskBoxTs, showErrorToast, showToast } from '@/utils/feedback';
import { showImportView } from '../material/ImportView';
import { operate_delloaditem, operate_selectloaditem } from '../operate';
import { useLesson, useRoom, useRoomState } from '../room/room';
import type { Room } from '../room/room';
import { RoomButton } from '../room/RoomButton';
import { card, pageStyles, ROW_HEIGHT } from './pageStyles';

/**
 * A type without an entry here is shown with no label in front of its number.
 */
const kindNames: Record<string, string> = { sgf: '棋谱：', tmdesc: '题目：', zhanji: '战绩：' };

/**
 * The row is highlighted first, so it stays marked even if the load is refused or the question is
 * answered with no. While the lesson has a `right` set, nothing can be loaded and a toast asks to
 * take it back.
 */
function onRowClick(room: Room, item: LoadItem, index: number): void {
  room.update({ active_loadlist_idx: index });
  if (room.lesson().right) return showToast('请先收回学生权限!');
  showAskBoxTs({ content: `确认加载'${item.title}'吗?`, callback: (yes) => yes && operate_selectloaditem(item) });
}

/**
 * The question counts from one but the operation gets the index from zero: the first row is asked
 * about as 1 and deleted as 0.
 */
const askToDelete = ({ title }: LoadItem, index: number) =>
  showAskBoxTs({ content: `是否删除'${index + 1}.${title}'?`, callback: (yes) => yes && operate_delloaditem(index) });

/** The teacher's prepared material. The list is fetched when the page shows without one. */
export function LoadListPage({ isShown }: { isShown: boolean }) {
  const room = useRoom();
  const loadList = useLesson((lesson) => lesson.loadList);
  const active = useRoomState((state) => state.active_loadlist_idx);
  // Hiding and showing the page again before the reply would otherwise send a second request. A
  // ref is enough, as nothing drawn depends on it.
  const isFetching = useRef(false);

  useEffect(() => {
    // An empty array counts as a list, so a lesson without material is not asked about again and
    // again.
    if (!isShown || loadList || isFetching.current) return;
    isFetching.current = true;
    conn.request(new LiveLoadListReq(true), (reply) => {
      // Cleared before the reply is checked, so that after an error the next showing of the page
      // can ask again.
      isFetching.current = false;
      if (!(reply instanceof LiveLoadListAck)) return showErrorToast(reply);
      const items = reply._loadlist.map(({ _type, _data, _title }) => ({ type: _type, data: _data, title: _title }));
      room.changeLesson((lesson) => ({ ...lesson, loadList: items }));
    });
  }, [room, isShown, loadList]);

  return (
    <>
      <FlatList
        data={loadList}
        extraData={active}
        ListEmptyComponent={loadList && emptyComponent}
        renderItem={({ item, index }) => (
          <Pressable
            role="button"
            aria-selected={index === active}
            style={[pageStyles.row, styles.row, index === active && styles.active]}
            onPress={() => onRowClick(room, item, index)}
            onLongPress={() => askToDelete(item, index)}
          >
            <CText style={pageStyles.text} numberOfLines={2}>
              <CText style={[pageStyles.text, styles.kind]}>{kindNames[item.type]}</CText>
              {index + 1}.{item.title}
            </CText>
          </Pressable>
        )}
        {...fixedRows(ROW_HEIGHT)}
      />
      <View style={pageStyles.buttons}>
        <RoomButton text="导入战绩/sgf/题目" onPress={() => showImportView()} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  row: card(ROW_HEIGHT),
  active: { backgroundColor: '#fbf6a4' },
  kind: { color: colours.warning },
});
