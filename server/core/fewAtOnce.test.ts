import { expect, test } from 'vitest';
import { fewAtOnce, fewForAll } from './fewAtOnce';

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

test('one user has a single piece at work, and the next user needn’t wait for the rest', async () => {
  const inTurn = fewForAll(2);
  const begun: string[] = [];
  const ends: (() => void)[] = [];
  const add = (uid: number, name: string) =>
    inTurn(uid, () => {
      begun.push(name);
      return new Promise<void>((resolve) => ends.push(resolve));
    });
  const works = [add(1, 'a'), add(1, 'b'), add(1, 'c'), add(2, 'd'), add(3, 'e')];
  await expect.poll(() => begun).toEqual(['a', 'd']);
  ends[0]();
  await works[0];
  await expect.poll(() => begun).toEqual(['a', 'd', 'e']);
  ends[1]();
  await expect.poll(() => begun).toEqual(['a', 'd', 'e', 'b']);
});

test('one caller has fifty pieces waiting at most, and others are heard all the same', async () => {
  const inTurn = fewForAll(1);
  let end!: () => void;
  const work = () => new Promise<void>((resolve) => (end = resolve));
  for (let pieces = 0; pieces < 50; pieces++) void inTurn('stranger', work);
  await expect(inTurn('stranger', work)).rejects.toThrow('频繁');
  const heard = inTurn(7, async () => 'heard');
  end();
  expect(await heard).toBe('heard');
});
