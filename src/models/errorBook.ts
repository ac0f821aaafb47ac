/** The latest problems that were answered wrong, kept on the device for each user. */
import { LocalStorage } from '@/platform/storage';
import type { ErrorRecord } from '@/store/features/exerciseInfo';
import { ERROR_BOOK_NUM } from '@/utils/constants';
import { getLearnerId } from './session';

export type { ErrorRecord };

const ownKey = () => `error_xt${getLearnerId()}`;

/** Newest first. */
export const getErrorXts = () => LocalStorage.getItem<ErrorRecord[]>(ownKey(), []);

async function rewrite(change: (stored: ErrorRecord[]) => ErrorRecord[]): Promise<void> {
  const key = ownKey();
  await LocalStorage.setItem(key, change(await getErrorXts()));
}

export const addErrorXts = (record: ErrorRecord) =>
  rewrite((stored) => [record, ...stored.filter(({ _id }) => _id !== record._id)].slice(0, ERROR_BOOK_NUM));

export const deleteErrorXts = (ids: string[]) => rewrite((stored) => stored.filter(({ _id }) => !ids.includes(_id)));
