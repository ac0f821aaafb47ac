import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { courses } from '@/school';
import { lessonVideoPath, replayVideoPath, shapeVideoPath, techniqueTitles, techniqueVideoPath } from '@/school/videos';
import { openTestSchool } from '../testing';
import { filmsByAddress } from './videos';

test('every lesson, technique, shape and recording plays a film that is there', () => {
  const films = filmsByAddress();
  for (const film of films.values())
    expect(existsSync(join(__dirname, `films/${film.at(-1)}.mp4`)), film[0]).toBe(true);
  for (const { src } of courses) expect(films.has(lessonVideoPath(src)), src).toBe(true);
  expect(films.get('/video/520p/tu_rumen/24_zhengzi.mp4')).toEqual(['teacher/24', 'ladder']);
  expect(techniqueVideoPath(techniqueTitles[0])).toBe('/explain_video/ai/c1678079b5b4546ca65309dd13f4786c.mp4');
});

test('films come in parts, and the lists name what can be played', async () => {
  const open = await openTestSchool();
  const get = (path: string, headers = {}) => fetch(open.url + path.slice(1), { headers });
  try {
    const part = await get(lessonVideoPath(courses[39].src), { Range: 'bytes=4-7' });
    expect([part.status, part.headers.get('content-type'), await part.text()]).toEqual([206, 'video/mp4', 'ftyp']);
    for (const path of ['/video/520p/185_none.mp4', '/explain_video/%E0%A4%A', '/video/520p/..%2Fladder.mp4']) {
      expect((await get(path)).status, path).toBe(404);
    }

    expect((await get('/video/icon/144.png')).headers.get('content-type')).toBe('image/png');

    const shapes = await (await get('/wqhttps/lomra/book/wqszshcx/video')).json();
    expect((await get(shapeVideoPath(shapes.video[0].at(-1)))).status).toBe(200);
    const sections = await (await get('/wqhttps/skill/liveplayback/video')).json();
    expect((await get(replayVideoPath(sections.at(-1).data[0].name))).status).toBe(200);
  } finally {
    await open.stop();
  }
});
