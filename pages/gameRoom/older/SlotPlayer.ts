import { type LiveValue, liveValue } from '@/component/liveValue';
import type { GameClock } from '@/go';
import { getSimpleDuMiao } from '@/models/settings';
import { playAudio } from '@/models/sounds';
import { getState } from '@/models/state';
import type { PlayerInfo } from '@/protocol';
import type { Room } from '../game/room';
import { SeatClock } from '../game/seatClock';
import { openSeat, type Seat } from '../game/seats';
import { mainTimeText, periodText } from '../players/clockTexts';
import { spokenAt } from './countdown';

/** A seat of the older room: the shared seat, with this room's clock texts and its spoken countdown. */
export class SlotPlayer {
  readonly seat: Seat;
  readonly texts: LiveValue<{ timeString: string; countString: string }> = liveValue({
    timeString: '',
    countString: '',
  });
  /** the prompts that have been spoken: each is heard once a visit */
  private readonly counted_flag = new Set<string>();

  constructor(
    private readonly _desk: Room,
    pos: number,
  ) {
    const clock = new SeatClock(_desk.facts.timeVariables.sec, (before, after) => this.onSecond(before, after));
    clock.time.subscribe(() => {
      const time = clock.time.get()!;
      this.texts.set({ timeString: mainTimeText(time), countString: `${time.count}次 ${time.sec} 秒` });
    });
    this.seat = openSeat(_desk, pos, clock);
    if (_desk.facts.isReply) this.seat.isOffline.set(false);
  }

  getUserInfo(): PlayerInfo | undefined {
    return this._desk.state.get().players[this.seat.pos];
  }

  onActive(): void {
    this.seat.clock.onActive();
  }

  onDeactivate(): void {
    this.seat.clock.onDeactivate();
  }

  private get me(): boolean {
    return this.seat.pos === 0 && this._desk.facts.slot0IsMe;
  }

  private onSecond(before: GameClock, after: GameClock): void {
    if (before.free_time === 0) this.texts.set({ ...this.texts.get(), countString: periodText(after) });
    if (!this.me) return;
    const { prompt, sounds } = spokenAt(before, after, this._desk.facts.timeVariables.sec, getSimpleDuMiao(getState()));
    if (prompt && !this.counted_flag.has(prompt)) {
      this.counted_flag.add(prompt);
      playAudio(prompt);
    }
    for (const sound of sounds) playAudio(sound);
  }
}
