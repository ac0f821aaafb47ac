/** Drawing boards: the frame with its lines, what lies on points, and the layer that takes touches. */
export * from './BoardFrame';
export * from './boardPictures';
export * from './CloseUp';
export { Patch, Picture, Word } from './drawn';
export * from './MarkedPoints';
export * from './pieces';
export * from './placement';
export * from './ProblemThumbnail';
export * from './TouchLayer';
