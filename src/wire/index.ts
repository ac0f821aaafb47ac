/** What the app and the school agree on beside the packets' bytes. Types alone: nothing here runs. */
export type * from './calls';
export type * from './notices';
export type * from './packets';
export type * from './records';
