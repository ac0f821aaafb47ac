/** How far a game has come, as a `desk_detail`: opening, middle game or endgame, by the share of the board that is played. */
export function getDeskDetail(moves: number, boardSize: number): number {
  const share = (moves * 100) / boardSize ** 2;
  if (share < 20) return 0;
  return share <= 80 ? 1 : 2;
}
