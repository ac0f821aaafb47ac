import { join } from 'node:path';
import type { ProblemTheme } from '@/school';
import { locateFile, sendFile } from '../core/files';
import type { School } from '../core/school';
import { nameOf } from '../problems/names';
import type { FilmName } from '../videos/lessonFilms';

/** The film that explains what a theme's problems ask for. */
const filmOfTheme: Record<ProblemTheme, FilmName> = {
  liberties: 'liberties',
  capture1: 'capture',
  capture2: 'hugCapture',
  escape: 'escape',
  doubleAtari: 'doubleAtari',
  ladder: 'ladder',
  net: 'net',
  snapback: 'snapback',
  connect: 'connect',
  cut: 'cut',
  race: 'race',
  eyes: 'twoEyes',
  lifeDeath: 'eyeSpace',
  seki: 'seki',
  ko: 'ko',
  opening: 'corners',
  joseki: 'starJoseki',
  invasion: 'invasion',
  endgame: 'endgame',
};

const FOLDER = join(__dirname, '..', 'videos', 'films');

/** The file in the films' folder that explains a problem, if there is one. */
export function explanationOf(problemId: string): string | undefined {
  const theme = nameOf(problemId)?.theme;
  const file = theme && `/${filmOfTheme[theme]}.mp4`;
  return file && locateFile(FOLDER, file) && file;
}

const ADDRESS = /^\/explain_video\/(?:new_explain_video\/)?([0-9a-f]{24})\.mp4$/;

/** The teacher's explanation of each problem, under its id. The video libraries have folders of their own there. */
export function explanations(school: School) {
  school.page('/explain_video/', {}, ({ path, request, response }) => {
    const file = explanationOf(ADDRESS.exec(path)?.[1] ?? '');
    if (!file || !sendFile(FOLDER, file, request, response)) response.writeHead(404).end();
  });
}
