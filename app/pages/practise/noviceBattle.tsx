export { NoviceBattle as default } from '../../../pages/noviceWar/NoviceBattle';
