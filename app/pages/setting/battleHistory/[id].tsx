export { BattleHistory as default } from '../../../../pages/gameRecords/BattleHistory';
