/** The enter reply: how a lesson reaches whoever comes into it. */
import { BOARD_SIZES } from '@/go';
import { LiveEnterRoomAck, LiveRight } from '@/protocol';
import { makeBoard } from './board';
import type { LiveBoard } from './board';
import type { Lesson } from './lesson';
import { markStrings, splitMark, withMarks } from './marks';
import { penText, readPen } from './pen';
import { parse_record_from_ack, recordItemOf, setupStones } from './record';

/** Reads by name only, so the reply may have passed through JSON. */
export function readEnterReply(ack: LiveEnterRoomAck): Lesson {
  // The reply carries the right as a list. An empty one, like a `_uid` of 0, becomes an undefined
  // right.
  const { _uid, _right, _param } = ack._right[0] ?? {};
  return {
    info: ack._roominfo,
    users: ack._users,
    right: _uid ? { _uid, _right, _param } : undefined,
    board: readBoard(ack),
    board_msgs: ack._board_msgs,
    is_microphone: ack._is_microphone,
    loadType: ack._load_type,
    loadParam: ack._load_param,
  };
}

/**
 * The order matters: the size is settled first because stones, records and marks are all built on
 * it, and the main cursor before the variation, which is numbered from there.
 */
function readBoard(ack: LiveEnterRoomAck): LiveBoard {
  const size = BOARD_SIZES.includes(ack._boardsize) ? ack._boardsize : 19;
  const record = parse_record_from_ack(ack._record, 0, size);
  // A cursor past the end is cut to the record's length: 12 with nine nodes becomes 9.
  const cursor = Math.min(ack._cursor, record.length);
  // The variation's numbers go on from the node under the cursor, or from 0 when the cursor stands
  // before the first move. Outside a variation the reply's `_try_record` is ignored.
  const try_record = ack._is_try ? parse_record_from_ack(ack._try_record, record[cursor - 1]?.index ?? 0, size) : [];
  // A text that `splitMark` cannot read is dropped without failing the whole reply.
  const marks = ack._mark_data.flatMap((text) => splitMark(text) ?? []);
  // Votes arrive as one flat row of coordinates: 3, 4, 5, 6 becomes 3-4 and 5-6, each even index
  // taking its successor as y. Any colour that is not negative, 0 included, is read as 1.
  return makeBoard(size, {
    setup: setupStones(size, ack._handicaps),
    record,
    cursor,
    can_append: ack._can_append,
    is_try: ack._is_try,
    try_record,
    try_cursor: Math.min(ack._try_cursor, try_record.length),
    color: ack._color < 0 ? -1 : 1,
    is_alternate: ack._is_alternate,
    marks: withMarks({}, size, marks),
    is_vote: ack._is_vote,
    votes: ack._vote_data.flatMap((x, at, all) => (at % 2 ? [] : { x, y: all[at + 1] })),
    is_canvas: ack._is_canvas,
    pen: readPen(ack._canvas_data),
    is_show_lots: ack._is_show_lots,
    is_show_ruler: ack._is_show_ruler,
    xs_data: ack._xs_data,
  });
}

/** What the reply says beyond the lesson, to one member alone. */
export type VoiceAccess = Pick<LiveEnterRoomAck, '_audio_channel_id' | '_publisher_token' | '_subscriber_token'>;

/**
 * Mirrors `readEnterReply`, so a field added to the lesson or board needs a line in both.
 * `loadList` is not written.
 */
export function writeEnterReply({ board, ...lesson }: Lesson, voice?: VoiceAccess): LiveEnterRoomAck {
  // Setup and votes are flattened into rows of numbers and the pen into one text, the shapes that
  // `readBoard` takes apart again. `voice` is spread last and adds nothing when it is absent.
  return new LiveEnterRoomAck(false, {
    _roominfo: lesson.info,
    _right: lesson.right ? [new LiveRight(lesson.right)] : [],
    _boardsize: board.size,
    _is_try: board.is_try,
    _cursor: board.cursor,
    _try_cursor: board.try_cursor,
    _record: board.record.map(recordItemOf),
    _try_record: board.try_record.map(recordItemOf),
    _is_canvas: board.is_canvas,
    _canvas_data: board.pen.map(penText).join(''),
    _mark_data: markStrings(board.marks),
    _is_vote: board.is_vote,
    _vote_data: board.votes.flatMap(({ x, y }) => [x, y]),
    _color: board.color,
    _is_alternate: board.is_alternate,
    _is_show_ruler: board.is_show_ruler,
    _is_show_lots: board.is_show_lots,
    _is_rest: false,
    _users: [...lesson.users],
    _board_msgs: [...lesson.board_msgs],
    _handicaps: board.setup.flat(),
    _xs_data: board.xs_data,
    _is_microphone: lesson.is_microphone,
    _can_append: board.can_append,
    _load_type: lesson.loadType,
    _load_param: lesson.loadParam,
    ...voice,
  });
}
