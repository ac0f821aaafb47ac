export { OnlineList as default } from '../../../pages/lobby/OnlineList';
