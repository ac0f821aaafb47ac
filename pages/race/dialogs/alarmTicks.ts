import { getServerTime } from '@/models/session';
import { playAudioUtil } from '@/platform/sound';
import { schedule, unSchedule } from '@/utils/timers';

const warnings: Record<number, string[] | undefined> = { 20: ['x_duiyi_6.mp3'], 10: ['x_duiyi_7.mp3'] };

/** What is heard with so many seconds left. */
export function alarmSounds(left: number): string[] {
  const tick = left === 0 ? 'x_timeout.mp3' : left < 10 ? `x_${left}.mp3` : 'x_time.mp3';
  return [...(warnings[left] ?? []), tick];
}

/** Counts aloud down to a deadline, each second once and the first at once. Returns what stops it. */
export function tickTo(deadline: number, onTick?: (left: number) => void): () => void {
  let told: number | undefined;
  // Looked at more often than it changes, so that no number is skipped.
  const ticker = schedule(0.25, tick);
  function tick() {
    const left = Math.max(0, deadline - getServerTime());
    if (left === told) return;
    told = left;
    if (left === 0) unSchedule(ticker);
    alarmSounds(left).forEach((sound) => playAudioUtil(sound));
    onTick?.(left);
  }
  tick();
  return () => unSchedule(ticker);
}
