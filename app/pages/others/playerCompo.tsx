export { PlayerCompo as default } from '../../../pages/gameRoom/older/PlayerCompo';
