/** Reads the texts of problems aloud, one at a time: with the school's voice, or else with the device's own. */
import { getReading, readingAddress } from '@/api/questionApi';
import { genMD5, myBase64Decode } from '@/cipher';
import { getReadSloudSex, isSoundOn } from '@/models/settings';
import { playAudio } from '@/models/sounds';
import { File } from '@/platform/files';
import { findSpeech } from '@/platform/speech';
import { configured } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { startTimer, stopTimer } from '@/utils/timers';

export interface Reader {
  /**
   * `after` follows once, when the text has been heard. Where nobody reads it, the learner gets the time to do so, unless
   * `pauses` is false.
   */
  playText(text: string, after: () => void, pauses?: boolean): void;
  /** Stops the reading and tells whether there was one; `fire`: what was to follow it still does. */
  cancelPlayText(fire: boolean): boolean;
}

interface Reading {
  text: string;
  after(): void;
  /** when a silent reader has had the time for it, in ms */
  isReadAt: number;
  cancelled: boolean;
  stop?: () => void;
}

/** Starts a voice. `onEnd` gets false when it wasn't heard. */
type Start = (onEnd: (success?: boolean) => void) => (() => void) | undefined;

/** What a character takes a silent reader, in ms. */
const READING_PAUSE = 200;

const hasSchoolVoice = () => configured(Appcfg, 'has_voice');

/** Whether there is a voice for problems, the school's or the device's. */
export const isReadAloud = async () => hasSchoolVoice() || Boolean(await findSpeech());

export function newReader(): Reader {
  let current: Reading | undefined;

  function end(reading: Reading) {
    if (reading.cancelled) return;
    reading.cancelled = true;
    current = undefined;
    reading.after();
  }

  function play(reading: Reading, start: Start, instead: (reading: Reading) => void) {
    if (reading.cancelled) return;
    reading.stop = start((success) => (success === false ? instead(reading) : end(reading)));
  }

  function readBySchool(reading: Reading) {
    if (!hasSchoolVoice()) return void readByDevice(reading);
    findAudio(reading.text, (path) => {
      if (path) play(reading, (onEnd) => playAudio(path, onEnd, true), readByDevice);
      else void readByDevice(reading);
    });
  }

  async function readByDevice(reading: Reading) {
    const speak = await findSpeech();
    const pitch = getReadSloudSex() === '0' ? 0.7 : 1.1;
    if (speak) play(reading, (onEnd) => speak(reading.text, pitch, onEnd), beSilent);
    else beSilent(reading);
  }

  /** While a voice was waited for, the learner has been reading. */
  function beSilent(reading: Reading) {
    const timer = startTimer((reading.isReadAt - performance.now()) / 1000, () => end(reading));
    reading.stop = () => stopTimer(timer);
  }

  function cancelPlayText(fire: boolean): boolean {
    const reading = current;
    if (!reading) return false;
    current = undefined;
    reading.cancelled = true;
    reading.stop?.();
    if (fire) reading.after();
    return true;
  }

  function playText(text: string, after: () => void, pauses = true) {
    cancelPlayText(false);
    const isReadAt = performance.now() + (pauses ? text.length * READING_PAUSE : 0);
    current = { text, after, isReadAt, cancelled: false };
    if (isSoundOn()) readBySchool(current);
    else beSilent(current);
  }

  return { playText, cancelPlayText };
}

/** The school's audio of a text. Devices have it made once for each voice and keep the file. */
function findAudio(text: string, onFound: (path?: string) => void) {
  const sex = getReadSloudSex();
  if (!File.supportFile) return onFound(readingAddress(text, sex));
  const path = `${File.documentPath}tm_video/${genMD5(text)}_${sex}.mp3`;
  File.isExits(path, (exists) => {
    if (exists) return onFound(path);
    const keep = (reply?: { data?: string }) => {
      if (!reply?.data) return onFound();
      File.writeFile(path, myBase64Decode(reply.data, true), () => onFound(path), 'binary');
    };
    void getReading(text, sex).then(keep);
  });
}
