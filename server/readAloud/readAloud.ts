import { z } from 'zod';
import { myBase64Encode } from '@/cipher';
import { whole } from '../core/calls';
import { sendBytes } from '../core/files';
import { remember } from '../core/remember';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { speak, type Voice } from './speak';

const LONGEST_TEXT = 300;
const MOST_KEPT = 500;
const MOST_WAITING = 50;

const order = z.object({ txt: z.string().default(''), sex: whole.optional() });

/**
 * Reads the texts of problems to the learner. Devices fetch the audio in a reply, browsers play the address. Tells whether
 * there is a voice at all: where there is none, the devices read with their own.
 */
export function readAloud(school: School): () => Promise<boolean> {
  const kept = new Map<string, Promise<Buffer>>();
  let last: Promise<unknown> = Promise.resolve();
  let waiting = 0;
  let trial: Promise<boolean> | undefined;

  school.api(
    'txt2mp3',
    { body: order, query: order, open: true },
    async ({ method, query, body, request, response }) => {
      if (method !== 'GET') {
        const audio = await read(body);
        if (!audio) throw refused('暂时不能朗读');
        return { errcode: 0, data: myBase64Encode(audio.toString('latin1'), true) };
      }
      const audio = await read(query);
      if (!audio) return void response.writeHead(503).end();
      response.setHeader('Cache-Control', 'max-age=86400');
      sendBytes(audio, 'audio/mpeg', request, response);
    },
  );

  /** Nothing when there is no text or nobody to speak it. The settings page calls voice "1" the female one. */
  async function read({ txt, sex }: z.infer<typeof order>): Promise<Buffer | undefined> {
    const text = txt.trim().slice(0, LONGEST_TEXT);
    if (!text) return undefined;
    try {
      return await recording(text, sex === 0 ? 'male' : 'female');
    } catch {
      return undefined;
    }
  }

  /** Each text is spoken once for each voice, one after the other. */
  function recording(text: string, voice: Voice): Promise<Buffer> {
    const key = `${voice} ${text}`;
    const known = kept.get(key);
    if (known) return known;
    if (waiting >= MOST_WAITING) throw new Error('too many texts at once');
    waiting += 1;
    const audio = last.then(() => speak(text, voice)).finally(() => (waiting -= 1));
    last = audio.catch(() => kept.delete(key));
    remember(kept, key, audio, MOST_KEPT);
    return audio;
  }

  return () =>
    (trial ??= speak('你好', 'female').then(
      () => true,
      () => false,
    ));
}
