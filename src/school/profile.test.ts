import { expect, test } from 'vitest';
import { avatarAt, readLevel } from './profile';

test.each([
  ['5', 5],
  ['25级', 25],
  ['5K', 5],
  ['2 0 k', 20],
  ...['4', '26', '05', '15段', '15KK', ''].map((entry) => [entry, undefined]),
] as [string, number?][])('the entry "%s" is the level %s', (entry, level) => expect(readLevel(entry)).toBe(level));

test.each([
  ['/apk/newimg/free/42.png', { type: 'free', index: 42, coin: 0 }],
  ['https://cdn.example/pictures/apk/newimg/free2/37.png', { type: 'free', index: 79, coin: 0 }],
  ['/apk/img/coin/7.jpg', { type: 'coin', index: 7, coin: 1200 }],
  ['/apk/newimg/coin/8.png', { type: 'coin', index: 8, coin: 200 }],
])('%s is an avatar', (address, avatar) => expect(avatarAt(address)).toMatchObject(avatar));
