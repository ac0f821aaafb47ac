import { join } from 'node:path';
import { courses } from '@/school';
import {
  introductionPath,
  lessonVideoPath,
  replayVideoPath,
  shapeVideoPath,
  techniqueVideoPath,
} from '@/school/videos';
import type { ApiCall } from '../core/calls';
import type { School } from '../core/school';
import { sendFile } from '../core/files';
import { type FilmName, filmOfLesson } from './lessonFilms';
import { replays, replaySections, shapes, shapeVideos, techniques } from './libraries';

const FILMS = join(__dirname, 'films');
const ICONS = join(__dirname, 'icon');

/** The course video server and the explanation videos of the CDN, and the lists of the video libraries. */
export function videos(school: School) {
  const films = filmsByAddress();
  const play = ({ path, request, response }: ApiCall) => {
    const isSent = films.get(decode(path))?.some((film) => sendFile(FILMS, `/${film}.mp4`, request, response));
    if (!isSent) response.writeHead(404).end();
  };
  for (const folder of ['/video/520p/', '/explain_video/ai/', '/explain_video/liveplayback/', '/explain_video/win/']) {
    school.page(folder, {}, play);
  }

  // The app's icon, which stands beside shared web pages.
  school.page('/video/icon/', {}, ({ path, request, response }) => {
    if (!sendFile(ICONS, path.slice('/video/icon'.length), request, response)) response.writeHead(404).end();
  });

  school.api('skill/liveplayback/video', { open: true, reads: true }, () => replaySections);
  school.api('lomra/book/wqszshcx/video', { open: true, reads: true }, () => shapeVideos);
}

/** A teacher's own, named by the lesson. */
type TeachersFilm = `teacher/${number}`;

/** Every address at which a film is asked for, and what plays there: the first of them that there is. */
export function filmsByAddress(): Map<string, readonly (FilmName | TeachersFilm)[]> {
  const films = new Map<string, readonly (FilmName | TeachersFilm)[]>([[introductionPath, ['introduction']]]);
  for (const { id, src } of courses) {
    films.set(lessonVideoPath(src), [filmOfLesson(id)]);
    films.set(lessonVideoPath(src, true), [`teacher/${id}`, filmOfLesson(id)]);
  }
  for (const [title, film] of techniques) films.set(techniqueVideoPath(title), [film]);
  for (const [name, film] of replays) films.set(replayVideoPath(name), [film]);
  for (const [title, film] of shapes) films.set(shapeVideoPath(title), [film]);
  return films;
}

function decode(path: string): string {
  try {
    return decodeURIComponent(path);
  } catch {
    return '';
  }
}
