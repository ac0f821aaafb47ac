export { LiveList as default } from '../../../pages/live/lobby/LiveList';
