import type { Accounts } from '../accounts/accounts';
import type { School } from '../core/school';
import { feedback } from './feedback';
import { orders } from './orders';
import { photos } from './photos';
import { qrCodes } from './qrCodes';

/** What goes through the hands of whoever runs the school. Their own side of it is `main.ts`. */
export function officeMail(school: School, accounts: Accounts) {
  orders(school, accounts);
  feedback(school);
  photos(school);
  qrCodes(school);
}
