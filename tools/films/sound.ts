import { add, bell, clink, echo, mix, rate, silence, stoneOnWood, type Samples } from '../sound/synth.ts';
import type { Timeline } from './timeline.ts';

/** Stones set down, stones that fall into the lid, and a small bell at the end. */
export function soundOf({ seconds, sounds }: Timeline): Samples {
  let track = silence(seconds);
  sounds.forEach(({ at, kind }, i) => {
    if (kind === 'stone') track = add(track, echo(stoneOnWood(i + 1)), at, 0.3);
    else if (kind === 'taken') track = add(track, clink(i + 1), at, 0.2);
    else track = add(track, mix([0, bell(12, 0.5)], [0.14, bell(16, 0.5)], [0.28, bell(19, 0.6)]), at, 0.12);
  });
  return track.slice(0, Math.ceil(seconds * rate));
}
