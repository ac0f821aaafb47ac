import { expect, test } from 'vitest';
import { IBufStream, LiveEnterRoomAck, OBufStream } from '@/protocol';
import { applyOperation, markString, readEnterReply, writeEnterReply } from '.';
import type { Lesson } from '.';
import { ANNA, BEN, loading, operationOf, rightFor, running } from './lesson.fixture';
import type { Order } from './lesson.fixture';

/** The lesson of somebody who comes in now: the reply as bytes, then as JSON into the screen. */
function seenByLateMember(lesson: Lesson): Lesson {
  const stream = new OBufStream();
  writeEnterReply(lesson).serializeToBuf(stream);
  const reply = new LiveEnterRoomAck();
  expect(reply.parseFromBuf(new IBufStream(stream.getArrayBuffer()))).toBe(true);
  return { ...readEnterReply(JSON.parse(JSON.stringify(reply))), loadList: lesson.loadList };
}

function randomOrders(seed: number): () => Order {
  const below = (count: number) => (seed = (seed * 48271) % 2147483647) % count;
  const oneOf = <T>(...choices: T[]) => choices[below(choices.length)];
  // In one corner, so that stones are captured and played on top of each other.
  const point = () => ({ x: below(4), y: below(4) });
  const flag = () => oneOf('0', '1');
  const kinds: (() => Order)[] = [
    ...Array.from({ length: 14 }, () => (): Order => ['move', { ...point(), v: oneOf(1, -1) }]),
    () => ['move', { x: oneOf(-1, 25, 2), y: oneOf(-1, 2), v: oneOf(0, 1, -1) }],
    () => ['scroll', oneOf(-1, -5, 1, 5)],
    () => ['scroll', oneOf(-1, -16777215, 16777215)],
    () => ['shixia_switch', oneOf('1', '1', '0,1', '0,0')],
    () => ['setmovecolor', { is_alternate: oneOf(true, true, false), color: oneOf(1, -1) }],
    () => [oneOf('isvote', 'show_lots', 'show_ruler', 'canvas_switch'), flag()],
    () => ['vote', [below(4), below(30)], ANNA],
    () => [oneOf('mark', 'mark', 'mark_cancel'), markString({ ...point(), label: oneOf('7', '100', 'B', '!') })],
    () => ['canvas_data', `${oneOf('M', 'L')}${below(9000) / 7 - 9} ${below(900)} 1200.5`],
    () => ['xingshi_data', oneOf('', '2#1,0,-1,0.5')],
    () => ['handup', flag(), oneOf(ANNA, BEN)],
    () => oneOf<Order>(rightFor(oneOf(ANNA, BEN), 5), ['rightset'], ['microphone', { is_open: flag() === '1' }]),
    () => oneOf<Order>(['addboardmsg', '气'], ['delboardmsg', below(3)], ['clearmark']),
    () =>
      oneOf<Order>(
        ['reset_qp_size', oneOf(7, 9, 13, 19)],
        ['reset_qp_size', 7],
        loading('(;SZ[9]AB[ah][zz]AW[ai]LB[cc:100][dd:ab]TR[ee];B[bi];W[];B[tt];W[cc];B[cc])'),
      ),
  ];
  return () => oneOf(...kinds)();
}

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
      expect(Object.keys(late.board.marks)).toEqual(Object.keys(lesson.board.marks));
      const operation = operationOf(next(), time);
      const outcome = applyOperation(lesson, operation)!;
      expect(plain(applyOperation(late, operation))).toEqual(plain(outcome));
      captured += outcome.played?.captured ?? 0;
      ({ lesson } = outcome);
    }
    expect(captured).toBeGreaterThan(0);
  },
  30_000,
);
