type Pictures = Readonly<Record<string, number>> | readonly number[];

/** A device holds the app's pictures already. */
export const prefetch = (..._groups: Pictures[]): void => {};

/** A film that loads needs the line more than what is fetched ahead. Returns what ends this. */
export const makeWay = () => () => {};

/** As long as this rises, a line is slow and not dead. */
export const countArrivals = () => 0;
