/**
 * Textbook positions for the kinds that chance seldom lays out. They are judged like all others, and so are the
 * variations made of them. How they are written: see `fromDiagram`; one of 13 columns is a corner of the large board.
 */
import type { ProblemTag } from '@/school';

export const seeds: [ProblemTag, string][] = [
  ['connectAndDie.crane', '....O.... ..X...X.. ..XOwOX.. ..OXXXO.. .........'],
  ['connectAndDie.crane', '....O.... ..X...X.. ..XOwOX.. ...XXX... ......... .........'],
  ['connectAndDie.crane', '...O..... .X...X... .XOwOX... ..XXX....'],
  ['connectAndDie.squeeze', '...X..... ..X.X.... ..w.OX... ..XO..... ...X..... ......... .........'],
  ['connectAndDie.squeeze', 'XX....... .wX...... ..OOOX...'],
  ['connectAndDie.throwIn', '..XXXXO.. .XwOOXO.. .X...O...'],
  ['connectAndDie.throwIn', '.XXXX.... XwOOXO... X...O.O..'],
  ['connectAndDie.throwIn', 'XXXXO.... wOOXO.... ...O.....'],
  ['seki', 'OOOOXXXX..... OXXXOOOX..... ObX.O.XX..... OXX.OXX......'],
  ['snapback.whole', '..XX..... .XwOXX... .X..O.... ..XO..... ......... .........'],
  ['ladder.plain', '..X...... .Xw...... .X....... ......... ......... ......... .........'],
  ['lifeDeath.rooster', '..XXXXX...... .XXOOOXX..... .XwOXOOX..... .XO...OX.....'],
  ['lifeDeath.rooster', 'XXXX......... OOOXX........ wXOOX........ ...OX........'],
  ['seki', 'OOOOOOO...... bXXXXXO...... .OOO..O......'],
  ['seki', 'OOOOXXXX..... XXXXOOOX..... .b.O.O.X..... XXXOOOXX.....'],
  ['race.shared', '.OOOXXXX..... .OXXOOOX..... OOXXOw.X..... O.X.OXXX.....'],
  ['race.plain', 'OOOOOXXXXX... O..XXOO..X... OO.XXOw.XX...'],
  ['race.plain', '.OOOOXXXX.... OOXXXOOOXX... O...Xw...X...'],
  ['race.eye', 'OOOXXXX...... XXXOO.X...... .X.wO.X......'],
];
