type Pictures = Readonly<Record<string, number>> | readonly number[];

/** A device holds the app's pictures already. */
export const prefetch = (..._groups: Pictures[]): void => {};
