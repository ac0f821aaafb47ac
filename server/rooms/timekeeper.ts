import type { School } from '../core/school';
import { StepMap } from '../core/stepMap';
import { type Due, nextDue } from './gameCourse';
import type { Games } from './games';
import { dropRequest } from './requests';
import type { Table } from './table';

/** Each game has one timer, set anew at each change for whatever is due next. */
export function timekeeper(school: School, games: Games) {
  const timers = new StepMap<Table, () => void>(school);

  games.house.changes.add((table) => {
    timers.get(table)?.();
    timers.delete(table);
    const due = nextDue(table.terms, table.course);
    if (!due) return;
    const wait = due.at - school.clock.now();
    // The begin follows the room's packet at once.
    if (due.event === 'begin' && wait <= 0) return games.begin(table);
    const timer = school.after(Math.max(wait, 0), () => bringAbout(table, due));
    timers.set(table, timer);
  });

  function bringAbout(table: Table, due: Due) {
    switch (due.event) {
      case 'begin':
        return games.begin(table);
      case 'close':
        return games.cancel(table);
      case 'lapse':
        return dropRequest(table);
      case 'timeout':
        return games.finish(table, { seat: due.seat, by: 'timeout' });
    }
  }
}
