import { afterAll, beforeAll, expect, test } from 'vitest';
import { FRAME_BYTES } from '@/live';
import { CommonAck, DissolveReq, TokenRenewNotify } from '@/protocol';
import { openTestSchool, type TestSchool } from '../testing';
import { classroom, drained, kindsAt, MINUTE, MORNING } from './classroom.fixture';
import { operate, TestVoice } from './testing';

let open: TestSchool;
beforeAll(async () => void (open = await openTestSchool({ startTime: MORNING })));
afterAll(() => open.stop());

const join = (token: string) => TestVoice.join(open.url, token);

async function heardBy(voices: TestVoice[]) {
  for (const voice of [...voices, ...voices]) await voice.settled();
  return voices.map(({ heard }) => heard.splice(0));
}

test('two speakers are heard by all but themselves, in their own lesson, while they may speak', async () => {
  const [{ teacher, anna, tokens }, nextDoor] = [await classroom(open), await classroom(open)];
  const voices = await Promise.all([...tokens.values(), nextDoor.tokens.get(nextDoor.anna)!].map(join));
  async function bothSpeak() {
    await drained(teacher);
    for (const [mark, voice] of voices.slice(0, 2).entries()) {
      for (const bytes of [FRAME_BYTES - 1, FRAME_BYTES, FRAME_BYTES + 1]) voice.speak(mark, bytes);
      await voice.settled();
    }
    return heardBy(voices);
  }
  const [ofTeacher, ofAnna] = [teacher, anna].map(({ uid }, mark) => [uid, mark]);
  operate(teacher, 'rightset', { _uid: anna.uid, _right: 4, _param: 1 });
  expect(await bothSpeak()).toEqual([[ofAnna], [ofTeacher], [ofTeacher, ofAnna], []]);
  operate(teacher, 'rightset');
  expect(await bothSpeak()).toEqual([[], [ofTeacher], [ofTeacher], []]);

  await teacher.ask(new DissolveReq(true), CommonAck);
  await Promise.all(voices.slice(0, 3).map(({ closed }) => closed));
  await expect(join(tokens.get(teacher)!)).rejects.toThrow();
});

test("a made-up token opens nothing, nor does another's behind one's own number", async () => {
  const { anna, ben, teacher, tokens } = await classroom(open);
  const forged = tokens.get(anna)!.replace(String(anna.uid), String(teacher.uid));
  for (const token of ['', `${ben.uid}.`, forged]) await expect(join(token)).rejects.toThrow();
});

test('a token is renewed after 20 minutes and good for 30; a new socket takes the place of the old', async () => {
  const { id, anna, tokens } = await classroom(open, { duration: 3600 });
  open.school.clock.advance(19.5 * MINUTE);
  expect(await kindsAt(anna)).toEqual([]);
  open.school.clock.advance(10 * MINUTE);
  const renewal = await anna.push(TokenRenewNotify);
  expect(renewal._roomid).toBe(id);
  const first = await join(tokens.get(anna)!);
  open.school.clock.advance(MINUTE);
  await expect(join(tokens.get(anna)!)).rejects.toThrow();
  await join(renewal._publisher_token);
  await first.closed;
  open.school.clock.advance(10 * MINUTE);
  await join((await anna.push(TokenRenewNotify))._subscriber_token);
});

test('a slow listener skips frames, and holds nobody up', async () => {
  const { tokens } = await classroom(open);
  const take = open.school.sockets.get('/voice')!;
  const wires: { cork(): void; uncork(): void }[] = [];
  open.school.sockets.set('/voice', (socket) => {
    wires.push((socket as unknown as { _socket: (typeof wires)[0] })._socket);
    take(socket);
  });
  const voices: TestVoice[] = [];
  for (const token of tokens.values()) voices.push(await join(token));
  // The system's own buffers would take minutes of voice first.
  wires[1].cork();
  for (let frame = 0; frame < 100; frame++) voices[0].speak(frame);
  await voices[0].settled();
  wires[1].uncork();
  const [, slow, quick] = await heardBy(voices);
  expect([slow.length, quick.length]).toEqual([13, 100]);
});
