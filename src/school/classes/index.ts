export * from './boards';
export * from './desks';
export * from './records';
export * from './rights';
export * from './texts';
