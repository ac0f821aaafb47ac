import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { operate } from '../server/live/testing';
import { live_right, penText } from '../src/live';
import { TalkReq } from '../src/protocol';
import { press, tab } from '../tests/liveRoom';
import { beepingMicrophone, watchSound, type Watched } from '../tests/sound';
import { atHome, framesOf, median, slowDown, SLOWED, type Stand, withSchool, workOf } from './kit';
import { fullLesson, STUDENTS } from './kit/fullLesson';

type Lesson = Awaited<ReturnType<typeof fullLesson>>;

const [STROKES, PEN_POINTS] = [3, 150];
/** ms from one beep to the next; the delay must be shorter */
const PERIOD = 1000;
const TRIAL = 300;

async function inRoom(stand: Stand, uid?: number): Promise<Page> {
  const page = await atHome(stand, uid);
  await watchSound(page);
  await press(page, '直播课堂', /直播进行中/);
  await tab(page, '聊天窗口').click();
  return page;
}

/** The teacher draws a point a frame; meanwhile three students a second vote, and two write. */
async function busyMoments({ teacher, students }: Lesson) {
  operate(teacher, 'clearmark');
  for (let tick = 0; tick < STROKES * PEN_POINTS; tick++) {
    const [turn, student] = [tick / 25, students[tick % students.length]];
    const place = { x: Math.round(600 + tick * Math.cos(turn)), y: Math.round(600 + tick * Math.sin(turn)) };
    operate(teacher, 'canvas_data', penText({ kind: tick % PEN_POINTS ? 'L' : 'M', ...place, width: 1200 }));
    if (tick % 20 === 5) operate(student, 'vote', [tick % 7, 18]);
    if (tick % 30 === 0) student.send(new TalkReq(false, { _type: 0, _text: '我觉得应该下在这里' }));
    await pause(16);
  }
}

/** How often, while `steps` ran, a voice began anew instead of going on. */
async function gapsDuring(page: Page, steps: () => Promise<unknown>): Promise<string> {
  // Reading a trace holds up this process, and the speakers in it.
  await pause(1000);
  const before = await page.evaluate(() => (window as Watched).ear.pieces.length);
  await steps();
  const all = await page.evaluate(() => (window as Watched).ear.pieces);
  const ends = new Set(all.map(([, to]) => to.toFixed(4)));
  const gaps = all.slice(before).filter(([from]) => !ends.has(from.toFixed(4)));
  return `${gaps.length} gaps in ${all.length - before} frames of sound`;
}

/** When, by the machine's clock, a beep of the last second began at one end of the voice. */
const beepAt = (page: Page, end: 'microphone' | 'loudspeaker') =>
  page.evaluate((end) => {
    const { ear } = window as Watched;
    if (end === 'microphone' && !ear.input) {
      const context = new AudioContext({ sampleRate: 16_000 });
      ear.input = new AnalyserNode(context, { fftSize: 16_384 });
      context.createMediaStreamSource(ear.microphones[0]).connect(ear.input);
    }
    const node = (end === 'microphone' ? ear.input : ear.output)!;
    const { sampleRate, outputLatency } = node.context as AudioContext;
    const samples = new Float32Array(node.fftSize);
    node.getFloatTimeDomainData(samples);
    const now = Date.now() + (end === 'loudspeaker' ? 1000 * outputLatency : 0);
    const loud = [...samples.keys()].filter((at) => Math.abs(samples[at]) > 0.05);
    const first = loud.find((at, index) => at - (loud[index - 1] ?? 0) > sampleRate / 10);
    return first && now - (1000 * (samples.length - first)) / sampleRate;
  }, end);

async function delayBetween(speaker: Page, listener: Page): Promise<number> {
  const delays: number[] = [];
  for (let turn = 0; turn < 15; turn++) {
    const [spoken, heard] = await Promise.all([beepAt(speaker, 'microphone'), beepAt(listener, 'loudspeaker')]);
    if (spoken && heard) delays.push((heard - spoken + 2 * PERIOD) % PERIOD);
    await pause(370);
  }
  return median(delays);
}

async function measure(stand: Stand): Promise<string[]> {
  const lesson = await fullLesson(stand.school, STUDENTS - 2);
  for (const key of ['shixia_switch', 'canvas_switch', 'isvote']) await lesson.reach(key, 1);
  const listener = await inRoom(stand);
  const hush = lesson.speak();
  await busyMoments(lesson);
  const work = (await workOf(listener, () => busyMoments(lesson))) / (STROKES * PEN_POINTS);
  await slowDown(listener);
  const { late } = await framesOf(listener, () => busyMoments(lesson));
  const gaps = await gapsDuring(listener, () => busyMoments(lesson));
  await hush();

  const { uid } = stand.school.accounts.create({});
  const speaker = await inRoom(stand, uid);
  operate(lesson.teacher, 'rightset', { _uid: uid, _right: live_right.audio, _param: 1 });
  await speaker.waitForFunction(() => (window as Watched).ear.microphones.length);
  const delay = await delayBetween(speaker, listener);
  return [
    `a student among ${STUDENTS}, while two speak and pen, votes and chat arrive: ${work.toFixed(1)} ms of work a frame`,
    `  slowed ${SLOWED} times: ${late.toFixed(1)} % of the frames are late, ${gaps}`,
    `  from microphone to loudspeaker: ${delay.toFixed(0)} ms, ${(delay / TRIAL).toFixed(2)} × the trial's ${TRIAL} ms`,
  ];
}

/** A full lesson as one student's browser lives through it. */
export const run = () => withSchool(measure, beepingMicrophone(PERIOD / 1000));
