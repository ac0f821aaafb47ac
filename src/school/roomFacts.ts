/** What a game room's packet says about the room once and for all, read in one place for every screen that shows a game. */
import { Colours, GameSource, stringToMap, WinType } from './gameSettings';

/** The seat of whoever only watches. */
export const NO_SEAT = 255;

/** From a seat, as the server numbers it, to a slot on the screen: the owner's seat is slot 0. */
export function a2r(seat: number, owner: number): number {
  if (seat === NO_SEAT) return NO_SEAT;
  const slot = seat - (owner === NO_SEAT ? 0 : owner);
  return slot < 0 ? slot + 2 : slot;
}

export function r2a(slot: number, owner: number): number {
  if (slot === NO_SEAT) return NO_SEAT;
  const seat = slot + (owner === NO_SEAT ? 0 : owner);
  return seat > 1 ? seat - 2 : seat;
}

/** A record that travels as JSON inside a packet; what is empty or unreadable counts as an empty one. */
export function readExtra<T extends object>(text: string | T | undefined): Partial<T> {
  if (typeof text === 'object') return text ?? {};
  try {
    const value: unknown = JSON.parse(text || '{}');
    return value && typeof value === 'object' ? value : {};
  } catch {
    return {};
  }
}

/** As much of the room's packet as the facts need. */
export interface RoomPacket {
  _roomid: number;
  _mypos: number;
  _players: readonly { _abspos: number; _user: { _id: number; _serverid: string } }[];
  _extra: string;
  _common_extra: string;
  /** a stored game */
  isReply?: boolean;
}

interface RoomExtra {
  board_size: number;
  globalid: string;
  room_url: string;
  offline_timeout: number;
  deadline: number;
  deadline_left: number;
  ver: number;
}

const whole = (value: string | number | undefined, missing: number) => {
  const number = parseInt(String(value), 10);
  return Number.isNaN(number) ? missing : number;
};

/** The terms of the game, from `_common_extra`. */
export function gameTerms(commonExtra: string) {
  const { komi = 6.5, extra = '' } = readExtra<{ komi: number; extra: string }>(commonExtra);
  const roomExtra: Record<string, string | undefined> = stringToMap(extra);
  const [roomType, chiCount] = [whole(roomExtra.wintype, WinType.territory), whole(roomExtra.chicount, 0)];
  const isRace = roomExtra.src === GameSource.race;
  return {
    komi: Number(komi),
    /** the settings, and the text in which they came */
    roomExtra,
    originExtra: extra,
    /** a `WinType` */
    roomType,
    chiCount,
    isCaptureGame: roomType === WinType.captures && chiCount > 0,
    handiCap: whole(roomExtra.handicap, 0),
    timeVariables: {
      free_time: whole(roomExtra.freetime, 1200),
      count: whole(roomExtra.count, 3),
      sec: whole(roomExtra.sec, 60),
    },
    isRace,
    /** 0 the points race, 1 the knockout; -1 outside races */
    raceStage: isRace ? whole(roomExtra.stage, -1) : -1,
    isNoviceWar: roomExtra.src === GameSource.noviceWar,
  };
}

export type GameTerms = ReturnType<typeof gameTerms>;

export function roomCondOf({ handiCap, roomType, komi, roomExtra }: GameTerms): string {
  if (handiCap !== 0) return handiCap === 1 ? '让先' : `让${handiCap}子`;
  if (roomType === WinType.territory) return komi === 0 ? '让先' : `黑贴${komi}目`;
  return whole(roomExtra.postype, Colours.drawn) === Colours.drawn ? '猜先' : '让先';
}

const PRIZE_RACES = ['周奖金赛', '围棋币赛', '日奖金赛'];

/** `joint` stands between a race's name and its terms. */
export function roomTitleOf(terms: GameTerms, joint = '\n'): string {
  const { raceStage, roomExtra } = terms;
  const captures = `吃${terms.chiCount}子`;
  if (!terms.isRace) return `${terms.isNoviceWar ? '新手练习' : '对弈'}-${terms.isCaptureGame ? captures : '围空'}`;
  const name = raceStage === 0 ? '周积分赛' : (PRIZE_RACES[whole(roomExtra.raceType, 0)] ?? PRIZE_RACES[0]);
  const round = raceStage === 1 ? whole(roomExtra.round, 0) : -1;
  return name + joint + captures + (round > 0 ? `-第${round}轮` : '');
}

/** Whether a list of ids, joined by ",", names the user. */
export const hasReviewVideo = (ids: string | undefined, uid: number) => (ids ?? '').split(',').includes(String(uid));

/** The room as the user `uid` sees it. */
export function roomFacts(packet: RoomPacket, uid: number) {
  const terms = gameTerms(packet._common_extra);
  const extra = readExtra<RoomExtra>(packet._extra);
  const own = packet._players.find(({ _user }) => _user._id === uid);
  const isReply = packet.isReply === true;
  return {
    ...terms,
    roomId: packet._roomid,
    roomTitle: roomTitleOf(terms),
    roomCond: roomCondOf(terms),
    boardSize: whole(extra.board_size, 19),
    /** of the room's rules */
    ver: whole(extra.ver, 0),
    globalId: extra.globalid ?? '',
    serverId: extra.room_url || (packet._players.find(({ _user }) => _user._serverid)?._user._serverid ?? ''),
    offLineTimeout: extra.offline_timeout,
    /** when a timed room ends, in Unix seconds; 0 for never */
    deadlineSecond: whole(extra.deadline, 0),
    deadlineLeft: whole(extra.deadline_left, 0),
    isReviewVideo: hasReviewVideo(terms.roomExtra.review_video, uid),
    /** the seat that is shown as slot 0 */
    absRoomPos: own?._abspos ?? 0,
    slot0IsMe: own !== undefined,
    isReply,
    isObserver: packet._mypos === NO_SEAT || isReply,
  };
}

export type RoomFacts = ReturnType<typeof roomFacts>;
