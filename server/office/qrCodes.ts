import { join } from 'node:path';
import { z } from 'zod';
import { locateFile, sendFile } from '../core/files';
import type { School } from '../core/school';

const DRAWN = join(__dirname, '..', '..', 'assets', 'cdn');
const NONE_YET = '/qr/none.png';

/** The codes that lead to the teacher and to the study group in WeChat: two pictures that the school lays in a folder. */
export function qrCodes(school: School) {
  const folder = () => school.settings.qr;
  const shape = { query: z.object({ key: z.literal('teacher').optional() }), open: true, reads: true };

  school.api('wxq_code_url', shape, ({ query: { key = 'group' }, request: { headers }, response }) => {
    const path = locateFile(folder(), `${key}.png`) ? `/qr/${key}.png` : NONE_YET;
    response.setHeader('Content-Type', 'text/plain; charset=utf-8');
    return `${headers['x-forwarded-proto'] === 'https' ? 'https' : 'http'}://${headers.host}${path}`;
  });

  school.page('/qr/', {}, ({ path, request, response }) => {
    const [, own] = /^\/qr\/((?:teacher|group)\.png)$/.exec(path) ?? [];
    const isSent = own ? sendFile(folder(), own, request, response) : sendFile(DRAWN, path, request, response);
    if (!isSent) response.writeHead(404).end();
  });
}
