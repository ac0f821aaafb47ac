import { encodeBase64 } from '@/cipher';
import { LiveRoomInfo, LiveUserInfo, UserInfo } from '@/protocol';
import { add_user, applyOperation, markString, newLesson } from '.';
import type { Lesson } from '.';

export const [TEACHER, ANNA, BEN] = [1, 2, 3];

/** A key, its value (anything but a text goes as JSON), and the sender if that isn't the teacher. */
export type Order = [key: string, value?: unknown, uid?: number];

export const operationOf = ([key, value = '', uid = TEACHER]: Order, time = 0) => ({
  key,
  value: typeof value === 'string' ? value : JSON.stringify(value),
  uid,
  time,
});

/** A running lesson with its teacher and two students. */
export const running = [TEACHER, ANNA, BEN].reduce(
  (lesson, _id) => add_user(lesson, new LiveUserInfo({ _user: new UserInfo({ _id }), _is_handup: false })),
  newLesson(new LiveRoomInfo({ _creator: TEACHER, _status: 1 })),
);

export const after = (orders: Order[], from: Lesson = running) =>
  orders.reduce((lesson, order, time) => applyOperation(lesson, operationOf(order, time))!.lesson, from);

/** Moves of alternating colours, black first, each written as its two digits x and y. */
export const moves = (points: string): Order[] =>
  points.split(' ').map(([x, y], at) => ['move', { x: Number(x), y: Number(y), v: at % 2 ? -1 : 1 }]);

export const loading = (sgf: string, more?: object): Order => [
  'addloaditem',
  { type: 'sgf', data: encodeBase64(sgf), title: '例题', immediatelyLoad: true, ...more },
];

export const TRY: Order = ['shixia_switch', '1'];
export const rightFor = (_uid: number, _right: number): Order => ['rightset', { _uid, _right, _param: -1 }];

/** Any operations that a teacher and two students may come to send, sensible or not. */
export function randomOrders(seed: number): () => Order {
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
    () => ['xingshi_data', oneOf('', `7#${Array(49).fill(0.5)}`)],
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
