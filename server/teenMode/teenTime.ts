import { user_mask } from '@/protocol';
import { startOfDay, TEEN_MINUTES_A_DAY, teenNight, teenNightText } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { hasFlag } from '../accounts/userRecords';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { StepMap } from '../core/stepMap';

/** So much of a child's time is lost at most when the school stops. */
const STORE_EVERY_MS = 60_000;

/** The time lock of teen mode: it counts the day's logged-in seconds, and keeps a child from beginning anything more. */
export class TeenTime {
  /** the children who are being counted, with the second up to which their time has been stored */
  private readonly counted: StepMap<number, { since: number; cancel(): void }>;

  constructor(
    private readonly school: School,
    private readonly accounts: Accounts,
  ) {
    this.counted = new StepMap(school);
    school.arrivals.add((uid) => this.store(uid));
    school.onDeparture((uid) => this.store(uid));
    school.beginnings.add((uid) => this.guard(uid));
  }

  isOn(uid: number): boolean {
    const account = this.accounts.get(uid);
    return !!account && hasFlag(account, user_mask.teenager_mode);
  }

  turn(uid: number, isOn: boolean) {
    this.accounts.setFlag(uid, user_mask.teenager_mode, isOn);
    this.store(uid);
  }

  secondsToday(uid: number): number {
    const now = this.school.clock.seconds();
    const today = startOfDay(now);
    const account = this.accounts.get(uid);
    const stored = account?.teenDay === today ? account.teenSeconds : 0;
    return stored + now - Math.max(today, this.counted.get(uid)?.since ?? now);
  }

  private guard(uid: number) {
    if (!this.isOn(uid)) return;
    const hour = new Date(this.school.clock.now()).getHours();
    if (hour >= teenNight.from || hour < teenNight.until) throw refused(`青少年模式：${teenNightText}是休息时间`);
    if (this.secondsToday(uid) >= TEEN_MINUTES_A_DAY * 60) {
      throw refused(`青少年模式：今天已经用满${TEEN_MINUTES_A_DAY}分钟，明天再来吧`);
    }
  }

  /** Stores what has run up, and counts on for as long as the child is here with the mode on. */
  private store(uid: number) {
    const since = this.school.clock.seconds();
    const running = this.counted.get(uid);
    if (running) {
      this.accounts.update(uid, { teenSeconds: this.secondsToday(uid), teenDay: startOfDay(since) });
      running.cancel();
      this.counted.delete(uid);
    }
    if (this.school.sessionOf(uid) && this.isOn(uid)) {
      this.counted.set(uid, { since, cancel: this.school.after(STORE_EVERY_MS, () => this.store(uid)) });
    }
  }
}
