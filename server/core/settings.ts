import { existsSync, readFileSync, statSync } from 'node:fs';
import { join, resolve } from 'node:path';
import type { RemoteConfig } from '@/school';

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

const root = join(__dirname, '..', '..');

/** What whoever starts the school can mend; the message is all that they need to read. */
export class SetupFault extends Error {}

export function readSettings(env: NodeJS.ProcessEnv = process.env): Settings {
  checkZone(env.TZ);
  return {
    host: env.SCHOOL_HOST || '127.0.0.1',
    port: readPort(env.SCHOOL_PORT || '4002'),
    data: env.SCHOOL_DATA ? readDataFile(env.SCHOOL_DATA) : join(root, '.data', 'school.sqlite'),
    web: env.SCHOOL_WEB || join(root, 'dist'),
    packages: env.SCHOOL_PACKAGES || join(root, '.data', 'packages'),
    reviews: env.SCHOOL_REVIEWS || join(root, '.data', 'reviews'),
    qr: env.SCHOOL_QR || join(root, '.data', 'qr'),
    appcfg: env.SCHOOL_APPCFG ? readOverlay(env.SCHOOL_APPCFG) : {},
    teachers: readIds(env.SCHOOL_TEACHERS ?? ''),
    engine: env.SCHOOL_ENGINE?.trim() || undefined,
    owlWait: readOwlWait(env.SCHOOL_OWL_WAIT || '15'),
    playedSignIns: env.SCHOOL_PLAYED_SIGN_INS === '1',
    kept: 2000,
    print: (line) => console.log(line),
  };
}

/** Of a zone that it doesn't know, Node makes London's without a word. A text may also name a file, or give the hours. */
function checkZone(zone = '') {
  try {
    if (/^[A-Za-z][A-Za-z_/-]*$/.test(zone)) new Intl.DateTimeFormat('en', { timeZone: zone });
  } catch {
    throw new SetupFault(`TZ must be a time zone like "Asia/Shanghai"; there is no "${zone}".`);
  }
}

/** A mistyped name must not open an empty school: every device would forget its ticket, which nobody knows there. */
function readDataFile(name: string): string {
  if (name === ':memory:') return name;
  const file = resolve(name);
  if (!existsSync(file))
    throw new SetupFault(
      `SCHOOL_DATA names ${file}, but no file is there. To begin a new school there, make an empty one: touch '${file}'`,
    );
  if (!statSync(file).isFile()) throw new SetupFault(`SCHOOL_DATA must name a file, and ${file} is something else.`);
  return file;
}

function readPort(text: string): number {
  const port = Number(text);
  if (Number.isInteger(port) && port >= 0 && port < 65536) return port;
  throw new SetupFault(`SCHOOL_PORT must be a number below 65536, not "${text}".`);
}

function readOwlWait(text: string): number {
  if (Number(text) >= 0) return Number(text);
  throw new SetupFault(`SCHOOL_OWL_WAIT must be a number of seconds, not "${text}".`);
}

function readIds(text: string): number[] {
  if (/^[\d\s,]*$/.test(text)) return (text.match(/\d+/g) ?? []).map(Number);
  throw new SetupFault(`SCHOOL_TEACHERS must be ids with commas between them, not "${text}".`);
}

function readOverlay(file: string): RemoteConfig {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch (error) {
    throw new SetupFault(`SCHOOL_APPCFG must name a JSON file (${(error as Error).message}).`);
  }
}
