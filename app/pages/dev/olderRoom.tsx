export { OlderRoom as default } from '../../../pages/dev/olderRoom';
