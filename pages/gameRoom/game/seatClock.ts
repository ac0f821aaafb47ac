import { type LiveValue, liveValue } from '@/component/liveValue';
import { decOneSec, type GameClock, runClock, setTimeInfo, startMoment } from '@/go';
import { getServerTime } from '@/models/session';
import { readExtra } from '@/school';
import { schedule, type ScheduleHandle, unSchedule } from '@/utils/timers';

/** `stands`: seconds for which the clock waits before it runs on. */
type ClockInfo = Partial<GameClock & { stands: number }>;

/** A player's clock as it runs on this device. It ends no game: at 0 it stays, and the server decides. */
export class SeatClock {
  /** nothing until the first values have come */
  readonly time: LiveValue<GameClock | undefined> = liveValue<GameClock | undefined>(undefined);
  private _timer?: ScheduleHandle;
  /** the server's time at which `time` was true */
  private countedTo = 0;

  /** `onSecond` hears only of the last second when several are made up for at once. */
  constructor(
    private readonly period: number,
    private readonly onSecond?: (before: GameClock, after: GameClock) => void,
  ) {}

  setTimeInfo(info: string | ClockInfo): void {
    const { stands = 0, ...clock } = readExtra<ClockInfo>(info);
    this.time.set(setTimeInfo(clock, this.time.get()));
    this.countedTo = getServerTime() + stands;
  }

  /** `deadline`: when the clock runs out, in the server's time. What has passed already is counted down at once. */
  onActive(deadline?: number): void {
    this.onDeactivate();
    const first = this.time.get();
    if (!first) return;
    // Without a deadline it goes on from where it stands.
    this.countedTo = startMoment(first, this.period, Math.max(this.countedTo, getServerTime()), deadline);
    const catchUp = () => {
      const due = getServerTime() - this.countedTo;
      if (due < 1) return;
      this.countedTo += due;
      const before = runClock(this.time.get()!, this.period, due - 1);
      const after = decOneSec(before, this.period);
      this.time.set(after);
      this.onSecond?.(before, after);
    };
    this._timer = schedule(1, catchUp, true);
  }

  onDeactivate(): void {
    unSchedule(this._timer);
  }
}
