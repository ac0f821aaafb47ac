/** What the app and the school agree on beside the packets. Types alone: nothing here runs. */
export type * from './calls';
export type * from './records';
