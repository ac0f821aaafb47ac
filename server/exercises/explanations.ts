import { join } from 'node:path';
import { courses, type ProblemTag, tagsOfLesson, themeOfTag } from '@/school';
import { locateFile, sendFile } from '../core/files';
import type { School } from '../core/school';
import { tagsOfProblem } from '../problems';
import { type FilmName, filmOfLesson } from '../videos/lessonFilms';

/** For each tag the film of the first lesson that teaches it; for a theme, of the first that teaches anything of it. */
const films = new Map(
  courses.toReversed().flatMap(({ id }) => {
    const tags = tagsOfLesson(id).flatMap((tag) => [tag, themeOfTag(tag)]);
    return tags.map((tag): [ProblemTag, FilmName] => [tag, filmOfLesson(id)]);
  }),
);

const FOLDER = join(__dirname, '..', 'videos', 'films');

/** The file in the films' folder that explains a problem, if there is one. */
export function explanationOf(problemId: string): string | undefined {
  const tag = tagsOfProblem(problemId).find((tag) => films.has(tag));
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
