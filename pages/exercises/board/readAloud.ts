/** Reads the texts of problems aloud, one at a time. */
import { request } from '@/api/http';
import { genMD5, myBase64Decode } from '@/cipher';
import { getReadSloudSex } from '@/models/settings';
import { playAudio } from '@/models/sounds';
import { get_http_header } from '@/platform/config';
import { File } from '@/platform/files';

/** What follows a reading, ended or stopped; `start` is the one given with the text. */
type AfterReading = (cancelled: boolean, start: boolean) => void;

export interface Reader {
  playText(text: string, callback: AfterReading, start?: boolean): void;
  /** Stops the reading and tells whether there was one; `fire`: what was to follow it still does. */
  cancelPlayText(fire: boolean): boolean;
}

interface Reading {
  cancelled: boolean;
  stop?: () => void;
  finish(cancelled: boolean): void;
}

export function newReader(): Reader {
  let current: Reading | undefined;

  function end(reading: Reading) {
    if (reading.cancelled) return;
    reading.cancelled = true;
    current = undefined;
    reading.finish(false);
  }

  function play(reading: Reading, path: string) {
    if (!reading.cancelled) reading.stop = playAudio(path, () => end(reading), true);
  }

  function cancelPlayText(fire: boolean): boolean {
    const reading = current;
    if (!reading) return false;
    current = undefined;
    reading.cancelled = true;
    reading.stop?.();
    if (fire) reading.finish(true);
    return true;
  }

  function playText(text: string, callback: AfterReading, start = true) {
    cancelPlayText(false);
    const reading: Reading = { cancelled: false, finish: (cancelled) => callback(cancelled, start) };
    current = reading;
    const sex = getReadSloudSex();
    if (File.supportFile) {
      fetchAudio(text, sex, (path) => (path ? play(reading, path) : end(reading)));
    } else {
      play(reading, `${get_http_header()}txt2mp3?txt=${encodeURIComponent(text)}&bd=1&sex=${sex}`);
    }
  }

  return { playText, cancelPlayText };
}

/** Finds the audio of a text among the device's files, or has it made and keeps it there. */
function fetchAudio(text: string, sex: string, onFile: (path?: string) => void) {
  const path = `${File.documentPath}tm_video/${genMD5(text)}_${sex}.mp3`;
  File.isExits(path, (exists) => {
    if (exists) return onFile(path);
    const keep = (reply?: { data?: string }) => {
      if (!reply?.data) return onFile();
      File.writeFile(path, myBase64Decode(reply.data, true), () => onFile(path), 'binary');
    };
    request({ api: 'txt2mp3', data: { txt: text, sex }, callback: keep });
  });
}
