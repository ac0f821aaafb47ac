import { join } from 'node:path';
import { courses, type ProblemTag, tagsOfLesson, themeOfTag } from '@/school';
import { locateFile, sendFile } from '../core/files';
import type { School } from '../core/school';
import { tagsOfProblem } from '../problems';
import { type FilmName, filmOfLesson } from '../videos/lessonFilms';

/** For each tag a film: first those that explain it better than the films of the lessons that ask for it. */
const films = new Map<ProblemTag, FilmName>([
  ['koRule.threat', 'ko'],
  ['connect.weak', 'connect'],
  ['eyes.kill', 'killing'],
  ['lifeDeath.kill', 'killing'],
  ['endgame.gote', 'sente'],
  ['endgame.reverse', 'sente'],
  ['joseki.starFriends', 'joseki.starFriends'],
]);

// The fewer things a lesson teaches, the surer its film is about them; that of a review shows only one.
for (const { id } of courses.toSorted((a, b) => tagsOfLesson(a.id).length - tagsOfLesson(b.id).length)) {
  for (const tag of tagsOfLesson(id).flatMap((tag) => [tag, themeOfTag(tag)])) {
    if (!films.has(tag)) films.set(tag, filmOfLesson(id));
  }
}

const FOLDER = join(__dirname, '..', 'videos', 'films');

/** The file in the films' folder that explains a problem, if there is one. */
export function explanationOf(problemId: string): string | undefined {
  const tag = tagsOfProblem(problemId).findLast((tag) => films.has(tag));
  const file = tag && `/${films.get(tag)}.mp4`;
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
