import { RaceOperateNotify } from '@/protocol';
import { enterRequest } from '../server/rooms/testing';
import { fillField, raceTime } from '../server/race/testing';
import { atHome, framesText, framesWhileScrolling, slowDown, SLOWED, withSchool, workOf } from './kit';

const TIMES = 10;

/** The full bracket of 53 pairs during the final's ready time, while its header ticks. */
export const run = () =>
  withSchool(async (stand) => {
    const { school, raceWeeks } = stand.school;
    school.clock.moveTo(raceTime('Mon', '12:00'));
    fillField(stand.school, 50);
    school.clock.moveTo(raceTime('Sun', '20:38'));
    const { uid } = stand.school.accounts.create();
    const page = await atHome(stand, uid);
    await page.getByRole('button', { name: '吃子大赛' }).tap();
    await page.getByTestId('pair').nth(52).waitFor({ state: 'attached' });
    await page.waitForTimeout(1000);

    /** The page's work in a second that begins with `step`. */
    async function workPerSecond(step: (time: number) => unknown): Promise<number> {
      const work = await workOf(page, async () => {
        for (let time = 0; time < TIMES; time++) await Promise.all([step(time), page.waitForTimeout(1000)]);
      });
      return work / TIMES;
    }
    const { id: _roomid, rounds } = raceWeeks.current();
    const readiness = (time: number) => JSON.stringify({ uid: rounds[5].data[0].uid[0], ready: time % 2 === 0 });
    const tick = await workPerSecond(() => {});
    const notify = await workPerSecond((time) =>
      school.push(uid, new RaceOperateNotify(false, { _roomid, _type: 'match_ready', _data: readiness(time) })),
    );
    const whole = await workPerSecond(() =>
      school.receive(enterRequest('race@0#gs://longconn://0'), school.sessionOf(uid)!),
    );

    await slowDown(page);
    const frames = await framesWhileScrolling(page, 640);
    const share = (work: number) => `${(work / (whole - tick)).toFixed(2)} × (${work.toFixed(1)} ms)`;
    return [
      `the race's bracket, 53 pairs, scrolled ${SLOWED} times slower: frames ${framesText(frames)}`,
      `against loading it anew (${(whole - tick).toFixed(1)} ms): a notify ${share(notify - tick)}, a second with its tick ${share(tick)}`,
    ];
  });
