/** A live lesson for both ends: one record, and three verbs: apply an operation, read an enter reply, write one. */
export * from './board';
export * from './chat';
export { joinsLoadList, type Outcome } from './effects';
export * from './enterReply';
export * from './lesson';
export * from './marks';
export * from './material';
export * from './operations';
export * from './pen';
export * from './plans';
export type { Move, RecordNode } from './record';
export * from './refusals';
export * from './underWay';
export type { LoadOrder, MoveColor } from './values';
export * from './voiceFrames';
