import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { setTimeout as pause } from 'node:timers/promises';
import { type LoggedIn, TestDevice } from '../server/testing';
import { getBeatHeartPacket } from '../src/protocol';
import { CHILDREN, GAMES, MOVE_MS, OWL_GAMES, type Prepared, type Usage } from './fullSchool/plan';
import { type NextMove, relayGame, schoolGame } from './fullSchool/players';
import { holdLesson, STUDENTS } from './kit/fullLesson';
import { quantile } from './kit/quantile';

const [WARM_UP, MOVES] = [5, 30];
/** A silent device says so often that it is still there. */
const HEARTBEAT_MS = 5000;

const start = (name: string) => fork(`bench/fullSchool/${name}.ts`, { execArgv: ['--import', 'tsx'] });
const wordOf = async <Word>(process: ChildProcess) => (await once(process, 'message'))[0] as Word;

function usageOf(school: ChildProcess): Promise<Usage> {
  school.send('usage');
  return wordOf(school);
}

/** Every game makes so many moves, each at its own moment of the three seconds. Gives the round trips. */
async function playOn(games: NextMove[], moves: number, offset = 0): Promise<number[]> {
  const begin = performance.now();
  const times: number[] = [];
  const played = games.map(async (nextMove, game) => {
    for (let move = 0; move < moves; move++) {
      await pause(Math.max(0, begin + (move + (game + offset) / games.length) * MOVE_MS - performance.now()));
      const ms = await nextMove();
      if (ms !== undefined) times.push(ms);
    }
  });
  await Promise.all(played);
  return times;
}

function keepBeating(devices: TestDevice[]): () => void {
  let next = 0;
  const timer = setInterval(() => devices[next++ % CHILDREN].send(getBeatHeartPacket()), HEARTBEAT_MS / CHILDREN);
  return () => clearInterval(timer);
}

/** A move's round trip in a full school, next to a bare relay's in the same seconds. */
export async function run(): Promise<string[]> {
  const [school, relay] = [start('schoolProcess'), start('relayProcess')];
  const devices: LoggedIn[] = [];
  try {
    const [{ url, tickets, rooms, lesson }, relayUrl] = await Promise.all([
      wordOf<Prepared>(school),
      wordOf<string>(relay),
    ]);
    const empty = await usageOf(school);
    for (const ticket of tickets) devices.push(await TestDevice.loggedIn(url, ticket));

    const free = [...devices];
    const [games, relayed]: NextMove[][] = [[], []];
    for (const [game, room] of rooms.entries()) {
      games.push(await schoolGame(room, free.splice(0, game < OWL_GAMES ? 1 : 2)));
      relayed.push(await relayGame(relayUrl + game));
    }
    const { speak } = await holdLesson(url, lesson, free.shift()!, free.splice(0, STUDENTS));
    const [hush, stopBeating] = [speak(), keepBeating(devices)];

    const playBoth = (moves: number) => Promise.all([playOn(games, moves), playOn(relayed, moves, 0.5)]);
    await playBoth(WARM_UP);
    await usageOf(school);
    const [ours, bare] = await playBoth(MOVES);
    const full = await usageOf(school);
    stopBeating();
    const heard = await hush();

    const compare = (share: number) => {
      const [ms, least] = [quantile(share, ours), quantile(share, bare)];
      return `${(ms / least).toFixed(1)} × a bare relay (${ms.toFixed(2)} ms against ${least.toFixed(2)} ms)`;
    };
    const percent = (share: number) => `${(100 * share).toFixed(1)} %`;
    return [
      `${CHILDREN} children, ${GAMES} games (${OWL_GAMES} against the computer), a lesson of ${STUDENTS} with voice:`,
      `  a move's round trip: ${compare(0.5)}; the 99th percentile: ${compare(0.99)}`,
      `  the server holds ${full.megabytes.toFixed(0)} MB (${empty.megabytes.toFixed(0)} MB with nobody online)` +
        ` and its main thread works ${percent(full.busy)} of the time`,
      `  ${percent(ours.length / (GAMES * MOVES))} of the moves could be made on time, ${percent(heard)} of the voice was heard`,
    ];
  } finally {
    for (const device of devices) device.close();
    for (const process of [school, relay]) process.disconnect();
  }
}
