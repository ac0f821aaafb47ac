import { z } from 'zod';
import { myBase64Encode } from '@/cipher';
import { whole } from '../core/calls';
import { fewForAll } from '../core/fewAtOnce';
import { sendBytes } from '../core/files';
import { whoseTurn } from '../core/network';
import { remember } from '../core/remember';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { speak, type Voice } from './speak';

const LONGEST_TEXT = 300;
const MOST_KEPT = 500;

const order = z.object({ txt: z.string().default(''), sex: whole.optional() });

/**
 * Reads the texts of problems to the learner. Devices fetch the audio in a reply, browsers play the address. Tells whether
 * there is a voice at all: where there is none, the devices read with their own.
 */
export function readAloud(school: School): () => Promise<boolean> {
  const kept = new Map<string, Promise<Buffer>>();
  const oneByOne = fewForAll(1);
  let trial: Promise<boolean> | undefined;

  school.api('txt2mp3', { body: order, query: order, open: true }, async (call) => {
    const { method, query, body, request, response } = call;
    const audio = await read(method === 'GET' ? query : body, whoseTurn(call));
    if (method !== 'GET') {
      if (!audio) throw refused('暂时不能朗读');
      return { errcode: 0, data: myBase64Encode(audio.toString('latin1'), true) };
    }
    if (!audio) return void response.writeHead(503).end();
    response.setHeader('Cache-Control', 'max-age=86400');
    sendBytes(audio, 'audio/mpeg', request, response);
  });

  /** Nothing when there is no text or nobody to speak it. The settings page calls voice "1" the female one. */
  async function read({ txt, sex }: z.infer<typeof order>, caller: unknown): Promise<Buffer | undefined> {
    const text = txt.trim().slice(0, LONGEST_TEXT);
    if (!text) return undefined;
    try {
      return await recording(text, sex === 0 ? 'male' : 'female', caller);
    } catch {
      return undefined;
    }
  }

  /** Each text is spoken once for each voice, one after the other. */
  function recording(text: string, voice: Voice, caller: unknown): Promise<Buffer> {
    const key = `${voice} ${text}`;
    const known = kept.get(key);
    if (known) return known;
    const audio = oneByOne(caller, () => speak(text, voice));
    audio.catch(() => kept.delete(key));
    remember(kept, key, audio, MOST_KEPT);
    return audio;
  }

  return () =>
    (trial ??= speak('你好', 'female').then(
      () => true,
      () => false,
    ));
}
