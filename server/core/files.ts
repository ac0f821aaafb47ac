import { existsSync, readFileSync, statSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, resolve, sep } from 'node:path';
import parseRange from 'range-parser';
import send from 'send';

/** The build lays these packed beside the plain ones, in each of the ways. */
const packedTypes: Record<string, string> = {
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
};

/** What browsers call a way of packing, and the ending of its files; the smallest first. */
const packings = [
  ['br', '.br'],
  ['gzip', '.gz'],
] as const;

const pictureTypes: Record<string, string> = { '.png': 'image/png', '.webp': 'image/webp' };

/** The app's pictures by file. Every start of a new device asks for eighty. */
const pictures = new Map<string, Buffer>();

function readOnce(file: string): Buffer {
  const bytes = pictures.get(file) ?? readFileSync(file);
  pictures.set(file, bytes);
  return bytes;
}

/** The file below `folder` that an address names; nothing when there is none, or when it lies outside. */
export function locateFile(folder: string, path: string): string | undefined {
  try {
    const file = join(folder, decodeURIComponent(path));
    if (file.startsWith(join(folder, sep)) && statSync(file, { throwIfNoEntry: false })?.isFile()) return file;
  } catch {
    // An address that no disk could have as a name.
  }
  return undefined;
}

/** Sends a file below `folder`, whole or the range asked for; false when there is none. */
export function sendFile(folder: string, path: string, request: IncomingMessage, response: ServerResponse): boolean {
  let file = locateFile(folder, path);
  if (!file) return false;
  // The bundler puts a hash into these names; everything else is asked for again.
  const isHashed = /\.[0-9a-f]{16,}\.|-[0-9a-f]{16,}\./.test(file);
  response.setHeader('Cache-Control', isHashed ? 'max-age=31536000, immutable' : 'no-cache');
  const pictureType = pictureTypes[extname(file)];
  if (isHashed && pictureType) {
    sendBytes(readOnce(file), pictureType, request, response);
    return true;
  }
  const packedType = packedTypes[extname(file)];
  const accepted = String(request.headers['accept-encoding']).split(/[\s,;]+/);
  const packing = packedType && packings.find(([name, end]) => accepted.includes(name) && existsSync(file + end));
  if (packing) {
    response.setHeader('Content-Type', packedType);
    response.setHeader('Content-Encoding', packing[0]);
    response.setHeader('Vary', 'Accept-Encoding');
    file += packing[1];
  }
  // The school's own folders may lie below ".data". Of packed files no ranges are promised: Firefox would keep half of one for
  // good, and bring the whole anew at each visit.
  send(request, encodeURI(resolve(file)), { dotfiles: 'allow', acceptRanges: !packing }).pipe(response);
  return true;
}

/** Sends what has no file. Players want ranges of it too. */
export function sendBytes(bytes: Buffer, type: string, request: IncomingMessage, response: ServerResponse) {
  const size = bytes.length;
  const ranges = parseRange(size, request.headers.range ?? '', { combine: true });
  if (ranges === -1) return void response.writeHead(416, { 'Content-Range': `bytes */${size}` }).end();
  const range = ranges !== -2 && ranges.length === 1 ? ranges[0] : undefined;
  const part = range ? bytes.subarray(range.start, range.end + 1) : bytes;
  if (range) response.setHeader('Content-Range', `bytes ${range.start}-${range.end}/${size}`);
  response.writeHead(range ? 206 : 200, {
    'Content-Type': type,
    'Content-Length': part.length,
    'Accept-Ranges': 'bytes',
  });
  response.end(part);
}
