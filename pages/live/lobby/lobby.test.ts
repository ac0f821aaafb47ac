import { expect, test } from 'vitest';
import { audiences, audienceText } from '@/live';
import { LiveRoomInfo } from '@/protocol';
import { courseOf, courses, kyuOfLevel } from '@/school';
import { countDownText, inOrder } from './lessonList';
import { createVerify, DESC_PLACEHOLDER, type Groups, onClickGroup, TOO_EARLY } from './schedule';

test('own lessons come first, then running ones, then the earliest; local ones not at all', () => {
  const rooms = [
    { _start_time: 2 },
    { _start_time: 1 },
    { _start_time: 3, _status: 1 },
    { _start_time: 4, _creator: 7 },
    { _start_time: 5, _creator: 7, _status: 1 },
    { _start_time: 6, _creator: 7, _serverid: 'live@local#gs' },
  ].map((room) => new LiveRoomInfo(room));
  expect(inOrder(rooms, 7).map(({ _start_time }) => _start_time)).toEqual([5, 4, 3, 1, 2]);
});

test.each([
  [7199, '倒计时1小时'],
  [3600, '倒计时1小时'],
  [3599, '倒计时59分59秒'],
  [309, '倒计时05分09秒'],
  [0, '时间已到'],
])('%d seconds ahead a card reads %s', (left, words) => {
  expect(countDownText(1000 + left, 1000)).toBe(words);
});

test('the groups stand for the levels of four lessons of the catalogue', () => {
  const levels = [50, 100, 140, courses.length].map((id) => kyuOfLevel(courseOf(id).level));
  expect(audiences.map(({ level }) => level)).toEqual(levels);
});

const NONE = { rumen: false, chuji: false, zhonji: false, gaoji: false };
const form = (groups: Groups, more = {}) => ({ ...groups, pwd: '', desc: '征子', ...more });

test.each<[taps: (keyof Groups)[], fromlv: number, tolv: number, words: string]>([
  [['gaoji'], 1, -9, '高级'],
  [['rumen', 'zhonji'], 15, 4, '入门、初级、中级'],
  [['rumen', 'zhonji', 'chuji'], 15, 4, '入门、初级、中级'],
  [['rumen', 'zhonji', 'zhonji'], 15, 7, '入门、初级'],
  [['gaoji', 'rumen'], 15, 1, '入门、初级、中级、高级'],
])('taps on %j ask for the levels %d to %d', (taps, fromlv, tolv, words) => {
  expect(createVerify(form(taps.reduce(onClickGroup, NONE)), 2, 40, 1)).toMatchObject({ fromlv, tolv, duration: 2400 });
  expect(audienceText(fromlv, tolv)).toBe(words);
});

test.each<[change: object, start: number, answer: unknown]>([
  [{ rumen: false, pwd: 'abc', desc: '' }, 1, '请选择适合人群！'],
  [{ pwd: 'abc12', desc: '' }, 1, '请正确设置密码！'],
  [{ desc: '' }, 1, TOO_EARLY],
  [{ desc: DESC_PLACEHOLDER }, 2, '请填写讲课内容！'],
  [{ pwd: 'abc123' }, 2, expect.objectContaining({ duration: 1800, pwd: 'abc123' })],
])('a form with %j', (change, start, answer) => {
  expect(createVerify(form({ ...NONE, rumen: true }, change), start, 40, 1)).toEqual(answer);
});
