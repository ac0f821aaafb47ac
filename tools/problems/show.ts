/** Prints the practice of lessons as diagrams with their wording and answers: npx tsx tools/problems/show.ts <lesson ...> */
import { courseOf, tagsOfLesson } from '@/school';
import { problemSet } from '../../server/problems';
import { filmOfLesson } from '../../server/videos/lessonFilms';
import { diagramOf } from './diagrams';

const ABREAST = 5;

for (const lesson of process.argv.slice(2).map(Number)) {
  const { title, problems } = problemSet(courseOf(lesson).kehou)!;
  console.log(`\n${lesson}. ${title}   film ${filmOfLesson(lesson)}, asks ${tagsOfLesson(lesson).join(' ')}`);
  for (let first = 0; first < problems.length; first += ABREAST) {
    const diagrams = problems.slice(first, first + ABREAST).map(diagramOf);
    const height = Math.max(...diagrams.map(({ length }) => length));
    const width = Math.max(...diagrams.map((rows) => rows.at(-1)!.length).filter((length) => length < 24)) + 2;
    for (let row = 1; row < height; row += 1)
      console.log(
        diagrams
          .map((rows) => (rows[row] ?? '').padEnd(width))
          .join('')
          .trimEnd(),
      );
    diagrams.forEach(([words], i) => console.log(`(${first + i + 1}) ${words}`));
  }
}
