/** Who is logged in, and what a login leaves behind: the ticket, the server's clock and the active class. */
import { genMD5 } from '@/cipher';
import { LocalStorage } from '@/platform/storage';
import type { RootState } from '@/store';
import { updateNoPersistUserModelState } from '@/store/features/userModelState';
import eventBus from '@/utils/event';
import { getMsec } from '@/utils/time';
import { dispatch, getState } from './state';

/** When in ms the login reply came; 0 while logged out. */
export const getLoginTime = (state: RootState = getState()): number => state.userNoPersistModelState._local_time;
export const get_logintime = getLoginTime;
/** Screens read it with `useAppSelector`. */
export const isLoggedIn = (state?: RootState): boolean => getLoginTime(state) !== 0;

/** Where the app goes while nobody is logged in, if it isn't there yet. */
export const getWayIn = (state: RootState) => state.userNoPersistModelState.wayIn;

/** Whom this device serves: whoever is logged in, or was last. What it keeps, it keeps for this learner. */
export const getLearnerId = (state: RootState = getState()): number => state.userPersistModelState.learner ?? 0;

const TICKET = 'sid';

/** The stored login ticket, empty without one. A phone's protected store can fail; then there is none. */
export const getSid = (): Promise<string> => LocalStorage.getItem(TICKET, '').catch(() => '');
export const setSid = (sid: string): Promise<void> =>
  LocalStorage.setItem(TICKET, sid || undefined).catch(console.warn);

/** Tells the windows of a browser apart, which share their storage. */
const ownWindow = Math.random();
const LAST_LOGIN = 'lastLogin';

/** Notes that the learner comes in through this window. */
export const noteWindow = (): Promise<void> =>
  LocalStorage.setItem(LAST_LOGIN, [getLearnerId(), ownWindow]).catch(console.warn);

/** Whether the same learner has come in through another window since. */
export async function isInOtherWindow(): Promise<boolean> {
  const [learner, window] = await LocalStorage.getItem<unknown[]>(LAST_LOGIN, []);
  return learner === getLearnerId() && window !== ownWindow;
}

const ONLY_KEYS = 'onlyKeys';
/** So many fit into a phone's protected store, which takes 2 KB. */
const MOST_ONLY_KEYS = 30;

/** Whoever has no key but the ticket: the accounts that were open here, the latest first. */
type OnlyKey = [uid: number, sid: string];
/** What a full device has no room for. */
let unkept: OnlyKey[] | undefined;
const getOnlyKeys = async () => unkept ?? (await LocalStorage.getItem<OnlyKey[]>(ONLY_KEYS, []));

async function changeOnlyKeys(edit: (keys: OnlyKey[]) => OnlyKey[]): Promise<void> {
  // What can't be read now may be there the next time.
  const keys = await getOnlyKeys().catch(console.warn);
  const next = keys && edit(keys).slice(0, MOST_ONLY_KEYS);
  if (!unkept && String(next) === String(keys)) return;
  await LocalStorage.setItem(ONLY_KEYS, next).then(
    () => (unkept = undefined),
    () => (unkept = next!),
  );
}

export const getOnlySids = async (): Promise<string[]> =>
  (await getOnlyKeys().catch((): OnlyKey[] => [])).map(([, sid]) => sid);

/** Notes whether an account that is open here has a key beside its ticket. */
export const noteOnlyKey = (uid: number, sid: string, hasOther: boolean): Promise<void> =>
  changeOnlyKeys((keys) => [...(hasOther ? [] : [[uid, sid] as OnlyKey]), ...keys.filter(([id]) => id !== uid)]);

/**
 * Whoever doesn't say who they are goes on with the own ticket if it is an only key, else with the latest, or as new. Who is
 * open already asks for another account: the one that has waited longest, or the own where there is no other. Gives the ticket.
 */
export async function takeOnlyKey(): Promise<string> {
  // A first tap may end the login while the store still keeps the second one waiting.
  const open = isLoggedIn() && getState().loginAck._sid;
  const [own, sids] = [await getSid(), await getOnlySids()];
  // The latest may play in another window.
  const sid = open ? (sids.at(-1) ?? open) : sids.includes(own) ? own : (sids[0] ?? '');
  // Behind a window's own ticket lies the one that all share, so none is written, too.
  await LocalStorage.setItem(TICKET, sid).catch(console.warn);
  return sid;
}

/** The windows of a browser share their storage: a ticket that another one has put there meanwhile stays. */
export async function forgetSid(own: string): Promise<void> {
  if (!own || (await getSid()) === own) await setSid('');
  await changeOnlyKeys((keys) => keys.filter(([, sid]) => sid !== own));
}

const LEFT = 'leftTickets';
const MOST_LEFT = 100;
const getLeft = () => LocalStorage.getItem<string[]>(LEFT, []).catch((): string[] => []);

/** The other windows of a browser hold copies of the ticket, some while they sleep: none of them shall lead back. */
export async function leaveSid(own: string): Promise<void> {
  await forgetSid(own);
  if (!own) return;
  await LocalStorage.setItem(LEFT, [genMD5(own), ...(await getLeft())].slice(0, MOST_LEFT)).catch(console.warn);
}

export const isLeft = async (sid: string): Promise<boolean> => (await getLeft()).includes(genMD5(sid));

/** In whole seconds. */
export function getServerTime(state: RootState = getState()): number {
  return Math.floor((getMsec() - getLoginTime(state)) / 1000) + state.loginAck._servertime;
}

/** The class that the class screens show, 0 for none. */
export const getActiveClsId = (state: RootState): number => state.userNoPersistModelState.activeClsId ?? 0;

export function setActiveClsId(id?: number): void {
  const activeClsId = id || 0;
  if (activeClsId === getState().userNoPersistModelState.activeClsId) return;
  dispatch(updateNoPersistUserModelState({ activeClsId }));
  void eventBus.emit('cls/change', activeClsId);
}
