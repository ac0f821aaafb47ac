import { expect, onTestFinished, test, vi } from 'vitest';
import { LocalStorage } from '@/platform/storage';
import { LoginAck, UserInfo } from '@/protocol';
import { categoryValue } from '@/school';
import { initLoginAckInfo } from '@/store/features/loginAck';
import eventBus from '@/utils/event';
import { learner } from './learner.fixture';
import { dispatch } from './state';
import { SubjectInfoMgr } from './SubjectInfoMgr';

const [{ id, count }] = categoryValue[1];

async function loaded(uid: number, stored?: string) {
  learner({ user: { _id: uid } });
  await LocalStorage.setItem(`xtdq_${uid}_${id}`, stored);
  const flags = new SubjectInfoMgr();
  flags.categoryValue = { 1: [{ id: 'without a row' }, { id }] };
  await flags.loadSubjectInfos();
  return flags;
}

test.each([
  [undefined, '0'.repeat(count)],
  ['01', '01'.padEnd(count, '0')],
  ['1'.repeat(count + 3), '1'.repeat(count)],
])('stored flags (case %#) are fitted to the subject', async (stored, expected) => {
  expect((await loaded(7, stored)).getSubjectInfo(id)?.join('')).toBe(expected);
});

test('a problem is announced and stored the first time it is solved, and only one of the subject', async () => {
  const flags = await loaded(7);
  const heard = vi.fn();
  onTestFinished(eventBus.on(`tm.${id}.update`, heard));
  expect(await flags.updateSubjectInfo(id, 2)).toBe(true);
  for (const index of [2, -1, count]) expect(await flags.updateSubjectInfo(id, index)).toBeUndefined();
  expect(await flags.updateSubjectInfo('without a row', 0)).toBeUndefined();
  expect(heard).toHaveBeenCalledOnce();
  expect(await LocalStorage.getItem(`xtdq_7_${id}`)).toBe('001'.padEnd(count, '0'));
});

test("one child's flags never reach another who logs in later", async () => {
  const flags = await loaded(7, '11');
  dispatch(initLoginAckInfo(new LoginAck(0, { _user_info: new UserInfo({ _id: 8 }) })));
  await flags.updateSubjectInfo(id, 2);
  expect(await LocalStorage.getItem(`xtdq_8_${id}`)).toBeUndefined();
  expect(await LocalStorage.getItem(`xtdq_7_${id}`)).toBe('11');
});
