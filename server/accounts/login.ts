import { ErrorCode, ErrorNotify, LoginAck, LoginReq, template_code_type, user_mask } from '@/protocol';
import { signRun } from '@/school';
import { Refusal } from '../core/refusal';
import type { School } from '../core/school';
import type { Session } from '../core/session';
import type { Account, Accounts } from './accounts';
import type { OutsideAccounts } from './outsideAccounts';
import type { PhoneCodes } from './phoneCodes';
import { ownInfo } from './userRecords';

interface LoginParts {
  accounts: Accounts;
  codes: PhoneCodes;
  outside: OutsideAccounts;
  friendsOf(uid: number): number[];
  /** the active class first */
  classesOf(uid: number): number[];
  teenSecondsOf(uid: number): number;
}

export function login(school: School, { accounts, codes, outside, friendsOf, classesOf, teenSecondsOf }: LoginParts) {
  school.on(LoginReq, (request, session) => welcome(identify(request, session), session), { open: true });

  /** Whom a login is for: a ticket counts first, then a phone, then an outside account; who brings nothing is new. */
  function identify(
    { _sid, _username, _accesstoken, _client_info }: LoginReq,
    session: Session,
  ): { account: Account; sid?: string } {
    if (_sid) {
      const account = accounts.get(accounts.ownerOf(_sid));
      if (account) return { account, sid: _sid };
      throw new Refusal(ErrorCode.error_sid_expired);
    }
    if (_username) return { account: byPhone(_username, _client_info, session) };
    if (_accesstoken) return outside.logIn(_accesstoken, session.request);
    school.budget.spend('newAccount', session);
    return { account: accounts.create() };
  }

  function byPhone(phone: string, clientInfo: string, session: Session): Account {
    const [digits, by] = [/^code=([^|]*)/, /\|devid=([^|]*)/].map((field) => field.exec(clientInfo)?.[1] ?? '');
    const code = codes.check(digits, { phone, use: template_code_type.login_verify, by }, session);
    let account = accounts.byPhone(phone);
    if (!account) {
      // The code stays good: the app asks whether to register and sends it again.
      if (!/\|register=1$/.test(clientInfo)) throw new Refusal(ErrorCode.error_user_notexist);
      account = accounts.create({ phone, mask: 1 << user_mask.account_binded });
    }
    code.take();
    return account;
  }

  function welcome({ account, sid }: { account: Account; sid?: string }, session: Session): LoginAck {
    const former = school.admit(session, account.uid);
    if (former) school.sendTo([former], takenOver());
    const now = school.clock.seconds();
    const run = signRun(account.signStart, account.signCount, now);
    return new LoginAck(0, {
      _sid: sid ?? accounts.issueTicket(account.uid),
      _user_info: ownInfo(school, account),
      _servertime: now,
      _class_id: classesOf(account.uid),
      login_start: run.start,
      login_count: run.count,
      friends: friendsOf(account.uid),
      mask: account.mask,
      day_usesec: teenSecondsOf(account.uid),
    });
  }
}

/** For the account's other connection; it may well be the same device. */
const takenOver = () => new ErrorNotify(false, { _reqtype: LoginReq.packetType, _error: ErrorCode.error_repeat_login });
