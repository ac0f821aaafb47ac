import { expect, test } from 'vitest';
import { finishedSubject } from './finishedSubject';

test.each([
  ['000', '100', undefined],
  ['120', '121', { right: '66.67', isExit: true }],
  ['120', '122', { right: '33.33', isExit: true }],
  ['122', '112', undefined],
  ['112', '111', { right: '100.00', isExit: false }],
  ['111', '111', undefined],
  ['111', '211', undefined],
])('a subject that goes from %s to %s', (before, after, popup) => {
  expect(finishedSubject(before, after)).toEqual(popup);
});
