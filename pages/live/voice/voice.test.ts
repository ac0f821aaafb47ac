/*
 * Drives LiveAudio, VoiceEngine and the playback queue together, with sockets, microphones and a
 * loudspeaker that are plain objects in the test. A case builds a voice with voiceOf, hands it a
 * lesson through follow, and then acts as the server through the socket's confirm and relay. Time
 * moves only when a test advances the fake clock, and the loudspeaker reads that same clock. The
 * last cases feed framesFrom alone.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { setTransport } from '@/api/transport';
import type { Socket } from '@/api/transport';
import { decodeFrame, FRAME_SAMPLES, frameEncoder, live_status, VOICE_RATE, withInfo } from '@/live';
import type { Lesson } from '@/live';
import { after, ANNA, running, TEACHER } from '@/live/lesson.fixture';
import type { VoiceDevice } from '@/platform/voice.types';
import { framesFrom } from './capture';
import { VoiceEngine } from './engine';
import { LiveAudio } from './LiveAudio';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const tone = (length: number, rate: number, loudness = 0.5) =>
  Float32Array.from({ length }, (_, at) => loudness * Math.sin((2 * Math.PI * 440 * at) / rate));

const speaking = { ...running, is_microphone: true };
/**
 * As the cases below show, 1 leaves her listening, while 4 and 6 let her speak.
 */
const annaWith = (_right: number) => after([['rightset', { _uid: ANNA, _right, _param: 1 }]]);

/**
 * The engine puts its handlers on this object and sets them to null when it drops the socket,
 * hence the optional calls. Closing doesn't call onclose; a test calls that itself to play a lost
 * connection.
 */
class VoiceSocket {
  onopen?: () => void;
  onclose?: () => void;
  onmessage?: Socket['onmessage'];
  sent: ArrayBuffer[] = [];
  isOpen = true;
  send = (bytes: ArrayBuffer) => this.sent.push(bytes);
  close = () => (this.isOpen = false);

  /** The server takes the token, which is given back. */
  confirm(): string {
    // Opening makes the engine send its token. The four bytes that follow confirm the join, as any
    // binary message does, but are too short to be played as a frame. Taking the token out leaves
    // only voice frames to be counted in sent.
    this.onopen?.();
    this.onmessage?.({ data: new ArrayBuffer(4) });
    return Buffer.from(this.sent.shift()!).toString();
  }

  relay(speaker: number, loudness?: number) {
    const frame = frameEncoder()(tone(FRAME_SAMPLES, VOICE_RATE, loudness));
    // The speaker's number fills the first four bytes, big-endian on both sides, and the frame
    // follows. Relaying also confirms the join.
    const data = new Uint8Array([0, 0, 0, 0, ...frame]).buffer;
    new DataView(data).setUint32(0, speaker);
    this.onmessage?.({ data });
  }
}

/** A member's voice, with the test as server, microphone and loudspeaker. */
function voiceOf(uid: number, given: Partial<VoiceDevice> = {}) {
  const sockets: VoiceSocket[] = [];
  // The push returns the new length, so one less is the index of the socket just added.
  onTestFinished(setTransport({ openSocket: () => sockets[sockets.push(new VoiceSocket()) - 1] as unknown as Socket }));
  const microphones = new Set<(samples: Float32Array, rate: number) => void>();
  /** when each frame is to sound, in ms of the loudspeaker's clock */
  const played: number[] = [];
  const began = Date.now();
  const device: VoiceDevice = {
    cancelsEcho: true,
    async openMicrophone(onSamples) {
      microphones.add(onSamples);
      return () => microphones.delete(onSamples);
    },
    openLoudspeaker: () => ({
      now: () => (Date.now() - began) / 1000,
      play: (_, at) => played.push(Math.round(at * 1000)),
      close() {},
    }),
    ...given,
  };
  const onMicrophoneRefused = vi.fn();
  const audio = new LiveAudio(uid, new VoiceEngine({ device, yieldsTo: TEACHER, onMicrophoneRefused }));
  async function follow(lesson: Lesson, edition = 1) {
    const tokens = { _publisher_token: `speak${edition}`, _subscriber_token: `listen${edition}` };
    audio.follow(lesson, { _audio_channel_id: '1', ...tokens });
    // Advancing by nothing still lets pending promises settle, such as the opening of the
    // microphone.
    await vi.advanceTimersByTimeAsync(0);
  }
  const say = () => microphones.forEach((hear) => hear(tone(FRAME_SAMPLES, VOICE_RATE), VOICE_RATE));
  return { audio, follow, sockets, microphones, say, played, onMicrophoneRefused };
}

// An undefined token means that no socket was opened at all.
test.each<[string, uid: number, Lesson, token: string | undefined, holdsMicrophone: boolean]>([
  ['a teacher with the microphone open', TEACHER, speaking, 'speak1', true],
  ['a teacher with it closed', TEACHER, { ...running, is_microphone: false }, 'listen1', false],
  ['a teacher before the start', TEACHER, withInfo(speaking, { _status: live_status.none }), 'speak1', true],
  ['a teacher after the end', TEACHER, withInfo(speaking, { _status: live_status.over }), undefined, false],
  ['a waiting student', ANNA, withInfo({ ...running, is_microphone: false }, { _status: 0 }), undefined, false],
  ['a student who may only play', ANNA, annaWith(1), 'listen1', false],
  ['a student who may speak', ANNA, annaWith(6), 'speak1', true],
])('%s', async (_, uid, lesson, token, holdsMicrophone) => {
  const { follow, sockets, microphones } = voiceOf(uid);
  await follow(lesson);
  expect([sockets[0]?.confirm(), microphones.size > 0]).toEqual([token, holdsMicrophone]);
});

test('leaving ends a join that is not confirmed, and frees a microphone that is granted only later', async () => {
  const microphone = { grant: () => {}, free: vi.fn() };
  const { audio, follow, sockets } = voiceOf(TEACHER, {
    openMicrophone: () => new Promise((resolve) => (microphone.grant = () => resolve(microphone.free))),
  });
  await follow(speaking);
  // The leave comes while the microphone is still being asked for, so its release has to wait for
  // the grant. The minute afterwards is far longer than the longest pause of 8 seconds, so a retry
  // left running would show up as a second socket.
  audio.destroy();
  microphone.grant();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(sockets.map(({ isOpen }) => isOpen)).toEqual([false]);
  expect(microphone.free).toHaveBeenCalledOnce();
});

test('without a microphone the user is told, and listens on', async () => {
  const voice = voiceOf(ANNA, { openMicrophone: () => Promise.reject(new Error('refused')) });
  await voice.follow(annaWith(4));
  voice.sockets[0].relay(TEACHER);
  expect(voice.onMicrophoneRefused).toHaveBeenCalledOnce();
  expect(voice.played).toEqual([150]);
});

// The second token arrives on a confirmed connection and is only kept, so there is still one
// socket. It is used a second after the loss, the first pause. The third arrives while nothing is
// confirmed and connects at once, which also stops the waiting retry; otherwise a fourth socket
// would appear.
test('a lost socket comes back with the newest token, and at once when a new one arrives', async () => {
  const { follow, sockets } = voiceOf(ANNA);
  await follow(running);
  sockets[0].confirm();
  await follow(running, 2);
  expect(sockets).toHaveLength(1);
  sockets[0].onclose!();
  await vi.advanceTimersByTimeAsync(1000);
  expect(sockets[1].confirm()).toBe('listen2');
  sockets[1].onclose!();
  await follow(running, 3);
  expect(sockets[2].confirm()).toBe('listen3');
  await vi.advanceTimersByTimeAsync(60_000);
  expect(sockets).toHaveLength(3);
});

test('each speaker’s frames lie end to end, and what would lie too far ahead is dropped', async () => {
  const { follow, sockets, played } = voiceOf(ANNA);
  await follow(running);
  for (let frame = 0; frame < 20; frame++) sockets[0].relay(TEACHER);
  // Frames last 40 ms and the first starts at 150, so the twelfth starts at 590. The next would
  // start at 630, beyond the limit of 600, and is dropped.
  expect(played.splice(0)).toEqual(Array.from({ length: 12 }, (_, frame) => 150 + 40 * frame));
  // Another speaker has a queue of their own and starts at 150 again. After a second the teacher's
  // queue has run out, so it restarts at 1000 + 150.
  sockets[0].relay(99);
  vi.advanceTimersByTime(1000);
  sockets[0].relay(TEACHER);
  expect(played).toEqual([150, 1150]);
});

test('the delay that a hold-up has left goes in the speaker’s next pause', async () => {
  const { follow, sockets, played } = voiceOf(ANNA);
  await follow(running);
  // Eleven frames at once fill the queue up to 590. Silent ones are still added until about 790,
  // because the last loud frame counts as audible for 200 ms past its end. From there they are
  // left out until the queue is at most 230 ms ahead.
  for (let frame = 0; frame < 11; frame++) sockets[0].relay(TEACHER);
  for (let frame = 0; frame < 25; frame++) {
    vi.advanceTimersByTime(40);
    sockets[0].relay(TEACHER, 0);
  }
  expect(played.at(-1)! - 25 * 40).toBeLessThanOrEqual(230);
  // A frame left out doesn't move the queue's end, so those that are played still follow each
  // other without a gap.
  expect(played).toEqual(played.map((_, frame) => 150 + 40 * frame));
});

// The teacher's frame sounds from 150 to 190 and counts as audible until 390. The student speaks
// at 100 and at 500, so without echo cancelling only the second frame leaves. At a loudness of
// 0.01 the frame is below the threshold for speech and holds nothing back.
test.each([
  { cancelsEcho: true, loudness: 0.5, sent: [1, 2] },
  { cancelsEcho: false, loudness: 0.5, sent: [0, 1] },
  { cancelsEcho: false, loudness: 0.01, sent: [1, 2] },
])('a student speaks during and after the teacher: %j', async ({ cancelsEcho, loudness, sent }) => {
  const { follow, sockets, say } = voiceOf(ANNA, { cancelsEcho });
  await follow(annaWith(4));
  sockets[0].confirm();
  sockets[0].relay(TEACHER, loudness);
  const counts = [100, 400].map((wait) => {
    vi.advanceTimersByTime(wait);
    say();
    return sockets[0].sent.length;
  });
  expect(counts).toEqual(sent);
});

test.each([8000, 16_000, 44_100, 48_000])('a second of a tone taken at %i Hz arrives as that tone', (rate) => {
  const frames: Uint8Array[] = [];
  const hear = framesFrom((frame) => frames.push(frame));
  const samples = tone(rate, rate);
  // Portions of 896 samples divide none of these rates evenly, so a frame has to carry over from
  // one call to the next.
  for (let at = 0; at < rate; at += 896) hear(samples.subarray(at, at + 896), rate);
  const wanted = tone(VOICE_RATE, VOICE_RATE).slice(-FRAME_SAMPLES);
  const errors = decodeFrame(frames.at(-1)!).map((sample, at) => Math.abs(sample - wanted[at]));
  expect(frames).toHaveLength(25);
  expect(Math.max(...errors)).toBeLessThan(0.12);
});
