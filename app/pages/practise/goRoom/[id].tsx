export { Id as default } from '../../../../pages/gameRoom/older/Id';
