import { useEffect, useRef } from 'react';
import { FlatList, Platform, Pressable, RefreshControl, StyleSheet, View } from 'react-native';
import { conn } from '@/api/conn';
import { CText } from '@/component/CText';
import { useLiveValue } from '@/component/liveValue';
import { ModifyTxt } from '@/component/widgets';
import { chat_type } from '@/lesson';
import { TalkReq } from '@/protocol';
import type { LiveChatMsg } from '@/protocol';
import { Appcfg } from '@/utils/appcfg';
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
  const limit = Number(Appcfg.live_word_limit) || 30;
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
        <RoomButton text="点击输入" onPress={inputClicked} />
      </View>
    </>
  );
}

function ChatList({ isShown }: { isShown: boolean }) {
  const { chat } = useRoom();
  const { chatMsgs, chat_refreshing, has_pre_msgs } = useLiveValue(chat.state);
  const hasHistory = useRoomState((state) => !state.isLocal);
  // A mouse cannot pull.
  const hasHead = hasHistory && has_pre_msgs && Platform.OS === 'web';
  const head = hasHead ? HEAD_HEIGHT : 0;
  const list = useRef<FlatList<LiveChatMsg>>(null);
  const view = useRef({ top: 0, height: 0 });

  function look(change?: Partial<typeof view.current>) {
    const { top, height } = Object.assign(view.current, change);
    chat.see(isShown ? Math.ceil((top + height - head) / CHAT_ITEM_HEIGHT) - 1 : undefined);
  }

  useEffect(() => {
    if (chat.takeFollowing()) {
      const top = Math.max(0, 2 * head + chatMsgs.length * CHAT_ITEM_HEIGHT - view.current.height);
      view.current.top = top;
      requestAnimationFrame(() => list.current?.scrollToOffset({ offset: top, animated: false }));
    }
    look();
  });

  const older = (
    <Pressable role="button" style={styles.head} onPress={chat.reloadChatData}>
      <CText style={[styles.hint, styles.link]}>点击加载更早的消息~</CText>
    </Pressable>
  );
  return (
    <FlatList
      ref={list}
      testID="chat"
      data={chatMsgs}
      keyExtractor={({ _id }) => String(_id)}
      renderItem={({ item }) => <ChatLine line={item} />}
      getItemLayout={(_, index) => ({ length: CHAT_ITEM_HEIGHT, offset: head + CHAT_ITEM_HEIGHT * index, index })}
      windowSize={3}
      onLayout={({ nativeEvent }) => look({ height: nativeEvent.layout.height })}
      onScroll={({ nativeEvent }) => look({ top: nativeEvent.contentOffset.y })}
      refreshControl={
        hasHistory ? (
          <RefreshControl title="请稍等" refreshing={chat_refreshing} onRefresh={chat.reloadChatData} />
        ) : undefined
      }
      ListHeaderComponent={hasHead ? older : null}
      ListFooterComponent={hasHead ? <View style={styles.head} /> : null}
      ListEmptyComponent={
        hasHistory && Platform.OS !== 'web' ? (
          <CText style={[styles.hint, styles.empty]}>下滑加载更早的消息~</CText>
        ) : null
      }
    />
  );
}

const styles = StyleSheet.create({
  head: { height: HEAD_HEIGHT, justifyContent: 'center' },
  hint: { fontSize: 33, color: '#9b4d0b', textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
  empty: { marginTop: 60 },
});
