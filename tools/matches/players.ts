import { gnuGoCommand } from '../../server/engine/gnuGo';
import { Gtp } from '../../server/engine/gtp';
import { capturingChild, ownPlayer, type Player } from '../../server/engine/sparring';

/** A player for one game. */
export interface Entrant {
  play: Player;
  /** the processor's time for each move of our own search */
  seconds: number[];
  leave?(): void;
}

/** "25k" to "1k" and "1d" are our ranks, "gnugo0" to "gnugo10" its levels; anything but "child" is a GTP command. */
export function enter(name: string, seed: number, resigns: boolean): Entrant {
  if (/^\d+[kd]$/.test(name)) return timed(ownPlayer(name.endsWith('k') ? parseInt(name) : 0, seed, resigns));
  if (name === 'child') return { play: capturingChild(seed), seconds: [] };
  const gtp = new Gtp(/^gnugo\d+$/.test(name) ? gnuGoCommand(Number(name.slice(5)), seed) : name, 3_600_000);
  return { play: (game) => gtp.move(game), seconds: [], leave: () => gtp.close() };
}

function timed(player: Player): Entrant {
  const seconds: number[] = [];
  const play: Player = (game, board) => {
    const before = process.cpuUsage();
    const move = player(game, board);
    seconds.push(process.cpuUsage(before).user / 1e6);
    return move;
  };
  return { play, seconds };
}
