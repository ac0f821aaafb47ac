import { setTimeout as pause } from 'node:timers/promises';
import { openTestSchool } from '../server/testing';
import { fullLesson, STUDENTS } from './kit/fullLesson';
import { quantile } from './kit/quantile';

const [ROUNDS, STONES] = [6, 50];

type Lesson = Awaited<ReturnType<typeof fullLesson>>;

/** Stones at uneven pauses, so that they fall on every moment between two frames. */
async function round({ reach }: Lesson): Promise<number[]> {
  await reach('reset_qp_size', 19);
  const times: number[] = [];
  for (let stone = 0; stone < STONES; stone++) {
    await pause(5 + ((stone * 7) % 23));
    times.push(await reach('move', { x: stone % 19, y: 3 * Math.floor(stone / 19), v: stone % 2 ? -1 : 1 }));
  }
  return times;
}

/** How long an operation takes to the last student, with two speakers and without. Server and devices share a thread. */
export async function run(): Promise<string[]> {
  const open = await openTestSchool();
  try {
    const lesson = await fullLesson(open);
    await round(lesson);
    const [silent, spoken, heard]: number[][] = [[], [], []];
    for (let done = 0; done < ROUNDS; done++) {
      silent.push(...(await round(lesson)));
      const hush = lesson.speak();
      spoken.push(...(await round(lesson)));
      heard.push(await hush());
    }
    const compare = (share: number) => {
      const [loud, quiet] = [quantile(share, spoken), quantile(share, silent)];
      return `${(loud / quiet).toFixed(2)} × without voice (${loud.toFixed(2)} ms against ${quiet.toFixed(2)} ms)`;
    };
    return [
      `an operation reaches the last of ${STUDENTS} students while two speak: ${compare(0.5)}`,
      `  the slowest in twenty: ${compare(0.95)}; ${(100 * Math.min(...heard)).toFixed(1)} % of the frames were heard`,
    ];
  } finally {
    await open.stop();
  }
}
