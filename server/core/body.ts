import type { IncomingMessage } from 'node:http';
import { refused } from './refusal';

const USUAL_BYTES = 16 * 1024;
/** Long texts are quickly read, but a million brackets would hold everybody up for seconds. */
const MOST_VALUES = 5000;

/** All of a body. `arrived` hears how large each piece is. */
export async function receiveBody(
  request: IncomingMessage,
  largest = USUAL_BYTES,
  arrived?: (size: number) => void,
): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request.iterator({ destroyOnReturn: false })) {
    size += chunk.length;
    if (size > largest) throw tooLarge();
    chunks.push(chunk);
    arrived?.(chunk.length);
  }
  return Buffer.concat(chunks);
}

/** The parsed JSON, an empty record for nothing; the text or the bytes when it is none. */
export function readBody(request: IncomingMessage, bytes: Buffer): unknown {
  return request.headers['content-type']?.includes('octet-stream') ? bytes : parse(bytes.toString('utf8'));
}

const tooLarge = () => refused('内容太大');

function parse(text: string): unknown {
  if (hasTooManyValues(text)) throw tooLarge();
  try {
    return text ? (JSON.parse(text) ?? {}) : {};
  } catch {
    return text;
  }
}

function hasTooManyValues(json: string): boolean {
  let values = 0;
  let isInText = false;
  for (let i = 0; i < json.length && values <= MOST_VALUES; i++) {
    const letter = json[i];
    if (letter === '"') isInText = !isInText;
    else if (letter === '\\') i++;
    else if (!isInText && '[{,'.includes(letter)) values++;
  }
  return values > MOST_VALUES;
}
