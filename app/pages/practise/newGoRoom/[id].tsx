export { GoRoomWidthId as default } from '../../../../pages/gameRoom/NewGoRoom';
