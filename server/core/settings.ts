import type { RemoteConfig } from '@/school';
import { readSettings as read } from './readSettings.cjs';

export { alreadyOpen, SetupFault } from './readSettings.cjs';

export interface Settings {
  host: string;
  port: number;
  /** the SQLite file, or ":memory:" */
  data: string;
  /** the folder of the web build */
  web: string;
  /** the folder of the published script packages */
  packages: string;
  /** the folder of the teachers' review films */
  reviews: string;
  /** the folder of the school's WeChat codes, teacher.png and group.png */
  qr: string;
  /** keys laid over the remote configuration that the app gets at start */
  appcfg: RemoteConfig;
  /** the accounts that review games, and hold lessons without quota or price */
  teachers: number[];
  /** the command of an outside program that speaks GTP, for the highest ranks */
  engine?: string;
  /** seconds after which a child who waits alone for a game gets Dr. Owl; 0 for never */
  owlWait: number;
  /** lets anybody use the played sign-ins, not only the school's own machine */
  playedSignIns: boolean;
  /** how many of the latest packets and calls are kept for tests to read */
  kept: number;
  /** the time to begin with, in ms; the real one by default */
  startTime?: number;
  /** shows phone codes and the like to whoever runs the school */
  print(line: string): void;
}

export const readSettings: (env?: NodeJS.ProcessEnv) => Settings = read;
