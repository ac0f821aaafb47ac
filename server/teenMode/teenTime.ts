import { user_mask } from '@/protocol';
import { startOfDay, TEEN_MINUTES_A_DAY, teenNight, teenNightText } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { hasFlag } from '../accounts/userRecords';
import { refused } from '../core/refusal';
import type { School } from '../core/school';

/** Whoever asks for nothing for more seconds has left, and did so with the last question: a film or a set of problems takes less. */
const LONGEST_SILENCE = 15 * 60;

/**
 * The time lock of teen mode: it counts the seconds of a day that a child spends here, and keeps it from beginning anything
 * more. That a page is open shows nobody: it may stay so for days.
 */
export class TeenTime {
  /** up to which second each child's time has been counted */
  private readonly counted = new Map<number, number>();

  constructor(
    private readonly school: School,
    private readonly accounts: Accounts,
  ) {
    // A page whose line was lost logs in by itself, so what lies before a login doesn't count.
    for (const logins of [school.arrivals, school.takeovers]) logins.add((uid) => this.countFromNow(uid));
    school.deeds.add((uid) => this.count(uid));
    school.beginnings.add((uid) => this.guard(uid));
  }

  isOn(uid: number): boolean {
    const account = this.accounts.get(uid);
    return !!account && hasFlag(account, user_mask.teenager_mode);
  }

  turn(uid: number, isOn: boolean) {
    this.accounts.setFlag(uid, user_mask.teenager_mode, isOn);
    this.countFromNow(uid);
  }

  secondsToday(uid: number): number {
    const account = this.accounts.get(uid);
    return account?.teenDay === startOfDay(this.school.clock.seconds()) ? account.teenSeconds : 0;
  }

  private guard(uid: number) {
    if (!this.isOn(uid)) return;
    const hour = new Date(this.school.clock.now()).getHours();
    if (hour >= teenNight.from || hour < teenNight.until) throw refused(`青少年模式：${teenNightText}是休息时间`);
    if (this.secondsToday(uid) >= TEEN_MINUTES_A_DAY * 60) {
      throw refused(`青少年模式：今天已经用满${TEEN_MINUTES_A_DAY}分钟，明天再来吧`);
    }
  }

  private countFromNow(uid: number) {
    this.counted.set(uid, this.school.clock.seconds());
  }

  private count(uid: number) {
    const now = this.school.clock.seconds();
    const since = this.counted.get(uid) ?? now;
    if (since >= now || !this.isOn(uid)) return;
    this.countFromNow(uid);
    if (now - since > LONGEST_SILENCE) return;
    const today = startOfDay(now);
    const teenSeconds = this.secondsToday(uid) + now - Math.max(today, since);
    this.accounts.update(uid, { teenSeconds, teenDay: today });
  }
}
