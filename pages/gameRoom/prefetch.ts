/** A device holds the app's pictures already. */
export const prefetch = (_pictures: readonly number[]): void => {};
