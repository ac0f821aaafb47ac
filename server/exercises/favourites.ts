import { z } from 'zod';
import { text } from '../core/calls';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { findCurrent, findProblem } from '../problems';
import { explanationOf } from './explanations';
import { LARGEST_LIST, MOST_LISTED, problemIds } from './problemCalls';

const TABLE = `
  CREATE TABLE IF NOT EXISTS favourites (
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    problem TEXT NOT NULL,
    -- where it was met: a category's number or a lesson's stage as in "12_2", which the app tells apart by their types
    place,
    time INTEGER NOT NULL,
    PRIMARY KEY (uid, problem)
  )`;

interface Row {
  problem: string;
  place: number | string;
  time: number;
}

const change = z.object({
  fav: problemIds.default([]),
  unfav: problemIds.default([]),
  vid: z.union([z.int(), text(20).regex(/^(\d+(_\d+)?)?$/)]).default(''),
});

/** The problems that learners keep, and what the app marks problems with before it shows them. */
export function favourites(school: School) {
  school.migrate('favourites', [TABLE]);

  school.api('favourite', { body: change }, ({ uid, body: { fav, unfav, vid } }) => {
    if (!fav.every(findProblem)) throw refused('没有找到这道题');
    const add = school.db.prepare('INSERT OR IGNORE INTO favourites (uid, problem, place, time) VALUES (?, ?, ?, ?)');
    const remove = school.db.prepare('DELETE FROM favourites WHERE uid = ? AND problem = ?');
    for (const id of fav) add.run(uid, id, vid, school.clock.seconds());
    for (const id of unfav) remove.run(uid, id);
    if (fav.length && rowsOf(uid).length > MOST_LISTED) throw refused(`最多收藏${MOST_LISTED}道题`);
    return { errcode: 0 };
  });

  const rowsOf = (uid: number) =>
    school.db.prepare('SELECT * FROM favourites WHERE uid = ? ORDER BY time DESC, rowid DESC').all(uid) as Row[];

  school.api('myfavorite', { reads: true }, ({ uid }) =>
    rowsOf(uid).flatMap(({ problem, place, time }) => {
      const record = findCurrent(problem);
      return record ? [{ ...record, _vid: place, _add_time: time }] : [];
    }),
  );

  school.api(
    'question/explain_video',
    { body: z.object({ data: problemIds }), largest: LARGEST_LIST },
    ({ uid, body: { data: ids } }) => {
      const kept = new Set(rowsOf(uid).map(({ problem }) => problem));
      return [...ids.map((id) => (explanationOf(id) ? 1 : 0)), ids.map((id) => (kept.has(id) ? 1 : 0))];
    },
  );
}
