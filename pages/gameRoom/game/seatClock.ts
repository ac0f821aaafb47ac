import { type LiveValue, liveValue } from '@/component/liveValue';
import { decOneSec, type GameClock, runClock, setTimeInfo, startMoment } from '@/go';
import { getServerTime } from '@/models/session';
import { readExtra } from '@/school';
import { schedule, type ScheduleHandle, unSchedule } from '@/utils/timers';

/** A player's clock as it runs on this device. It ends no game: at 0 it stays, and the server decides. */
export class SeatClock {
  /** nothing until the first values have come */
  readonly time: LiveValue<GameClock | undefined> = liveValue<GameClock | undefined>(undefined);
  private _timer?: ScheduleHandle;

  /** `onSecond` hears only of the last second when several are made up for at once. */
  constructor(
    private readonly period: number,
    private readonly onSecond?: (before: GameClock, after: GameClock) => void,
  ) {}

  setTimeInfo(info: string | Partial<GameClock>): void {
    this.time.set(setTimeInfo(readExtra<Partial<GameClock>>(info), this.time.get()));
  }

  /** `deadline`: when the clock runs out, in the server's time. What has passed already is counted down at once. */
  onActive(deadline?: number): void {
    this.onDeactivate();
    const first = this.time.get();
    if (!first) return;
    let countedTo = startMoment(first, this.period, getServerTime(), deadline);
    const catchUp = () => {
      const due = getServerTime() - countedTo;
      if (due < 1) return;
      countedTo += due;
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
