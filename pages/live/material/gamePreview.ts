/** What the preview of a stored game says and shows. */
import { BOARD_SIZES, captureStoneOf, has_crosscut, newRecord, playAll, shouCountOf } from '@/go';
import type { PlayerInfo, WQEnterRoomAck } from '@/protocol';
import { a2r, aiNickname, calcExpLevelString, gameTerms, getAILevel, isOwnPlayer, roomCondOf } from '@/school';
import type { GameTerms } from '@/school';
import { parseJson } from '@/utils/data';

export type GamePreview = ReturnType<typeof read>;
export type SeatCard = GamePreview['seats'][number];

/** The viewer sits on the left, if one of the players. Nothing for a game with unreadable JSON or a strange board. */
export function gamePreview(ack: WQEnterRoomAck, viewer: number): GamePreview | undefined {
  try {
    return read(ack, viewer);
  } catch {
    return undefined;
  }
}

function read({ _roomid, _players, _mainpos, _record, _extra, _common_extra }: WQEnterRoomAck, viewer: number) {
  const room = parseJson(_extra);
  const terms = gameTerms(JSON.stringify(parseJson(_common_extra)));
  const size = Number(room.board_size || 19);
  if (!BOARD_SIZES.includes(size)) throw new Error(`a board of ${size} lines`);
  const crosscut = has_crosscut(terms.roomExtra, room.ver);
  const record = playAll(newRecord(size, terms.handiCap, crosscut), _record);

  const own = _players.find(({ _user }) => _user._id === viewer)?._abspos ?? 0;
  const seats = [0, 1].map((seat) => {
    const player = _players.find(({ _abspos }) => a2r(_abspos, own) === seat);
    const isBlack = a2r(_mainpos, own) === seat;
    return { isBlack, captures: captureStoneOf(record)[isBlack ? 0 : 1], player: player && slotPlayer(player, terms) };
  });
  const [left, right] = seats.map(({ player }) => player);
  const names = left && right ? `[${left.nick}-${seats[0].isBlack ? '执黑' : '执白'}] VS [${right.nick}]-` : '';
  const kind = `${terms.isNoviceWar ? '新手大战' : '对弈'}-${terms.isCaptureGame ? `吃${terms.chiCount}子胜` : '围空'}`;
  return {
    title: names + kind,
    pills: [`房间号:${_roomid}`, `第${shouCountOf(record)}手`, rulesOf(terms)],
    seats,
    record,
  };
}

function rulesOf(terms: GameTerms): string {
  if (terms.roomType !== 1) return `吃${terms.chiCount}子/${roomCondOf(terms)}`;
  return `围空/${terms.handiCap === 0 ? `黑贴${terms.komi}目` : roomCondOf(terms)}`;
}

function slotPlayer({ _user, _extra }: PlayerInfo, { roomExtra }: GameTerms) {
  const { free_time = 600, count = 3, sec = 60 } = parseJson(_extra);
  const isPerson = !isOwnPlayer(_user._id, 'preview');
  return {
    nick: isPerson ? _user._nickname : aiNickname,
    /** none for the owl */
    photo: isPerson ? _user._photo : undefined,
    info: isPerson ? calcExpLevelString(_user._exp) : getAILevel(roomExtra),
    time: `局时:${Math.floor(free_time / 60)}:${Math.floor(free_time % 60)}`,
    count: `${count} ${sec}`,
  };
}
