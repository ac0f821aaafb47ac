/*
 * Runs random orders on a lesson and, before each one, rebuilds it from its enter reply. Both
 * copies must be equal and must give equal outcomes for the same operation, so any state the reply
 * loses shows up here.
 */
import { expect, test } from 'vitest';
import { IBufStream, LiveEnterRoomAck, OBufStream } from '@/protocol';
import { applyOperation, readEnterReply, writeEnterReply } from '.';
import type { Lesson } from '.';
import { operationOf, randomOrders, running } from './lesson.fixture';

/** The lesson of somebody who comes in now: the reply as bytes, then as JSON into the screen. */
function seenByLateMember(lesson: Lesson): Lesson {
  const stream = new OBufStream();
  writeEnterReply(lesson).serializeToBuf(stream);
  const reply = new LiveEnterRoomAck();
  expect(reply.parseFromBuf(new IBufStream(stream.getArrayBuffer()))).toBe(true);
  // The reply carries no load list, so it is handed over separately.
  return { ...readEnterReply(JSON.parse(JSON.stringify(reply))), loadList: lesson.loadList };
}

/**
 * Drops class prototypes and undefined fields, which would otherwise count as differences.
 */
const plain = (value: unknown) => JSON.parse(JSON.stringify(value));

test.each([1, 2, 3])(
  'whoever comes late sees the same lesson and takes the next operation alike (seed %i)',
  (seed) => {
    const next = randomOrders(seed);
    let lesson = running;
    let captured = 0;
    for (let time = 0; time < 500; time++) {
      const late = seenByLateMember(lesson);
      expect(plain(late)).toEqual(plain(lesson));
      // `toEqual` ignores the order of keys, so that is compared by itself.
      expect(Object.keys(late.board.marks)).toEqual(Object.keys(lesson.board.marks));
      const operation = operationOf(next(), time);
      const outcome = applyOperation(lesson, operation)!;
      expect(plain(applyOperation(late, operation))).toEqual(plain(outcome));
      captured += outcome.played?.captured ?? 0;
      ({ lesson } = outcome);
    }
    // Guards against a run that never tested a capture.
    expect(captured).toBeGreaterThan(0);
  },
  30_000,
);
