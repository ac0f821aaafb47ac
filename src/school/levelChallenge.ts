import { courses } from './courses';
import { levelChallengeSets } from './levelChallengeSets';

/** One outer level of the challenge. The coins under 5, 10 and 15 are for recording that problem of an inner level. */
export interface OuterLevel {
  /** empty for most levels */
  title: string;
  item: { xtj_id: string }[];
  5: number;
  10: number;
  15: number;
  /** coins for finishing an inner level */
  inner: number;
  /** in place of `inner` for the last one */
  out: number;
}

const titles: Record<number, string> = {
  1: '初出茅庐',
  4: '小试牛刀',
  7: '迎难而上',
  10: '越战越勇',
  13: '一往无前',
  16: '再登高峰',
  19: '所向披靡',
};

export const battleinfo: readonly OuterLevel[] = levelChallengeSets.map((sets, i) => ({
  title: titles[i + 1] ?? '',
  item: sets.map((xtj_id) => ({ xtj_id })),
  5: 1,
  10: 1,
  15: 1,
  inner: 2,
  out: 10,
}));

/** The learner's place: outer and inner level from 1, and the last problem recorded there. Outer level 21: all passed. */
export interface BreakThrough {
  pointOut: number;
  pointInner: number;
  pointTm: number;
}

export const outerTitle = (outer: number) => battleinfo[outer - 1].title || `第${outer}关`;

/** The lesson up to which an outer level goes: the first one asks what the first five teach, the last one all. */
export const lessonOfLevel = (outer: number) =>
  Math.round(5 + ((courses.length - 5) * (outer - 1)) / (battleinfo.length - 1));

/** Outer and inner level of a problem set. */
export function findInnerLevel(xtj_id: string): { outer: number; inner: number } | undefined {
  const outer = levelChallengeSets.findIndex((sets) => sets.includes(xtj_id));
  return outer < 0 ? undefined : { outer: outer + 1, inner: levelChallengeSets[outer].indexOf(xtj_id) + 1 };
}

export function innerLevelState(
  outer: number,
  inner: number,
  { pointOut, pointInner }: BreakThrough,
): 'passed' | 'current' | 'locked' {
  const ahead = outer - pointOut || inner - pointInner;
  return ahead < 0 ? 'passed' : ahead === 0 ? 'current' : 'locked';
}

/** The place after the current inner level has been passed. */
export function nextInnerLevel({ pointOut, pointInner }: BreakThrough): BreakThrough {
  const isLast = pointInner >= battleinfo[pointOut - 1].item.length;
  return { pointOut: isLast ? pointOut + 1 : pointOut, pointInner: isLast ? 1 : pointInner + 1, pointTm: 0 };
}

export const isChallengeFinished = ({ pointOut }: BreakThrough) => pointOut > battleinfo.length;

/** Coins for recording problem `cursor` of `total` in an inner level. */
export function challengeCoins(outer: number, inner: number, cursor: number, total: number): number {
  const level = battleinfo[outer - 1];
  const forProblem = cursor === 5 || cursor === 10 || cursor === 15 ? level[cursor] : 0;
  if (cursor !== total) return forProblem;
  return forProblem + (inner === level.item.length ? level.out : level.inner);
}

/** The markers on the map's landscape in design units, level 1 first. */
export const markerPlaces: readonly { top: number; left: number }[] = [
  { top: 700, left: 240 },
  { top: 570, left: 880 },
  { top: 970, left: 1500 },
  { top: 220, left: 1500 },
  { top: 1250, left: 2200 },
  { top: 270, left: 2800 },
  { top: 1200, left: 3400 },
  { top: 120, left: 4000 },
  { top: 1300, left: 4300 },
  { top: 550, left: 4600 },
  { top: 900, left: 5170 },
  { top: 500, left: 6000 },
  { top: 900, left: 6400 },
  { top: 1300, left: 7000 },
  { top: 120, left: 7250 },
  { top: 1250, left: 7850 },
  { top: 350, left: 8370 },
  { top: 250, left: 8900 },
  { top: 800, left: 8900 },
  { top: 370, left: 9550 },
];
