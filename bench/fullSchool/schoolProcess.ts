/** The school as it really runs: a process of its own, its data in a file. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { performance } from 'node:perf_hooks';
import { scheduleLesson } from '../../server/live/testing';
import { openSchool } from '../../server/school';
import { aiUid } from '../../src/school';
import { CHILDREN, GAMES, LINES, OWL_GAMES, type Prepared, type Usage } from './plan';

/** The computer's ranks: 15级, 9级, 3级 and its best. */
const STRENGTHS = [15, 9, 3, -1];

async function serve() {
  const folder = mkdtempSync(join(tmpdir(), 'full-school-'));
  const open = await openSchool({ port: 0, data: join(folder, 'school.sqlite'), print: () => {} });
  const uids = Array.from({ length: CHILDREN }, () => open.accounts.create({}).uid);
  const tickets = uids.map((uid) => open.accounts.issueTicket(uid));

  const rooms = Array.from({ length: GAMES }, (_, game) => {
    const settings = `postype=0|boardsize=${LINES}|strong=${STRENGTHS[game % STRENGTHS.length]}`;
    return open.games.start(uids.shift()!, game < OWL_GAMES ? aiUid : uids.shift()!, settings).serverid;
  });
  const lesson = scheduleLesson(open, uids[0], { duration: 3600 });

  let before = performance.eventLoopUtilization();
  process.on('message', () => {
    const { utilization } = performance.eventLoopUtilization(before);
    before = performance.eventLoopUtilization();
    process.send!({ megabytes: process.memoryUsage.rss() / 2 ** 20, busy: utilization } satisfies Usage);
  });
  process.once('disconnect', () => void open.stop().then(() => rmSync(folder, { recursive: true })));
  process.send!({ url: open.url, tickets, rooms, lesson } satisfies Prepared);
}

void serve();
