/** What the benchmarks in a browser share. */
export * from './measure';
export * from './school';
