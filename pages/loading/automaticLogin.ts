import type { LongConnectionTs } from '@/api/conn';
import { hasAnonymousLogin } from '@/modals/showLogin';
import { getLoginSid, getSid, isLoggedIn, login } from '@/models/user';

/**
 * Whenever the connection comes up before anybody is logged in: logs in with the stored ticket, else as a new anonymous
 * user. `onGiveUp` runs where neither is possible, and the user has to say who they are.
 */
export async function onNetEvent(connection: LongConnectionTs, onGiveUp: () => void): Promise<void> {
  if (!connection.isConnected()) return;
  const loginAs = (ticket: string, onExpired: () => void) =>
    login(undefined, (_reply, flag) => flag === true && onExpired(), ticket);
  // On a second pass the app logs in again by itself; should that ticket have expired, nobody is logged in after all.
  if (isLoggedIn()) return loginAs(getLoginSid(), () => void onNetEvent(connection, onGiveUp));

  const sid = await getSid();
  if (hasAnonymousLogin()) await loginAs(sid, () => void loginAs('', onGiveUp));
  else if (sid) await loginAs(sid, onGiveUp);
  else onGiveUp();
}
