import { useEffect, useRef, useState } from 'react';
import { Platform, Pressable, RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { conn } from '@/api/conn';
import { CText } from '@/component/CText';
import { useLiveValue } from '@/component/liveValue';
import { ModifyTxt } from '@/component/widgets';
import { chat_type } from '@/live';
import { TalkReq } from '@/protocol';
import { configured } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { showDialog } from '../dialogs/showDialog';
import { showImportView } from '../material/ImportView';
import { canSend, operate_addboardmsg } from '../operate';
import { useIsCreator, useRoom, useRoomState } from '../room/room';
import { RoomButton } from '../room/RoomButton';
import { CHAT_ITEM_HEIGHT, ChatLine } from './ChatLine';
import { pageStyles } from './pageStyles';

const HEAD_HEIGHT = 60;

/** The teacher writes on the blackboard, a student into the chat. */
function send(text: string, isTeacher: boolean): void {
  if (!text) return;
  if (!canSend()) return;
  if (isTeacher) return operate_addboardmsg(text);
  const limit = configured(Appcfg, 'live_word_limit');
  if (text.length > limit) return showToast(`不能超过${limit}个字!`);
  conn.notify(new TalkReq(false, { _type: chat_type.text, _text: text }));
}

export function ChatPage({ isShown }: { isShown: boolean }) {
  const isTeacher = useIsCreator();
  const inputClicked = () => showDialog(<ModifyTxt title="输入" callback={(text) => send(text, isTeacher)} />);
  return (
    <>
      <ChatList isShown={isShown} />
      <View style={pageStyles.buttons}>
        {!isTeacher && <RoomButton text="发送战绩/sgf/题目" onPress={() => showImportView(false)} />}
        <RoomButton text="点击输入" look="orange" onPress={inputClicked} />
      </View>
    </>
  );
}

/** While the list scrolls, so many rows come at a time: more than are in view. */
const BLOCK = 8;

/** Only the rows around those in view are there. A `FlatList` draws all of its rows again with each new line. */
function ChatList({ isShown }: { isShown: boolean }) {
  const { chat } = useRoom();
  const { chatMsgs, chat_refreshing, has_pre_msgs } = useLiveValue(chat.state);
  const hasHistory = useRoomState((state) => !state.isLocal);
  // A mouse cannot pull.
  const hasHead = hasHistory && has_pre_msgs && Platform.OS === 'web';
  const head = hasHead ? HEAD_HEIGHT : 0;
  const list = useRef<ScrollView>(null);
  const view = useRef({ top: 0, height: 0 });
  const [first, setFirst] = useState(0);

  function look(change?: Partial<typeof view.current>) {
    const { top, height } = Object.assign(view.current, change);
    chat.see(isShown ? Math.ceil((top + height - head) / CHAT_ITEM_HEIGHT) - 1 : undefined);
    setFirst(Math.max(0, Math.floor(top / CHAT_ITEM_HEIGHT / BLOCK) - 1) * BLOCK);
  }

  useEffect(() => {
    if (chat.takeFollowing()) {
      const top = Math.max(0, 2 * head + chatMsgs.length * CHAT_ITEM_HEIGHT - view.current.height);
      view.current.top = top;
      requestAnimationFrame(() => list.current?.scrollTo({ y: top, animated: false }));
    }
    look();
  });

  return (
    <ScrollView
      ref={list}
      testID="chat"
      contentContainerStyle={{ minHeight: 2 * head + chatMsgs.length * CHAT_ITEM_HEIGHT }}
      scrollEventThrottle={50}
      onLayout={({ nativeEvent }) => look({ height: nativeEvent.layout.height })}
      onScroll={({ nativeEvent }) => look({ top: nativeEvent.contentOffset.y })}
      refreshControl={
        hasHistory ? (
          <RefreshControl title="请稍等" refreshing={chat_refreshing} onRefresh={chat.reloadChatData} />
        ) : undefined
      }
    >
      {hasHead && (
        <Pressable role="button" style={styles.head} onPress={chat.reloadChatData}>
          <CText style={[styles.hint, styles.link]}>点击加载更早的消息~</CText>
        </Pressable>
      )}
      <View style={{ height: first * CHAT_ITEM_HEIGHT }} />
      {chatMsgs.slice(first, first + 3 * BLOCK).map((line) => (
        <ChatLine key={line._id} line={line} />
      ))}
      {hasHistory && Platform.OS !== 'web' && chatMsgs.length === 0 && (
        <CText style={[styles.hint, styles.empty]}>下滑加载更早的消息~</CText>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  head: { height: HEAD_HEIGHT, justifyContent: 'center' },
  hint: { fontSize: 33, color: colours.softInk, textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
  empty: { marginTop: 60 },
});
