/*
 * Builds the tabbed side panel from one array that gives both the tab buttons and the page bodies.
 * The selected tab is a position in that array, and pressing a tab just changes this number. Since
 * hidden pages stay mounted, the chat and load list pages are told through `isShown` whether they
 * are in view. A local room gets other titles and no lesson info tab, and the load list is there
 * for the creator alone.
 */
import { useState, useSyncExternalStore } from 'react';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { DisplayView } from '@/component/widgets';
import type { Lesson } from '@/live';
import { isTablet } from '@/platform/device';
import { appStyles } from '@/utils/appStyles';
import { lookOf, looks } from '../Key';
import { useIsCreator, useLesson, useRoom, useRoomState } from '../room/room';
import { ChatPage } from './ChatPage';
import { InfoPage } from './InfoPage';
import { LoadListPage } from './LoadListPage';
import { UserPage } from './UserPage';

/**
 * The creator is not counted as a student, and the limit is written only when it is above zero.
 * Five users including the creator give 列表(4/20)人 with a limit of 20, and 列表(4)人 with a limit of
 * 0.
 */
function headCount({ users, info: { _creator, _limit } }: Lesson): string {
  const students = users.filter(({ _user }) => _user._id !== _creator).length;
  return `列表(${students}${_limit > 0 ? `/${_limit}` : ''})人`;
}

/** The side panel. Its pages are hidden, not taken down, so each keeps its place. */
export function LiveListView() {
  const { chat } = useRoom();
  const [tabIdx, setTabIdx] = useState(0);
  const isLocal = useRoomState((state) => state.isLocal);
  const is_creator = useIsCreator();
  const count = useLesson(headCount);
  // The snapshot is a plain boolean, so new chat lines redraw the panel through this hook only
  // when the unread flag flips.
  const has_unread = useSyncExternalStore(chat.state.subscribe, () => chat.state.get().has_unread);

  // A page that does not apply leaves `false` in its slot, so the others keep their positions: the
  // lesson info is at 3 even for a student, who has no slot 2. The `isShown` tests against 1 and 2
  // rely on this order and must change with it.
  const pages: (false | { title: string; page: ReactNode; hasDot?: boolean })[] = [
    { title: isLocal ? '我的战绩' : count, page: <UserPage /> },
    { title: isLocal ? '信息窗口' : '聊天窗口', page: <ChatPage isShown={tabIdx === 1} />, hasDot: has_unread },
    is_creator && { title: '加载列表', page: <LoadListPage isShown={tabIdx === 2} /> },
    !isLocal && { title: '课堂信息', page: <InfoPage /> },
  ];
  return (
    <View style={styles.list_bg}>
      <View style={styles.tabs} role="tablist">
        {pages.map((tab, at) => tab && <Tab key={at} {...tab} isOn={at === tabIdx} onPress={() => setTabIdx(at)} />)}
      </View>
      <View style={appStyles.flex}>
        {pages.map(
          (tab, at) =>
            tab && (
              <DisplayView key={at} visible={at === tabIdx}>
                {tab.page}
              </DisplayView>
            ),
        )}
      </View>
    </View>
  );
}

interface TabProps {
  title: string;
  isOn: boolean;
  hasDot?: boolean;
  onPress: () => void;
}

const Tab = ({ title, isOn, hasDot, onPress }: TabProps) => (
  <Pressable role="tab" aria-selected={isOn} style={[styles.tab, isOn && styles.on]} onPress={onPress}>
    <CText style={[styles.title, looks[lookOf(isOn)].words]} numberOfLines={1}>
      {title}
    </CText>
    {hasDot && <View style={styles.dot} testID="unread" />}
  </Pressable>
);

const styles = StyleSheet.create({
  list_bg: { flex: 1, padding: 6, borderRadius: 24, overflow: 'hidden', backgroundColor: '#ffdf9f' },
  tabs: { flexDirection: 'row', height: isTablet() ? 84 : 140, marginBottom: 6 },
  tab: { flexGrow: 1, justifyContent: 'center', alignItems: 'center', borderRadius: 20 },
  on: { backgroundColor: looks.blue.face.backgroundColor },
  title: { fontSize: isTablet() ? 30 : 36, fontWeight: 'bold' },
  dot: { position: 'absolute', right: 8, top: 10, width: 22, height: 22, borderRadius: 11, backgroundColor: 'red' },
});
