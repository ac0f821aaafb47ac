import type { School } from '../core/school';
import type { Accounts } from './accounts';
import { avatarPictures } from './avatars';
import { leaving } from './leaving';
import { login } from './login';
import { OutsideAccounts } from './outsideAccounts';
import { phoneBinding, PhoneCodes } from './phoneCodes';
import { signInPages } from './signInPages';
import { appointTeachers } from './teachers';
import { playedVendors } from './vendors';

/** What other features add to the reply to a login. */
type LoginNews = Pick<Parameters<typeof login>[1], 'friendsOf' | 'classesOf' | 'teenSecondsOf'>;

/** Every way into an account and out of it. */
export function frontDoor(school: School, accounts: Accounts, news: LoginNews): void {
  appointTeachers(school);
  const codes = new PhoneCodes(school);
  const outside = new OutsideAccounts(school, accounts, playedVendors);
  login(school, { accounts, codes, outside, ...news });
  phoneBinding(school, accounts, codes);
  leaving(school, accounts, outside);
  signInPages(school, outside);
  avatarPictures(school);
}
