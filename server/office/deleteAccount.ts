import { TICKET_HEADER } from '@/protocol';
import { forgetTicket, issueTicket } from '../accounts/tickets';
import type { Database } from '../core/database';
import { oneLine } from '../core/oneLine';
import { type Settings, SetupFault } from '../core/settings';
import { addressesOf } from '../core/start';

/**
 * Deletes an account, and says whose. The open school does it, as when the child's app asks: games, classes and lessons must
 * hear of it there.
 */
export async function deleteAccount(db: Database, { host, port }: Settings, uid: number): Promise<string> {
  const find = db.prepare('SELECT nickname, phone FROM accounts WHERE uid = ?');
  const account = find.get(uid) as { nickname: string; phone: string } | undefined;
  if (!account) throw new SetupFault(`There is no account with the id ${uid}.`);
  const phone = account.phone.split(':').at(-1) || 'no phone number';
  const whom = oneLine(`${account.nickname}, ${uid}, ${phone}`);

  const [address] = addressesOf(host, port);
  const sid = issueTicket(db, uid);
  const call = { method: 'POST', headers: { [TICKET_HEADER]: sid } };
  const answer = await fetch(`${address}wqhttps/user/unreg?by=office`, call)
    .then((response) => response.json())
    .catch(() => undefined);
  if (!find.get(uid)) return `Done: the account is gone, with all that it had: ${whom}.`;
  forgetTicket(db, sid);
  const reason = answer ? `The school refuses: ${answer.errmsg}` : `The school must be open, but isn't at ${address}`;
  throw new SetupFault(`${reason}. Nothing is deleted of ${whom}.`);
}
