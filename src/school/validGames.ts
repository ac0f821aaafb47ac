/** A game counts, and can be replayed, once its stones reach a tenth of the board's points. */
export const isValidGame = (boardSize: number, stones: number) => stones * 10 >= boardSize * boardSize;
