import { join } from 'node:path';
import { courses } from '@/school';
import {
  introductionPath,
  lastTeacherLesson,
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
    const film = films.get(decode(path));
    if (!film || !sendFile(FILMS, `/${film}.mp4`, request, response)) response.writeHead(404).end();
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

/** Every address at which a film is asked for, and the film that plays there. */
export function filmsByAddress(): Map<string, FilmName> {
  const films = new Map<string, FilmName>([[introductionPath, 'introduction']]);
  for (const { id, src } of courses) {
    films.set(lessonVideoPath(src), filmOfLesson(id));
    if (id <= lastTeacherLesson) films.set(lessonVideoPath(src, true), filmOfLesson(id));
  }
  for (const [title, film] of techniques) films.set(techniqueVideoPath(title), film);
  for (const [name, film] of replays) films.set(replayVideoPath(name), film);
  for (const [title, film] of shapes) films.set(shapeVideoPath(title), film);
  return films;
}

function decode(path: string): string {
  try {
    return decodeURIComponent(path);
  } catch {
    return '';
  }
}
