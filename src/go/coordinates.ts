/** The boards that the school plays on, and how their columns are named. */

export const BOARD_SIZES: readonly number[] = [7, 9, 13, 19];

/** From the left. There is no I, which would be read as a 1. */
export const COLUMN_LETTERS = 'ABCDEFGHJKLMNOPQRSTUVWXYZ';
