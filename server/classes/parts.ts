import type { Accounts } from '../accounts/accounts';
import type { School } from '../core/school';
import type { Learners } from '../learners/learners';
import type { StudyDays } from '../learners/studyDays';
import type { Games } from '../rooms/games';
import type { Rooms } from '../rooms/rooms';
import type { Boards } from './boards';
import type { Classes } from './classes';
import type { Desks } from './desks';
import type { Notices } from './notices';

/** What the life of a class is made of. */
export interface ClassParts {
  school: School;
  accounts: Accounts;
  learners: Learners;
  studyDays: StudyDays;
  rooms: Rooms;
  games: Games;
  classes: Classes;
  boards: Boards;
  notices: Notices;
  desks: Desks;
}
