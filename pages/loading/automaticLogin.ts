import type { LongConnectionTs } from '@/api/conn';
import { hasAnonymousLogin } from '@/modals/showLogin';
import { getLoginSid, getOnlySids, getSid, isLoggedIn, login } from '@/models/user';

/**
 * Whenever the connection comes up before anybody is logged in: logs in with the stored ticket, else as the latest here
 * who has no other key, else as a new anonymous user. `onGiveUp` runs where none of these is possible, and the user has to
 * say who they are. `expired`: the tickets that were tried. A store that fails may still hold them.
 */
export async function onNetEvent(
  connection: LongConnectionTs,
  onGiveUp: () => void,
  expired: readonly string[] = [],
): Promise<void> {
  if (!connection.isConnected()) return;
  // On a second pass the app logs in again by itself; should that ticket have expired, nobody is logged in after all.
  const stored = isLoggedIn() ? getLoginSid() : await getSid();
  const tickets = [stored, ...(hasAnonymousLogin() ? await getOnlySids() : [])];
  const sid = tickets.find((ticket) => ticket && !expired.includes(ticket)) ?? '';
  if (!sid && !hasAnonymousLogin()) return onGiveUp();
  // Behind the expired ticket may lie the one of another window.
  const onExpired = () => (sid ? void onNetEvent(connection, onGiveUp, [...expired, sid]) : onGiveUp());
  await login(undefined, (_reply, flag) => flag === true && onExpired(), sid);
}
