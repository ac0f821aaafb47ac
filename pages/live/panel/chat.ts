/** A room's chat lines: those that arrive, the older ones that are asked for, and whether any wait unread. */
import { conn } from '@/api/conn';
import { liveValue } from '@/component/liveValue';
import { LiveChatMsgAck, LiveChatMsgReq } from '@/protocol';
import type { CommonAck, LiveChatMsg } from '@/protocol';
import { showErrorToast, showToast } from '@/utils/feedback';

const PAGE = 10;
/** The most lines that the server gives at once. */
const LARGEST_PAGE = 50;
/** A reader within so many rows of the end follows new lines. */
const NEAR_END = 4;

const fetchLines = (_startID: number, _endID: number) =>
  new Promise<LiveChatMsgAck | CommonAck>((resolve) =>
    conn.request(new LiveChatMsgReq(true, { _startID, _endID }), resolve),
  );

/** `onOwn` hears each new line that the user has written. */
export function openChat(uid: number, onOwn: (text: string) => void) {
  const state = liveValue({
    chatMsgs: [] as LiveChatMsg[],
    chat_refreshing: false,
    has_pre_msgs: true,
    has_unread: false,
  });
  const update = (change: Partial<ReturnType<typeof state.get>>) => state.set({ ...state.get(), ...change });
  const lines = () => state.get().chatMsgs;
  /** The last row in view; none while another page shows. */
  let _max_index: number | undefined;
  let follows = false;
  let isFilling = false;

  function merge(more: readonly LiveChatMsg[]): void {
    const byId = new Map([...lines(), ...more].map((line) => [line._id, line]));
    update({ chatMsgs: [...byId.values()].sort((one, other) => one._id - other._id) });
  }

  /** Ids rise with time, unless the school has gone back to a copy of its data: what was said since then is gone. */
  function dropLost(arrived: readonly LiveChatMsg[]): void {
    const isLost = ({ _id, _time }: LiveChatMsg) => arrived.some((line) => line._id <= _id && line._time > _time);
    if (lines().some(isLost)) update({ chatMsgs: lines().filter((line) => !isLost(line)) });
  }

  /** New lines; those before the oldest one held come only when they are asked for. */
  function take(arrived: readonly LiveChatMsg[]): void {
    dropLost(arrived);
    const oldest = lines().at(0)?._id ?? 0;
    const news = arrived.filter(({ _id }) => _id >= oldest && !lines().some((line) => line._id === _id));
    if (news.length === 0) return;
    for (const { _user, _text } of news) if (_user._id === uid) onOwn(_text);
    const is_chatScrollToEnd = follows || (_max_index !== undefined && _max_index >= lines().length - NEAR_END);
    const isMine = news.every(({ _user }) => _user._id === uid);
    follows = isMine || is_chatScrollToEnd;
    if (!isMine && !(is_chatScrollToEnd && _max_index !== undefined)) update({ has_unread: true });
    merge(news);
    void fillGaps();
  }

  /** Ids rise by one, so what is missing between two lines was said while the connection was lost. */
  async function fillGaps(): Promise<void> {
    const after = lines().findIndex((line, at, all) => at > 0 && line._id > all[at - 1]._id + 1);
    if (after < 0 || isFilling) return;
    const end = lines()[after]._id;
    isFilling = true;
    const reply = await fetchLines(Math.max(lines()[after - 1]._id + 1, end - LARGEST_PAGE), end);
    isFilling = false;
    if (reply instanceof LiveChatMsgAck) take(reply._chatMsgs);
  }

  async function reloadChatData(): Promise<void> {
    if (state.get().chat_refreshing) return;
    const oldest = lines().at(0)?._id;
    if (oldest === 0) {
      update({ has_pre_msgs: false });
      return showToast('没有更多消息了');
    }
    update({ chat_refreshing: true });
    const reply = await (oldest ? fetchLines(Math.max(oldest - PAGE, 0), oldest) : fetchLines(-PAGE, 0));
    update({ chat_refreshing: false });
    if (!(reply instanceof LiveChatMsgAck)) return showErrorToast(reply);
    update({ has_pre_msgs: reply._chatMsgs[0]?._id > 0 });
    merge(reply._chatMsgs);
  }

  /** After a lost connection. Whoever has written a line just before it learns now whether that has arrived. */
  async function catchUp(): Promise<void> {
    const reply = await fetchLines(-LARGEST_PAGE, 0);
    if (reply instanceof LiveChatMsgAck) take(reply._chatMsgs);
  }

  return {
    state,
    reloadChatData,
    on_chatMsg: (line: LiveChatMsg) => take([line]),
    catchUp,
    /** The list tells its last row in view, or nothing while it is hidden. */
    see(lastRow?: number) {
      _max_index = lastRow;
      if (state.get().has_unread && (lastRow ?? -1) >= lines().length - 1) update({ has_unread: false });
    },
    /** Whether the list, now that it has grown, is to scroll to its end. */
    takeFollowing(): boolean {
      const followed = follows;
      follows = false;
      return followed;
    },
  };
}
