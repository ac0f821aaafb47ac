/** What a desk's card shows, and how it follows the desk. */
import { desk_state } from '@/protocol';
import { type ClassDesk, Colours, WinType } from '@/school';
import { strMapFromPatch } from '@/utils/settingsText';
import type { ClassEvent, ClassNotice } from '@/wire';

const { desk_state_none, desk_state_playing, desk_state_over } = desk_state;

const withSeat = <T>(seats: T[], index: number, value: T) => seats.map((old, seat) => (seat === index ? value : old));

type DeskNotice = ClassNotice<Extract<ClassEvent, `cls/desk/${string}`>>;

export function deskAfter(desk: ClassDesk, { type, jv }: DeskNotice): ClassDesk {
  if (type === 'cls/desk/update') return jv.status === desk_state_over ? { ...desk, status: jv.status } : desk;
  const { index, user = null, ready = 0, status = desk.status, refid = desk.refid } = jv;
  const uid = type === 'cls/desk/ready' ? desk.uid : withSeat(desk.uid, index, user);
  return { ...desk, uid, ready: withSeat(desk.ready, index, ready), status, refid };
}

interface Listing {
  chessHouse: { classId?: number; deskList: ClassDesk[] };
  loginAck: { _class_id: number[] };
}

/** Its class no longer lists the desk, or isn't the user's any more. The list of another class says nothing of it. */
export const isGone = (deskId: string, classId: number | undefined, { chessHouse, loginAck }: Listing) =>
  (!!classId && !loginAck._class_id.includes(classId)) ||
  (chessHouse.classId === classId && !chessHouse.deskList.some(({ _id }) => _id === deskId));

export function seatLine({ uid, ready, status }: ClassDesk, seat: number): string {
  const member = uid[seat];
  if (!member) return '点击坐下';
  if (status === desk_state_none) return `${member.cnick}(${ready[seat] ? '准备' : '未准备'})`;
  return status === desk_state_playing ? `${member.cnick}(对弈中)` : member.cnick;
}

export function seatButtonText({ uid, ready, status }: ClassDesk, seat: number): string {
  if (status === desk_state_playing) return '观战';
  if (!uid[seat]) return '坐下';
  return ready[seat] === 1 ? '取消准备' : '准备';
}

export const handicapName = (stones: number) => ['黑贴6.5目', '让先'][stones] ?? `让${stones}子`;

export function settingsRows({ cfg, uid }: ClassDesk): [label: string, value: string | number][] {
  const { postype, handicap, boardsize, wintype, chicount, freetime, sec } = strMapFromPatch(cfg, '|', '=');
  return [
    ['哪方执黑', Number(postype) >= Colours.drawn ? '随机' : (uid[Number(postype)]?.cnick ?? '')],
    ['让子数目', handicapName(Number(handicap || 0))],
    ['棋盘路数', Number(boardsize)],
    ['胜负方式', Number(wintype || WinType.territory) === WinType.territory ? '围空' : '吃子'],
    ['吃子个数', Number(chicount)],
    ['自由时间', `${Math.floor(Number(freetime) / 60)}分钟`],
    ['读秒时间', `${sec}秒`],
  ];
}
