export { StartMatch as default } from '../../../pages/noviceWar/StartMatch';
