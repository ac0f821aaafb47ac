import { expect, test } from 'vitest';
import { fewAtOnce } from './fewAtOnce';

test('so many run at once, the others in their order, and a failure frees its place', async () => {
  const inTurn = fewAtOnce(2);
  const begun: number[] = [];
  const ends: ((error?: Error) => void)[] = [];
  const works = [0, 1, 2, 3].map((number) =>
    inTurn(() => {
      begun.push(number);
      return new Promise<void>((resolve, reject) => ends.push((error) => (error ? reject(error) : resolve())));
    }),
  );
  expect(begun).toEqual([0, 1]);
  ends[1](new Error('broken'));
  await expect(works[1]).rejects.toThrow('broken');
  expect(begun).toEqual([0, 1, 2]);
  ends[0]();
  await works[0];
  expect(begun).toEqual([0, 1, 2, 3]);
});
