export * from './bracket';
export * from './rules';
export * from './timetable';
