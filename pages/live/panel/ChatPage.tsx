import { useEffect, useRef, useState } from 'react';
import { Platform, Pressable, RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { conn } from '@/api/conn';
import { CText } from '@/component/CText';
import { useLiveValue } from '@/component/liveValue';
import { ModifyTxt } from '@/component/widgets';
import { chat_type, refusalOf } from '@/live';
import { TalkReq } from '@/protocol';
import { configured } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { showDialog } from '../dialogs/showDialog';
import { showImportView } from '../material/ImportView';
import { canSend, operate_addboardmsg } from '../operate';
import { type Room, useIsCreator, useRoom, useRoomState } from '../room/room';
import { RoomButton } from '../room/RoomButton';
import { CHAT_ITEM_HEIGHT, ChatLine } from './ChatLine';
import { pageStyles } from './pageStyles';

const HEAD_HEIGHT = 60;

/** What is wrong with a text for the blackboard, where the teacher writes, or for the chat. */
function faultOf(text: string, { isCreator, lesson, state, uid }: Room): string | undefined {
  if (state.get().isLocal) return undefined;
  if (isCreator()) return refusalOf(lesson(), { key: 'addboardmsg', value: text, uid });
  const limit = configured(Appcfg, 'live_word_limit');
  return text.length > limit ? `不能超过${limit}个字!` : undefined;
}

const say = (_text: string) => conn.notify(new TalkReq(false, { _type: chat_type.text, _text }));

/** Gives false, at once or later, when the others won't see it. */
function send(text: string, room: Room) {
  const fault = faultOf(text, room);
  if (fault) showToast(fault);
  if (fault || !canSend()) return false;
  return room.written.send(text, room.isCreator() ? operate_addboardmsg : say);
}

export function ChatPage({ isShown }: { isShown: boolean }) {
  const isTeacher = useIsCreator();
  const room = useRoom();
  const draft = `lesson ${room.lesson().info._roomid}`;
  const inputClicked = () => showDialog(<ModifyTxt title="输入" draft={draft} callback={(text) => send(text, room)} />);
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
