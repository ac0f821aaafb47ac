import { legalPoints } from '../server/rooms/referee';
import { comeIn, conclude, play, sitDown } from '../server/rooms/testing';
import { openTestSchool, type TestSchool } from '../server/testing';
import { median } from './kit/quantile';

const MOVES = 150;
const OWL_GAMES = 10;

/** The middle one of the ms that two children's moves on 19 lines take to come back. */
async function echo(open: TestSchool): Promise<number> {
  const { black, white } = await sitDown(open, 'boardsize=19');
  const times: number[] = [];
  for (let turn = 0; turn < MOVES; turn++) {
    const points = legalPoints(open.games.tableOf(black.uid)!.course.record);
    const { x, y } = points[(turn * 37) % points.length];
    await new Promise((resolve) => setTimeout(resolve, 5));
    const start = performance.now();
    await play(open, turn % 2 ? white : black, [x, y]);
    times.push(performance.now() - start);
  }
  conclude(open, black.uid, 0);
  return median(times);
}

/** A move's echo on an idle server, and while the computer thinks at its best in ten games. */
export async function run(): Promise<string[]> {
  const open = await openTestSchool();
  try {
    await echo(open);
    const idle = await echo(open);
    for (let game = 0; game < OWL_GAMES; game++) {
      const child = await open.deviceOf();
      await comeIn(child, open.games.start(child.uid, 1, 'postype=1|boardsize=19|strong=-5').serverid);
    }
    const busy = await echo(open);
    const thinking = open.games.running().filter(({ stones }) => stones === 0).length;
    const times = `${busy.toFixed(2)} ms against ${idle.toFixed(2)} ms; ${thinking} of them still thought at the end`;
    return [`a move's echo while the computer thinks in ten games: ${(busy / idle).toFixed(2)} × idle (${times})`];
  } finally {
    await open.stop();
  }
}
