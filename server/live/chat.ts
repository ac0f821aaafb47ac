import { chat_type, LARGEST_ITEM, LINK_MARK, live_status, readLink } from '@/live';
import type { Lesson } from '@/live';
import { LiveChatMsg, LiveChatMsgAck, LiveChatMsgReq, LiveChatNotify, SimpleLvUserInfo } from '@/protocol';
import type { TalkReq } from '@/protocol';
import { configured } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { remoteConfigOf } from '../config/remoteConfig';
import { misfit, refused } from '../core/refusal';
import { idOf } from './lessons';
import type { StoredLine } from './tables';
import type { Live } from './types';

const LARGEST_PAGE = 50;
/** In bytes: an id, and a title before it. */
const LARGEST_LINK = 4000;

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
  if (muted > 0) throw refused(`请先安静听课，${Math.ceil(muted / 60)}分钟后可以发言`);

  const link = _text.includes(LINK_MARK) && readLink({ _type, _text });
  const limit = configured(remoteConfigOf(school.settings), 'live_word_limit');
  if (!link && (_type !== chat_type.text || !_text)) throw misfit();
  if (!link && _text.length > limit) throw refused(`不能超过${limit}个字!`);
  // A problem or a stored game goes by its id, an SGF comes whole.
  const isSgf = _type === chat_type.sgf;
  if (link && !isSgf && !/^\w{1,100}$/.test(link.data)) throw misfit();
  if (link && Buffer.byteLength(_text) > (isSgf ? LARGEST_ITEM : LARGEST_LINK)) throw refused('内容太大');
  addLine(live, lesson, uid, _type, _text);
  if (isSgf) lessons.checkSize(lesson, uid);
}

export function chatHistory({ school, accounts, lessons }: Live) {
  school.onQuery(LiveChatMsgReq, ({ _startID, _endID }, { uid }) => {
    const _roomid = idOf(lessons.of(uid));
    // A start below 0 counts from the newest line.
    const shift = _startID < 0 && _endID === 0 ? lessons.tables.lineCount(_roomid) : 0;
    const before = _endID + shift;
    const from = Math.max(_startID + shift, before - LARGEST_PAGE);
    const lines = lessons.tables.lines(_roomid, from, before, LARGEST_ITEM);
    return new LiveChatMsgAck(0, { _roomid, _chatMsgs: lines.map((line) => messageOf(accounts, line)) });
  });
}
