/** What the benchmarks in a browser share. */
export * from './measure';
export * from './nextStone';
export * from './quantile';
export * from './school';
