/** How a rank plays. A slow machine makes the computer slower, not weaker; only a queue makes the best a little weaker. */
export interface Strength {
  playouts: number;
  /** the share of moves at which it doesn't see ataris and cuts */
  overlooks: number;
}

/**
 * By level number: 25 is 25级, 0 is 1段, and the ranks not named lie between. Playouts are for 9, 13 and 19 lines: on
 * the large boards they are what fits into 0.3 s at 9级, and into 3 s at its best.
 */
const RANKS = [
  { level: 25, playouts: [4, 4, 4], overlooks: 0.95 },
  { level: 20, playouts: [24, 24, 24], overlooks: 0.45 },
  { level: 15, playouts: [110, 140, 140], overlooks: 0 },
  { level: 9, playouts: [700, 900, 520], overlooks: 0 },
  { level: 3, playouts: [4500, 4500, 3000], overlooks: 0 },
  { level: 0, playouts: [26_000, 16_000, 10_000], overlooks: 0 },
];

/** Each second that a move has waited for its turn costs a rank, down to this one, which thinks a third as long as the best. */
const BRIEFEST = 3;

/** `waited` is in ms. */
export function strengthOf(level: number, size: number, waited = 0): Strength {
  const within = Math.min(Math.max(level, Math.min(waited / 1000, BRIEFEST)), 25);
  const next = RANKS.findIndex((rank, i) => i > 0 && rank.level <= within);
  const [weaker, stronger] = [RANKS[next - 1], RANKS[next]];
  const way = (weaker.level - within) / (weaker.level - stronger.level);
  const column = size > 13 ? 2 : size > 9 ? 1 : 0;
  return {
    playouts: Math.round(weaker.playouts[column] ** (1 - way) * stronger.playouts[column] ** way),
    overlooks: weaker.overlooks + (stronger.overlooks - weaker.overlooks) * way,
  };
}
