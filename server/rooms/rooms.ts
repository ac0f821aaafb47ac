import { type DataObject, ErrorCode } from '@/protocol';
import { Listeners } from '../core/listeners';
import { Refusal } from '../core/refusal';
import type { School } from '../core/school';
import { StepMap } from '../core/stepMap';
import { parseServerId } from './serverId';
import type { Room } from './types';

/** Answers for a server that looks its rooms up itself; `room` is what follows its name in the address. */
type OwnDoor = (uid: number, room: string, password: string | undefined) => void;

/** The rooms of all game servers, and who is in them. Everybody is in one room at most, since pushes name none. */
export class Rooms {
  /** A user has got a seat. */
  readonly seatings = new Listeners<[uid: number, room: Room]>();
  /** A user has come in, to play, to watch or to learn. */
  readonly entries = new Listeners<[uid: number, room: Room]>();
  private readonly servers = new Map<string, OwnDoor | undefined>();
  private readonly rooms: StepMap<string, Room>;
  private readonly seats: StepMap<number, string>;
  private readonly places: StepMap<number, Room>;
  private readonly people: StepMap<Room, readonly number[]>;

  constructor(private readonly school: School) {
    this.rooms = new StepMap(school);
    this.seats = new StepMap(school, school.seats);
    this.places = new StepMap(school);
    this.people = new StepMap(school);
    school.onDeparture((uid) => this.leave(uid));
    school.takeovers.add((uid) => this.leave(uid));
  }

  addServer(name: string, door?: OwnDoor) {
    this.servers.set(name, door);
  }

  open(room: Room) {
    this.rooms.set(room.serverid, room);
    for (const uid of room.seated) {
      this.leave(uid);
      this.seats.set(uid, room.serverid);
    }
    for (const uid of room.seated) this.seatings.tell(uid, room);
  }

  /** Frees the seats and lets nobody in any more; who is inside may stay. */
  shut(room: Room) {
    this.rooms.delete(room.serverid);
    for (const uid of room.seated) this.free(uid, room.serverid);
  }

  /** Shuts a room and empties it without a word. */
  close(room: Room) {
    this.shut(room);
    for (const uid of this.peopleIn(room)) this.places.delete(uid);
    this.people.delete(room);
  }

  get(serverid: string): Room | undefined {
    return this.rooms.get(serverid);
  }

  /** Takes a seat back that is no more than a memory. */
  free(uid: number, serverid: string) {
    if (this.seats.get(uid) === serverid) this.seats.delete(uid);
  }

  placeOf(uid: number): Room | undefined {
    return this.places.get(uid);
  }

  peopleIn(room: Room): readonly number[] {
    return this.people.get(room) ?? [];
  }

  tell(room: Room, packet: DataObject, except?: number) {
    const listeners = this.peopleIn(room).filter((uid) => uid !== except);
    this.school.pushAll(listeners, packet);
  }

  /** A user asks to come in at an address. */
  enter(uid: number, serverid: string) {
    const address = parseServerId(serverid);
    if (!address || !this.servers.has(address.server)) throw new Refusal(ErrorCode.error_serverid_notexit);
    const door = this.servers.get(address.server);
    if (door) return door(uid, address.room, address.password);

    const room = this.rooms.get(serverid.split('?')[0]);
    if (!room) throw new Refusal(ErrorCode.error_room_not_exist);
    this.knock(uid, room, address.password);
  }

  /** Puts a user in who has a seat there, or has none at all and is admitted. */
  knock(uid: number, room: Room, password: string | undefined) {
    if (!room.seated.includes(uid)) {
      if (this.seats.has(uid)) throw new Refusal(ErrorCode.error_player_is_gaming, '正在对弈,无法进入其它房间!');
      room.admit(uid, password);
    }
    this.place(uid, room);
  }

  /** Puts a user in without asking the room, and sends what there is to see. */
  place(uid: number, room: Room) {
    const wasHere = this.placeOf(uid) === room;
    if (!wasHere) {
      this.leave(uid);
      this.places.set(uid, room);
      this.people.set(room, [...this.peopleIn(room), uid]);
    }
    this.school.push(uid, room.welcome(uid));
    room.entered?.(uid, wasHere);
    this.entries.tell(uid, room);
  }

  leave(uid: number) {
    const room = this.placeOf(uid);
    if (!room) return;
    const others = this.peopleIn(room).filter((other) => other !== uid);
    this.places.delete(uid);
    this.people.set(room, others);
    room.left?.(uid);
  }
}
