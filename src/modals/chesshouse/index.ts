/** The dialogs of the classes. */
export { showChessHouseRankModal } from './boards/ChessHouseRankModal';
export { showChessHouseCreateClass } from './ChessHouseCreateClass';
export { showChessHouseMenuModal } from './ChessHouseMenuModal';
export { showChessHouseCreateDesk } from './desk/ChessHouseCreateDesk';
export { showRoomInfo } from './desk/DeskInfo';
