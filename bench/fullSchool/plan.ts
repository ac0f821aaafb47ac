/** How full the school is. */
export const CHILDREN = 1000;
export const GAMES = 200;
export const OWL_GAMES = 20;
export const LINES = 19;
export const MOVE_MS = 3000;

/** What the school's process has made ready. The tickets come in the order of their use: games, lesson, the others. */
export interface Prepared {
  url: string;
  tickets: string[];
  /** the games' rooms, those against the computer first */
  rooms: string[];
  lesson: number;
}

export interface Usage {
  megabytes: number;
  /** of the time since the last question, the share in which the main thread worked */
  busy: number;
}
