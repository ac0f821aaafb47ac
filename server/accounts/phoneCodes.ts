import { randomInt } from 'node:crypto';
import { BindReq, CommonAck, ErrorCode, template_code_type, user_mask, VerifyPhoneReq } from '@/protocol';
import type { Caller } from '../core/budget';
import { rememberWhile } from '../core/remember';
import { Refusal, refused, succeeded } from '../core/refusal';
import type { School } from '../core/school';
import type { Accounts } from './accounts';
import { tellUser } from './news';

const LIFE = 5 * 60_000;
/** ms for which whoever has used a code may use it once more: the answer may have been lost. */
const AFTERLIFE = 60_000;
/** for each who asked for the code, and for all others together */
const WRONG_TRIES = 5;
/** So many codes may be asked for within the time that one lives. */
const CODES_AT_ONCE = 5;
/** Five tries for each of many codes would open an account in the end. */
const CODES_A_DAY = 20;
const DAY = 24 * 3600_000;

/** What a code is for, and the device that logs in or the account that is bound by it; the device may be unknown. */
interface Purpose {
  phone: string;
  use: number;
  by: string | number;
}

interface Code {
  digits: string;
  /** when it was last asked for, by the clock that nobody sets */
  asked: number;
  /** those of each account or connection that asked for it, and of all others */
  wrongTries: Map<number | Caller | 'others', number>;
  used?: { by: Purpose['by']; time: number };
}

/** "qtxyi:" and a mobile number */
const ACCOUNT_NAME = /^qtxyi:(1\d{10})$/;

/** The codes that would go out as text messages; whoever runs the school reads them on the console. */
export class PhoneCodes {
  private readonly codes = new Map<string, Code>();
  /** when each number was sent its codes, by the same clock */
  private readonly sent = new Map<string, number[]>();

  constructor(private readonly school: School) {}

  /** Who asks again gets the same code: nobody else's wish makes the one that has arrived worthless. */
  send(phone: string, use: number, caller: Caller) {
    const number = ACCOUNT_NAME.exec(phone)?.[1];
    if (!number) throw refused('请输入正确的手机号码');
    const now = this.school.clock.elapsed();
    const times = (this.sent.get(phone) ?? []).filter((time) => now - time < DAY);
    const latest = times.filter((time) => now - time < LIFE);
    if (latest.length >= CODES_AT_ONCE || times.length >= CODES_A_DAY) {
      throw refused('验证码发送太频繁，请稍后再试');
    }
    rememberWhile(this.sent, phone, [...times, now], (past) => now - past.at(-1)! >= DAY);

    const key = `${use} ${phone}`;
    const former = this.codes.get(key);
    const code: Code = former && !former.used && now - former.asked < LIFE ? former : newCode();
    code.asked = now;
    code.wrongTries.set(caller.uid || caller, 0);
    rememberWhile(this.codes, key, code, ({ asked }) => now - asked >= LIFE);
    this.school.print(`The code for ${number} is ${code.digits}`);
  }

  /** Refuses a wrong code. A right one stays good until `use` has taken it. */
  check(digits: string, { phone, use, by }: Purpose, caller: Caller): { take(): void } {
    const wrong = () => new Refusal(ErrorCode.error_nameorpwd, '验证码错误或已过期');
    const code = this.codes.get(`${use} ${phone}`);
    const now = this.school.clock.elapsed();
    if (!code || !isGood(code, by, now)) throw wrong();
    const asker = caller.uid || caller;
    const payer = code.wrongTries.has(asker) ? asker : 'others';
    const tries = code.wrongTries.get(payer) ?? 0;
    if (tries < WRONG_TRIES && digits === code.digits) return { take: () => (code.used ??= { by, time: now }) };
    code.wrongTries.set(payer, tries + 1);
    throw wrong();
  }
}

const newCode = (): Code => ({
  digits: String(randomInt(1_000_000)).padStart(6, '0'),
  asked: 0,
  wrongTries: new Map(),
});

const isGood = ({ asked, used }: Code, by: Purpose['by'], now: number) =>
  used ? by !== '' && by === used.by && now - used.time < AFTERLIFE : now - asked < LIFE;

export function phoneBinding(school: School, accounts: Accounts, codes: PhoneCodes) {
  school.on(
    VerifyPhoneReq,
    ({ phone, usetype }, session) => {
      const isLogin = usetype === template_code_type.login_verify;
      if (!isLogin && !session.uid) throw new Refusal(ErrorCode.error_no_right);
      codes.send(phone, isLogin ? usetype : template_code_type.phone_bind_verify, session);
      return new CommonAck(0, { _error: ErrorCode.error_ok, _errmsg: '验证码请向学校索取' });
    },
    { open: true, cost: 'phoneCode' },
  );

  school.on(BindReq, ({ _username: phone, _code }, session) => {
    const { uid } = session;
    const code = codes.check(_code, { phone, use: template_code_type.phone_bind_verify, by: uid }, session);
    const holder = accounts.byPhone(phone);
    if (holder && holder.uid !== uid) {
      throw new Refusal(ErrorCode.error_nameorpwd, '该手机号已绑定其他账号，点“切换账号”可以登录那个账号');
    }
    accounts.update(uid, { phone });
    accounts.setFlag(uid, user_mask.account_binded);
    code.take();
    tellUser(school, uid, { updateTaskId: 3 });
    return succeeded();
  });
}
