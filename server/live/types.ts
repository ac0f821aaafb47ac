import type { Accounts } from '../accounts/accounts';
import type { Classes } from '../classes/classes';
import type { School } from '../core/school';
import type { Rooms } from '../rooms/rooms';
import type { Lessons } from './lessons';

/** What the parts of the live lessons work with. */
export interface Live {
  school: School;
  accounts: Accounts;
  classes: Classes;
  rooms: Rooms;
  lessons: Lessons;
}
