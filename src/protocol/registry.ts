import * as account from './families/account';
import * as classes from './families/classes';
import * as coins from './families/coins';
import * as common from './families/common';
import * as exercises from './families/exercises';
import * as friends from './families/friends';
import * as finishedGames from './families/finishedGames';
import * as levelmap from './families/levelmap';
import * as live from './families/live';
import * as messages from './families/messages';
import * as novice from './families/novice';
import * as play from './families/play';
import * as races from './families/races';
import * as rooms from './families/rooms';
import * as study from './families/study';
import * as users from './families/users';
import { PacketType } from './packetTypes';
import { DataObject } from './schema';
import { IBufStream, type ByteSource } from './streams';

const exported = {
  ...common,
  ...users,
  ...rooms,
  ...play,
  ...finishedGames,
  ...exercises,
  ...account,
  ...classes,
  ...levelmap,
  ...coins,
  ...friends,
  ...messages,
  ...study,
  ...races,
  ...novice,
  ...live,
};

type Exported = (typeof exported)[keyof typeof exported];

/** The message that travels under a packet type: `PacketOf<typeof PacketType.LOGIN_ACK>` is `LoginAck`. */
export type PacketOf<T extends PacketType> = T extends typeof PacketType.HEATBEAT
  ? DataObject
  : InstanceType<Extract<Exported, { readonly packetType: T }>>;

/** The class behind each packet type's number. `new` without an argument gives a default object and draws no id. */
export const DataObjectTable: { readonly [T in PacketType]: new () => PacketOf<T> } & {
  readonly [type: number]: (new () => DataObject) | undefined;
} = buildTable();

function buildTable(): typeof DataObjectTable {
  const table: Record<number, unknown> = { [PacketType.HEATBEAT]: DataObject };
  for (const value of Object.values(exported)) {
    if (typeof value === 'function' && 'packetType' in value) table[value.packetType] = value;
  }
  return Object.freeze(table) as typeof DataObjectTable;
}

/** A received buffer as its message. `whole` is false when the read failed; the message then holds what came before. */
export interface Decoded {
  packet: DataObject;
  whole: boolean;
}

/** Turns a received buffer into its message; nothing when no class stands behind its type. */
export function decodePacket(bytes: ByteSource): Decoded | undefined {
  const stream = new IBufStream(bytes);
  const Class = DataObjectTable[new DataObject(stream).get_type()];
  if (!Class) return undefined;
  stream._cursor = 0;
  const packet = new Class();
  return { whole: packet.parseFromBuf(stream), packet };
}
