export { ReviewList as default } from '../../../pages/gameRecords/ReviewList';
