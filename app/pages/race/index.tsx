export { RaceHobby as default } from '../../../pages/race/RaceHobby';
