import { expect, test } from 'vitest';
import { lessonStanding, type Standing, subjectStanding } from './standing';

test.each<[string, Standing, string, number]>([
  ['a subject', subjectStanding('0120'), 'open right wrong open', 1],
  ['the last right answer, not the last answer', subjectStanding('1122'), 'right right wrong wrong', 1],
  ['a string shorter than the subject', subjectStanding('22'), 'wrong wrong open open', -1],
  ['no string', subjectStanding(), 'open open open open', -1],
  ['a lesson', lessonStanding(4, { tmInfo: [2, 1, 0], lastIndx: 1 }), 'wrong right right right', 1],
  ['a lesson left at 0', lessonStanding(4, { tmInfo: [1, 4, 1, 1], lastIndx: 0 }), 'right wrong right right', 3],
  ['a lesson without a record', lessonStanding(4), 'right right right right', 3],
])('%s', (_, { stateAt, badgeAt }, states, badge) => {
  expect([[0, 1, 2, 3].map(stateAt).join(' '), badgeAt]).toEqual([states, badge]);
});
