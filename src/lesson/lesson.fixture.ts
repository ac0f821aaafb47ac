import { encodeBase64 } from '@/cipher';
import { LiveRoomInfo, LiveUserInfo, UserInfo } from '@/protocol';
import { add_user, applyOperation, newLesson } from '.';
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
