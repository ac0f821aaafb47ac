export { showReviewSelect } from './ReviewSelect';
export { showVIPReviewSelect } from './VIPReviewSelect';
