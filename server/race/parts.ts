import { GameSource, type RemoteConfig } from '@/school';
import type { Accounts } from '../accounts/accounts';
import type { School } from '../core/school';
import type { Games } from '../rooms/games';
import type { OwnKeys } from '../rooms/gameSettings';
import type { Game } from '../rooms/types';
import type { RaceRoom } from './raceRoom';
import type { Weeks } from './weeks';

/** What every part of the race works with. */
export interface RaceParts {
  school: School;
  accounts: Accounts;
  games: Games;
  weeks: Weeks;
  room: RaceRoom;
  /** the remote configuration, for the fee and the prizes */
  config: RemoteConfig;
}

export const raceKeys = (stage: number, round?: number): OwnKeys => ({
  src: GameSource.race,
  stage,
  round,
  raceType: 0,
});

export const isRaceGame = ({ keys }: Game, stage: number) => keys.src === GameSource.race && keys.stage === stage;
