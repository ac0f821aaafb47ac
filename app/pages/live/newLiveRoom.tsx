export { LiveRoom as default } from '../../../pages/live/LiveRoom';
