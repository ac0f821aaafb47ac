import { randomInt } from 'node:crypto';
import { BindReq, CommonAck, ErrorCode, template_code_type, user_mask, VerifyPhoneReq } from '@/protocol';
import type { Caller } from '../core/budget';
import { rememberWhile } from '../core/remember';
import { Refusal, refused, succeeded } from '../core/refusal';
import type { School } from '../core/school';
import type { Accounts } from './accounts';
import { tellUser } from './news';

const LIFE = 5 * 60_000;
const WRONG_TRIES = 5;
/** So many codes may be asked for within the time that one lives. */
const CODES_AT_ONCE = 5;
/** Five tries for each of many codes would open an account in the end. */
const CODES_A_DAY = 20;
const DAY = 24 * 3600_000;

interface Code {
  digits: string;
  /** by the clock that nobody sets */
  made: number;
  wrongTries: number;
}

/** "qtxyi:" and a mobile number */
const ACCOUNT_NAME = /^qtxyi:(1\d{10})$/;

/** The codes that would go out as text messages; whoever runs the school reads them on the console. */
export class PhoneCodes {
  private readonly codes = new Map<string, Code>();
  /** when each number was sent its codes, by the same clock */
  private readonly sent = new Map<string, number[]>();

  constructor(private readonly school: School) {}

  /** A new code takes the place of the one before. */
  send(phone: string, use: number) {
    const number = ACCOUNT_NAME.exec(phone)?.[1];
    if (!number) throw refused('请输入正确的手机号码');
    const now = this.school.clock.elapsed();
    const times = (this.sent.get(phone) ?? []).filter((time) => now - time < DAY);
    const latest = times.filter((time) => now - time < LIFE);
    if (latest.length >= CODES_AT_ONCE || times.length >= CODES_A_DAY) {
      throw refused('验证码发送太频繁，请稍后再试');
    }
    rememberWhile(this.sent, phone, [...times, now], (past) => now - past.at(-1)! >= DAY);
    const digits = String(randomInt(1_000_000)).padStart(6, '0');
    const code = { digits, made: now, wrongTries: 0 };
    rememberWhile(this.codes, `${use} ${phone}`, code, ({ made }) => now - made >= LIFE);
    this.school.print(`The code for ${number} is ${digits}`);
  }

  /** Refuses a wrong code. A right one stays good until `use` has taken it. */
  check(phone: string, use: number, digits: string, caller: Caller): { take(): void } {
    const key = `${use} ${phone}`;
    const code = this.codes.get(key);
    const isAlive = code && this.school.clock.elapsed() - code.made < LIFE;
    if (!this.school.budget.guess(caller, () => isAlive && code.digits === digits)) {
      if (!isAlive || ++code.wrongTries >= WRONG_TRIES) this.codes.delete(key);
      throw new Refusal(ErrorCode.error_nameorpwd, '验证码错误或已过期');
    }
    return { take: () => this.codes.delete(key) };
  }
}

export function phoneBinding(school: School, accounts: Accounts, codes: PhoneCodes) {
  school.on(
    VerifyPhoneReq,
    ({ phone, usetype }, { uid }) => {
      const isLogin = usetype === template_code_type.login_verify;
      if (!isLogin && !uid) throw new Refusal(ErrorCode.error_no_right);
      codes.send(phone, isLogin ? usetype : template_code_type.phone_bind_verify);
      return new CommonAck(0, { _error: ErrorCode.error_ok, _errmsg: '验证码请向学校索取' });
    },
    { open: true, cost: 'phoneCode' },
  );

  school.on(BindReq, ({ _username: phone, _code }, session) => {
    const { uid } = session;
    const code = codes.check(phone, template_code_type.phone_bind_verify, _code, session);
    const holder = accounts.byPhone(phone);
    if (holder && holder.uid !== uid) throw new Refusal(ErrorCode.error_nameorpwd, '该手机号已绑定其他账号');
    accounts.update(uid, { phone });
    accounts.setFlag(uid, user_mask.account_binded);
    code.take();
    tellUser(school, uid, { updateTaskId: 3 });
    return succeeded();
  });
}
