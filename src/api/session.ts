import getStore from '@/store';

const loginAck = () => getStore().getState().loginAck;

/** The login ticket, empty before the first login. */
export const sid = () => loginAck()._sid;
export const ownUser = () => loginAck()._user_info;

/** Tells later whether an answer is still for whoever is logged in; one to a question of nobody's is for everybody. */
export function forThisUser(): () => boolean {
  const { _id } = ownUser();
  return () => !_id || _id === ownUser()._id;
}
