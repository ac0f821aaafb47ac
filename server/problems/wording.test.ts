import { expect, test } from 'vitest';
import { courses, problemThemes, tagsOfLesson } from '@/school';
import { unexplained } from './explained';
import { choiceEntries, isJudged, modelEntries, searchedEntries } from './pool';
import { problemOf, tagsOfProblem } from './problem';

test('no question uses a word before the lesson that brings it', async () => {
  const asked = new Map<string, Set<string>>();
  for (const theme of problemThemes) {
    for (const entry of (isJudged(theme) ? choiceEntries(theme) : searchedEntries(theme)).keys()) {
      const { _id, _content } = problemOf({ theme, entry, turned: 0, recoloured: false, record: false })!;
      for (const tag of tagsOfProblem(_id)) asked.set(tag, (asked.get(tag) ?? new Set()).add(_content));
    }
    // It takes a while, in which the runner wants to hear of this process.
    await new Promise(setImmediate);
  }
  const early = courses.flatMap(({ id }) => {
    const questions = new Set(tagsOfLesson(id).flatMap((tag) => [...asked.get(tag)!]));
    return [...questions].filter((question) => unexplained(question, id).length).map((question) => `${id} ${question}`);
  });
  expect(early).toEqual([]);
});

test('no words name a side of the board, which is turned', () => {
  const words = problemThemes.flatMap((theme) => [
    ...choiceEntries(theme).map(({ question }) => question),
    ...modelEntries(theme).flatMap(({ title, steps }) => [title, ...steps.map((step) => step.words)]),
  ]);
  expect(words.filter((text) => /[左右]|[上下][面边方]/.test(text))).toEqual([]);
});
