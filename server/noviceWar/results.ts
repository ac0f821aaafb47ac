import { z } from 'zod';
import { HTTPNoviceWarRankAck, NoviceWarRankItem } from '@/protocol';
import { afterNoviceGame, aiUid, GameSource, noviceRoomOf, noviceRooms, rankPeriods, spanOf } from '@/school';
import type { Accounts } from '../accounts/accounts';
import type { School } from '../core/school';
import type { Learners } from '../learners/learners';
import type { Games } from '../rooms/games';

const TABLE = `
  CREATE TABLE novice_points (
    id INTEGER PRIMARY KEY,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    points INTEGER NOT NULL,
    time INTEGER NOT NULL
  );
  CREATE INDEX novice_points_by_time ON novice_points (time)`;

/** Of equal sums, the one reached earlier stands first. */
const RANKING = `
  SELECT uid, SUM(points) AS score FROM novice_points WHERE time >= ? AND time < ?
  GROUP BY uid ORDER BY score DESC, MAX(id)`;

const MOST_LISTED = 100;

/** What a novice game brings: a step towards the next level, and points for the rank list. */
export function noviceResults(school: School, accounts: Accounts, learners: Learners, games: Games) {
  school.migrate('noviceWar', [TABLE, 'CREATE INDEX novice_points_uid ON novice_points (uid)']);

  games.ends.add(({ keys, settings, players }, { isValid, winner }) => {
    if (keys.src !== GameSource.noviceWar || !isValid) return;
    const roomId = noviceRoomOf(settings.wintype, settings.boardsize);
    for (const uid of players.filter((player) => player !== aiUid && accounts.get(player))) {
      const outcome = winner === undefined ? 'peace' : winner === uid ? 'win' : 'fail';
      learners.change(uid, { novicewar: afterNoviceGame(learners.get(uid).extra.novicewar, roomId, outcome) });
      if (outcome !== 'win') continue;
      school.db
        .prepare('INSERT INTO novice_points (uid, points, time) VALUES (?, ?, ?)')
        .run(uid, noviceRooms[roomId].score, school.clock.seconds());
    }
  });

  school.api('novice/rank', { body: z.object({ type: z.enum(rankPeriods) }), reads: true }, ({ uid, body }) => {
    const span = spanOf(body.type, school.clock.seconds());
    const ranking = school.db.prepare(RANKING).all(...span) as { uid: number; score: number }[];
    const _ranks = ranking.slice(0, MOST_LISTED).map((entry, _rank) => {
      const { nickname, photo } = accounts.get(entry.uid)!;
      return new NoviceWarRankItem({ _id: entry.uid, _nickname: nickname, _photo: photo, _rank, _score: entry.score });
    });
    const _my_rank = ranking.findIndex((entry) => entry.uid === uid);
    return new HTTPNoviceWarRankAck(false, { _my_rank, _my_score: ranking[_my_rank]?.score ?? 0, _ranks });
  });
}
