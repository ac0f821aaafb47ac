import { expect, test, vi } from 'vitest';
import { getSubjectInfo, userFavorite } from '@/api/users';
import { learner } from '@/models/learner.fixture';
import { loadFavourites, loadWrongAnswers } from './entries';

vi.mock('@/api/users');

test('a problem that the server has left out shifts no time and no place onto another', async () => {
  learner();
  vi.mocked(getSubjectInfo).mockResolvedValue([{ _id: 'b' }, { _id: 'c' }] as never);
  const entries = await loadWrongAnswers([
    { _id: 'gone', _courseType: 'kehou#3_1', _errorTime: 30, index: 9 },
    { _id: 'b', _courseType: 'kehou#3_1', _errorTime: 20, index: 5 },
    { _id: 'c', _courseType: 'mryl#1_0', _errorTime: 10, index: 2 },
  ]);
  expect(entries).toEqual([
    { _id: 'b', _errorTime: 20, index: 5, _vid: '3_1' },
    { _id: 'c', _errorTime: 10, index: 2 },
  ]);
});

test('favourites stand newest first, equal times in the order of the reply', async () => {
  learner();
  const reply = [100, 600, 100].map((_add_time, _id) => ({ _id, _add_time }));
  vi.mocked(userFavorite).mockResolvedValue(reply as never);
  expect((await loadFavourites())?.map(({ _id }) => _id)).toEqual([1, 0, 2]);
});

test.each([
  [() => Promise.reject(new Error('away')), '网络错误!'],
  [() => Promise.resolve({ errcode: 5, errmsg: '请先登录' }), '请先登录'],
])('a list that fails says so', async (reply, text) => {
  const { shown } = learner();
  vi.mocked(userFavorite).mockImplementation(reply as never);
  expect(await loadFavourites()).toBeUndefined();
  expect(shown.join()).toContain(text);
});
