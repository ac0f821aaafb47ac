/** The own user record and the flags that the server keeps of it. */
import { getDeviceRAM } from '@/platform/native';
import { host } from '@/platform/host';
import { setting } from '@/platform/settings';
import { type UserInfo, user_mask } from '@/protocol';
import { configured, costOfAction } from '@/school';
import type { RootState } from '@/store';
import { updateExtraInfo } from '@/store/features/extraInfo';
import { updateLoginAckInfo, updateUserInfo } from '@/store/features/loginAck';
import { updatePersistUserModelState, type UserPersistModelState } from '@/store/features/userModelState';
import { Appcfg } from '@/utils/appcfg';
import eventBus from '@/utils/event';
import { event_profile_change, eventBadge } from './badges';
import { isLoggedIn, noteOnlyKey } from './session';
import { dispatch, getState } from './state';

export const getLoginAck = () => getState().loginAck;
export const getLoginSid = () => getLoginAck()._sid;
export const getUserInfoJson = (state: RootState) => JSON.stringify(state.loginAck);

export const getLoginAckUserInfo = (state: RootState) => state.loginAck._user_info;
export const getUserInfo = () => getLoginAckUserInfo(getState());
export const getUid = () => getUserInfo()._id;
export const selectUserRole = (state: RootState) => getLoginAckUserInfo(state)._role;

/** "qtxyi:" and the phone number, empty when none is bound. */
export const getBindPhone = (state: RootState) => getLoginAckUserInfo(state)._username;
export const getStoreBindPhone = () => getBindPhone(getState());
/** The kind of the outside account that is bound, empty without one. */
export const getOutsideKind = (state: RootState) => getLoginAckUserInfo(state)._location.split('_')[0];

/** A missing value changes nothing; 0 and the empty text are values. */
export function dispatchUserInfo<Field extends keyof UserInfo>(field: Field, value?: UserInfo[Field] | null): void {
  if (value !== undefined && value !== null) dispatch(updateUserInfo({ [field]: value }));
}

export const setExp = (exp?: number) => dispatchUserInfo('_exp', exp);
export const getCoin = (state: RootState): number | undefined => state.loginAck._user_info?._coin;
export const setCoin = (coin?: number) => dispatchUserInfo('_coin', coin);

// -------------------------------------------------------------------------------------------------------------- flags

/** `flag`: a value of `user_mask`. */
export const hasFlag = (mask: number, flag: number): boolean => (mask & (1 << flag)) !== 0;

function setFlag(flag: number, isSet: boolean): void {
  const { mask } = getLoginAck();
  const next = isSet ? mask | (1 << flag) : mask & ~(1 << flag);
  dispatch(updateLoginAckInfo({ mask: next >>> 0 }));
  void eventBus.emit(event_profile_change);
}

export const selectIsTeenMode = (state: RootState) => hasFlag(state.loginAck.mask, user_mask.teenager_mode);
export const isAccountBind = (state: RootState) => hasFlag(state.loginAck.mask, user_mask.account_binded);
export const isAccountBindV1 = () => isAccountBind(getState());
/** Such an account has no key but this device's ticket. */
export const isAnonymous = () => isLoggedIn() && !isAccountBindV1();
export const isUpdatedUserPhoto = (state: RootState) => hasFlag(state.loginAck.mask, user_mask.photo_setted);

/** The flag stands for any key to the account, be it a phone or an outside account. */
function noteKey(change: Partial<Pick<UserInfo, '_username' | '_location'>>): void {
  dispatch(updateUserInfo(change));
  const { _username, _location, _id } = getUserInfo();
  const hasKey = _username !== '' || _location !== '';
  setFlag(user_mask.account_binded, hasKey);
  if (isLoggedIn()) void noteOnlyKey(_id, getLoginSid(), hasKey);
}

/** The outside account's key alone; the phone may still be one. */
export const unbindAccount = () => noteKey({ _location: '' });
export const noteUnboundPhone = () => noteKey({ _username: '' });
export const noteBoundPhone = (_username: string) => noteKey({ _username });

export function updateUserNickName(nickname: string): void {
  dispatchUserInfo('_nickname', nickname);
  setFlag(user_mask.nick_setted, true);
}

/** `custom`: the learner has chosen the picture. */
export function updateUserPhoto(photo: string, custom: boolean): void {
  dispatchUserInfo('_photo', photo);
  setFlag(user_mask.photo_setted, custom);
}

/** `day_usesec`: the seconds used today, as the server counts them. */
export function setTeenMode(isOn: boolean, day_usesec: number): boolean {
  setFlag(user_mask.teenager_mode, isOn);
  dispatch(updateLoginAckInfo({ day_usesec }));
  dispatch(updatePersistUserModelState({ isTeenMode: isOn } as Partial<UserPersistModelState>));
  return isOn;
}

// --------------------------------------------------------------------------------------------------- mail and prices

export const getUnReadEmail = (state: RootState): number => state.extraInfo.unreadEmail;

export function addNewEmail(count: number): void {
  if (!count) return;
  dispatch(updateExtraInfo({ unreadEmail: Math.max(0, getUnReadEmail(getState()) + count) }));
  eventBadge('email.unread.change');
}

/** Coins for the next use of an action of the cost table. */
export const getCostCoinById =
  (id: number) =>
  (state: RootState): number =>
    costOfAction(id, configured(Appcfg, 'task_cost_coin'), state.extraInfo.limits);

// ------------------------------------------------------------------------------------------------- device and rights

/** Plain colours take the place of background pictures on such a device. */
export function isLowRAMDevice(): boolean {
  if (host.os !== 'android') return false;
  const limit = configured(Appcfg, 'limitRAM') * 1024 ** 3;
  return getState().userPersistModelState.lowDeviceSwtich || getDeviceRAM().totalMemory < limit;
}

/** Whether the user may copy the ids of problems. */
export const userCopyTmId = (): boolean => setting('problemIdReaders').split(',').includes(String(getUid()));
