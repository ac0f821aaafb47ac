import { expect, test } from 'vitest';
import { courseOf } from '@/school';
import { problemSet } from '../problems';
import type { FilmName } from '../videos/lessonFilms';
import { explanationOf } from './explanations';

test.each<[lesson: number, ...films: FilmName[]]>([
  [15, 'twoEyes', 'killing'],
  [20, 'territory', 'smallGame'],
  [21, 'gateCapture'],
  [43, 'sharedLiberties'],
  [49, 'ko'],
  [62, 'bentFour', 'koFight'],
  [67, 'sharedLiberties', 'race'],
  [80, 'sente'],
  [87, 'cornerVital'],
  [93, 'rooster'],
  [126, 'joseki.starFriends', 'joseki.starEnclosed', 'eyeSpace', 'cornerVital'],
  [147, 'connect', 'crossUnder'],
  [181, 'joseki.starEnclosed'],
])('films about what they ask explain the problems of lesson %i', (lesson, ...films) => {
  const played = problemSet(courseOf(lesson).kehou)!.problems.map(({ _id }) => explanationOf(_id));
  expect(new Set(played)).toEqual(new Set(films.map((film) => `/${film}.mp4`)));
});
