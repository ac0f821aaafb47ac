import { expect, test } from 'vitest';
import { applyOperation, refusalOf, relayedValue, seenLesson, sendOwn, takeRelay } from '.';
import type { Operation } from '.';
import { ANNA, operationOf, randomOrders, running, TEACHER } from './lesson.fixture';

test.each([1, 2, 3])('on a line of any slowness the teacher sees the lesson of all the others (seed %i)', (seed) => {
  const next = randomOrders(seed);
  const [toServer, toTeacher]: Operation[][] = [[], []];
  let [lesson, seen] = [running, seenLesson(running)];
  let agreed = 0;

  function serve(operation: Operation) {
    // A few it refuses for reasons of its own.
    if (refusalOf(lesson, operation) !== undefined || operation.time % 13 === 0) return;
    const relayed = { ...operation, value: relayedValue(lesson, operation) };
    toTeacher.push(relayed);
    lesson = applyOperation(lesson, relayed)!.lesson;
  }
  for (let time = 0; time < 1500; time++) {
    const [key, value, uid] = next();
    const operation = operationOf([key, value, key === 'move' && time % 3 === 0 ? ANNA : uid], time);
    if (operation.uid === TEACHER) {
      seen = sendOwn(seen, operation);
      toServer.push(operation);
    } else serve(operation);
    while (toServer.length > time % 11) serve(toServer.shift()!);
    while (toTeacher.length > time % 7) seen = takeRelay(seen, toTeacher.shift()!)!;

    expect(seen.lesson).toEqual(seenLesson(seen.confirmed, seen.underWay).lesson);
    if (toServer.length || toTeacher.length || seen.underWay.length) continue;
    expect([seen.lesson, seen.confirmed]).toEqual([lesson, lesson]);
    agreed++;
  }
  expect(agreed).toBeGreaterThan(10);
});
