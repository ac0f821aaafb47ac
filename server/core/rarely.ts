import type { Clock } from './clock';

const PAUSE = 3600_000;

/**
 * Prints what strangers can bring about: a line at once, and an hour later again if it has come again by then. So they never
 * bury a phone's code; nor does any line repeat their words, which could pass for one.
 */
export function rarely(clock: Clock, print: (line: string) => void) {
  /** the lines of the last hour, and whether each has come again */
  const printed = new Map<string, boolean>();
  return function say(line: string) {
    if (printed.has(line)) return void printed.set(line, true);
    print(line);
    printed.set(line, false);
    clock.after(PAUSE, () => {
      const cameAgain = printed.get(line);
      printed.delete(line);
      if (cameAgain) say(line);
    });
  };
}
