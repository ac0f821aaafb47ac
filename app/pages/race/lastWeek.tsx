export { LastWeek as default } from '../../../pages/race/LastWeek';
