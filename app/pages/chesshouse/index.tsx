export { ChessHouse as default } from '../../../pages/chesshouse/ChessHouse';
