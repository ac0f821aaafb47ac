import { BLACK } from '@/go';
import { defeats, duiju_result_type, outcomeFor } from '@/protocol';

/** A result names the colour that lost, or after a victory on the board the one that won. */
export const namesLoser = (resultType: number) => [...defeats.timeout, ...defeats.resigned].includes(resultType);

interface Viewed {
  slot: number;
  colour: number;
  slot0IsMe: boolean;
}

/** How a panel is marked. A player sees only the own one marked, a watcher only that of the named colour. */
export function outcomeOf(resultType: number | undefined, { slot, colour, slot0IsMe }: Viewed) {
  if (resultType === undefined) return undefined;
  const outcome = resultType in duiju_result_type ? outcomeFor(resultType, colour === BLACK) : 'peace';
  if (outcome === 'peace') return outcome;
  const isNamed = namesLoser(resultType) === (outcome === 'defeat');
  return (slot0IsMe ? slot === 0 : isNamed) ? outcome : undefined;
}
