/** A lesson as load for a server: its members speak the packets and the voice themselves, without any browser. */
import { attend, operate, scheduleLesson, startLesson, TestVoice } from '../../server/live/testing';
import type { LoggedIn, TestSchool } from '../../server/testing';
import { FRAME_SAMPLES, live_right, VOICE_RATE } from '../../src/live';
import { LiveOperateNotify } from '../../src/protocol';

export const STUDENTS = 30;
const FRAME_MS = (1000 * FRAME_SAMPLES) / VOICE_RATE;
/** A frame that begins so is loud; a listener may leave out silent ones. */
const LOUD = 0x2000_0000;

export async function fullLesson(open: TestSchool, size = STUDENTS) {
  const teacher = await open.deviceOf();
  const students = await Promise.all(Array.from({ length: size }, () => open.deviceOf()));
  return holdLesson(open.url, scheduleLesson(open, teacher.uid, { duration: 3600 }), teacher, students);
}

/** A running lesson in which the teacher and the first student may speak. Everybody listens; nobody speaks yet. */
export async function holdLesson(url: string, id: number, teacher: LoggedIn, students: LoggedIn[]) {
  const voices: TestVoice[] = [];
  for (const member of [teacher, ...students]) {
    voices.push(await TestVoice.join(url, (await attend(member, id))._subscriber_token));
  }
  await startLesson(teacher);

  /** Sends an operation of the teacher's; gives the ms until the last student has it. */
  async function reach(key: string, value?: unknown): Promise<number> {
    const start = performance.now();
    operate(teacher, key, value);
    await Promise.all(students.map((student) => student.push(LiveOperateNotify)));
    const ms = performance.now() - start;
    await teacher.push(LiveOperateNotify);
    return ms;
  }

  /** The two speak until what is returned is called; that gives the share of their frames that were heard. */
  function speak(): () => Promise<number> {
    let spoken = 0;
    // A timer falls behind, a microphone doesn't: each speaker makes up for the frames that are due.
    const timers = voices.slice(0, 2).map((voice) => {
      let due = performance.now() + FRAME_MS;
      return setInterval(() => {
        for (; due <= performance.now(); due += FRAME_MS) voice.speak(LOUD + spoken++);
      }, FRAME_MS / 4);
    });
    return async () => {
      timers.forEach(clearInterval);
      for (const voice of voices) await voice.settled();
      await voices[0].settled();
      return voices.reduce((sum, { heard }) => sum + heard.splice(0).length, 0) / (spoken * students.length);
    };
  }

  await reach('rightset', { _uid: students[0].uid, _right: live_right.audio, _param: 1 });
  return { id, teacher, students, reach, speak };
}
