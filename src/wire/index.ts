/** What the app and the school agree on beside the packets' bytes. Types alone; the one table is in `gameRequests`. */
export type * from './calls';
export type * from './notices';
export type * from './packets';
export type * from './records';
