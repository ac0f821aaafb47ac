import { join } from 'node:path';
import { courses, tagsOfLesson, themeOfTag } from '@/school';
import { locateFile, sendFile } from '../core/files';
import type { School } from '../core/school';
import { tagsOfProblem } from '../problems';
import { type FilmName, filmOfLesson } from '../videos/lessonFilms';

/** The film of the first lesson that teaches a problem's own kind, or else anything of its theme. */
function filmOfProblem(problemId: string): FilmName | undefined {
  for (const tag of tagsOfProblem(problemId)) {
    const lesson = courses.find(({ id }) =>
      tagsOfLesson(id).some((taught) => taught === tag || themeOfTag(taught) === tag),
    );
    if (lesson) return filmOfLesson(lesson.id);
  }
  return undefined;
}

const FOLDER = join(__dirname, '..', 'videos', 'films');

/** The file in the films' folder that explains a problem, if there is one. */
export function explanationOf(problemId: string): string | undefined {
  const film = filmOfProblem(problemId);
  const file = film && `/${film}.mp4`;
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
