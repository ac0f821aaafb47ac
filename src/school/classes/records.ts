/** What the server and the app tell each other of a class. */

export interface ClassTexts {
  name: string;
  /** region */
  loc: string;
  /** signature */
  desc: string;
  notice: string;
}

/** A class in the list of a user's own. */
export interface ClassEntry extends Omit<ClassTexts, 'notice'> {
  cid: number;
  /** its members */
  num: number;
}

/** A member's week, from Monday. */
export interface WeekFigures {
  /** the stages passed */
  a: number[];
  /** problems, and the seconds spent on them */
  b: number;
  c: number;
  /** seconds of films */
  e: number;
  /** games, and those won */
  f: number;
  g: number;
  /** points brought to this class */
  ctrb?: number;
}

export interface ClassMember {
  id: number;
  nick: string;
  /** the name under which the class knows the member */
  cnick: string;
  photo: string;
  /** the member's active class */
  clsid: number;
  /** empty while offline */
  gate: string;
  /** the game room; empty for none */
  serverid: string;
  /** "lesson.stage" */
  progress: string;
  win: number;
  fail: number;
  week: WeekFigures;
}

export interface DeskMember extends Pick<ClassMember, 'id' | 'cnick' | 'photo'> {
  male: boolean;
}

export interface ClassDesk {
  _id: string;
  /** seat 0 stands on the left */
  uid: (DeskMember | null)[];
  /** per seat 1 when ready */
  ready: number[];
  /** a `desk_state` */
  status: number;
  /** a `desk_detail`: the phase of the running game */
  detail?: number;
  /** Unix seconds at which the game is planned (0 for none), or began */
  dytime?: number;
  /** the room of the desk's game, once it has begun */
  refid?: string;
  /** the game's settings */
  cfg: string;
}

export interface ClassInfo extends ClassTexts {
  deskList: ClassDesk[];
  creator: number;
  teachers: number[];
  students: number[];
}

export interface ClassPlayer {
  uid: number;
  nick: string;
  photo: string;
}

export interface ClassGame {
  /** empty for a game that has no replay */
  globalid: string;
  time: number;
  user: number[];
  /** black's place in `user` */
  mainpos: number;
  /** `type` is a `duiju_result_type` */
  result: { type: number };
}
