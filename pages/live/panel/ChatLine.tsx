import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import type { GestureResponderEvent } from 'react-native';
import { CText } from '@/component/CText';
import { chat_type, readLink, zimu } from '@/live';
import type { LiveChatMsg } from '@/protocol';
import { calcExpLevelString } from '@/school';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { ForbidTalkView } from '../dialogs/ForbidTalkView';
import { showDialog } from '../dialogs/showDialog';
import { looks } from '../Key';
import { loadLink } from '../material/pickMaterial';
import { momentText } from '../room/clockTexts';
import { useIsCreator, useRoom } from '../room/room';
import { card, pageStyles } from './pageStyles';

export const CHAT_ITEM_HEIGHT = 120;

const linkNames = { sgf: 'sgf链接', tmdesc: '习题链接', zhanji: '战绩链接' };

function pointName(vote: string): string {
  const [x, y] = vote.split('_').map(Number);
  return `${zimu[x]}${y + 1}`;
}

export const ChatLine = memo(function ChatLine({ line }: { line: LiveChatMsg }) {
  const { uid } = useRoom();
  const isTeacher = useIsCreator();
  const { _type, _user, _text, _time } = line;
  const mayMute = isTeacher && _user._id !== uid && _type !== chat_type.vote && _type !== chat_type.system;

  function onPress() {
    const link = isTeacher && readLink(line);
    if (link) loadLink(link);
    else showToast(_type < 100 ? `${_user._nickname}说:${_text}` : `消息时间:${momentText('MM/dd hh:mm', _time)}`);
  }

  return (
    <Pressable style={[pageStyles.row, styles.row]} onPress={onPress}>
      <CText style={styles.text} numberOfLines={2}>
        {mayMute && (
          <Part text=" 禁言 " style={styles.mute} onPress={() => showDialog(<ForbidTalkView user={_user} />)} />
        )}
        <Words line={line} />
      </CText>
    </Pressable>
  );
});

function Words({ line }: { line: LiveChatMsg }) {
  const { _type, _user, _text } = line;
  const link = readLink(line);
  const showId = () => showToast(`ID:${_user._id}`);
  if (_type === chat_type.system) return <Part text={`系统消息:${_text}`} style={styles.red} />;
  if (link) {
    return (
      <>
        <Part text={linkNames[link.type]} style={styles.link} />
        <Part text={`(${_user._nickname})`} onPress={showId} />
        <Part text={`：${link.title}`} style={styles.blue} />
      </>
    );
  }
  const isVote = _type === chat_type.vote;
  const sender = `[${_user._nickname}(${calcExpLevelString(_user._exp)})]${isVote ? '投票' : '说'}:`;
  return (
    <>
      <Part text={sender} style={styles.blue} onPress={showId} />
      {isVote ? pointName(_text) : _text}
    </>
  );
}

function Part({ text, style, onPress }: { text: string; style?: object; onPress?: () => void }) {
  const press = (event: GestureResponderEvent) => {
    event.stopPropagation();
    onPress?.();
  };
  return (
    <CText style={[styles.text, style]} onPress={onPress && press}>
      {text}
    </CText>
  );
}

const styles = StyleSheet.create({
  row: card(CHAT_ITEM_HEIGHT),
  text: { flexShrink: 1, fontSize: 34, color: colours.ink },
  blue: { color: '#1565d8' },
  red: { color: colours.warning },
  link: { color: colours.warning, textDecorationLine: 'underline' },
  mute: { ...looks.cream.words, backgroundColor: looks.cream.face.backgroundColor, borderRadius: 10 },
});
