import { chat_type, LARGEST_ITEM, LINK_MARK, live_status, readLink } from '@/lesson';
import type { Lesson } from '@/lesson';
import { LiveChatMsg, LiveChatMsgAck, LiveChatMsgReq, LiveChatNotify, SimpleLvUserInfo } from '@/protocol';
import type { TalkReq } from '@/protocol';
import type { Accounts } from '../accounts/accounts';
import { remoteConfigOf } from '../config/remoteConfig';
import { misfit, refused } from '../core/refusal';
import { idOf } from './lessons';
import type { StoredLine } from './tables';
import type { Live } from './types';

const LARGEST_PAGE = 50;

export function nameplateOf(accounts: Accounts, _id: number): SimpleLvUserInfo {
  const account = accounts.get(_id);
  return new SimpleLvUserInfo({ _id, _nickname: account?.nickname, _photo: account?.photo, _exp: account?.exp });
}

const messageOf = (accounts: Accounts, { id, type, uid, time, text }: StoredLine) =>
  new LiveChatMsg({ _id: id, _type: type, _user: nameplateOf(accounts, uid), _time: time, _text: text });

/** Keeps a line and shows it to all. */
export function addLine({ school, accounts, lessons }: Live, lesson: Lesson, uid: number, type: number, text: string) {
  const line = { id: lessons.tables.lineCount(idOf(lesson)), type, uid, time: school.clock.seconds(), text };
  lessons.tables.addLine(idOf(lesson), line);
  lessons.tell(lesson, new LiveChatNotify(false, { _msg: messageOf(accounts, line) }));
}

export function talk(live: Live, lesson: Lesson, uid: number, { _type, _text }: TalkReq) {
  const { school, lessons } = live;
  if (lesson.info._status === live_status.over) throw refused('课堂已结束');
  const muted = (lessons.tables.member(idOf(lesson), uid)?.mutedUntil ?? 0) - school.clock.seconds();
  if (muted > 0) throw refused(`你已被禁言，${Math.ceil(muted / 60)}分钟后解除`);

  const isLink = readLink({ _type, _text }) && _text.includes(LINK_MARK);
  const limit = Number(remoteConfigOf(school.settings).live_word_limit) || 30;
  if (!isLink && (_type !== chat_type.text || !_text)) throw misfit();
  if (!isLink && _text.length > limit) throw refused(`不能超过${limit}个字!`);
  if (Buffer.byteLength(_text) > LARGEST_ITEM) throw refused('内容太大');
  addLine(live, lesson, uid, _type, _text);
}

export function chatHistory({ school, accounts, lessons }: Live) {
  school.on(LiveChatMsgReq, ({ _startID, _endID }, { uid }) => {
    const _roomid = idOf(lessons.of(uid));
    // A start below 0 counts from the newest line.
    const shift = _startID < 0 && _endID === 0 ? lessons.tables.lineCount(_roomid) : 0;
    const before = _endID + shift;
    const lines = lessons.tables.lines(_roomid, Math.max(_startID + shift, before - LARGEST_PAGE), before);
    return new LiveChatMsgAck(0, { _roomid, _chatMsgs: lines.map((line) => messageOf(accounts, line)) });
  });
}
