/*
 * Turns finished games into scores of classes, pays for places when a period closes, and answers
 * the requests for the boards. A game's end leads to `score`, which credits the active class of
 * each player. `settle` closes the periods that are over, hands each to `pay` and sets itself up
 * for the next midnight. The requests read the boards of the running period.
 */
import { z } from 'zod';
import { ClassRankItem, HTTPClassRankAck } from '@/protocol';
import { type BoardPeriod, clsRankType, coinsOfPlace, GameSource, periodOf, scoresOf } from '@/school';
import { tellUser } from '../accounts/news';
import { remoteConfigOf } from '../config/remoteConfig';
import { whole } from '../core/calls';
import type { Game, Outcome } from '../rooms/types';
import type { Standing } from './boards';
import { playerOf } from './classGames';
import type { ClassParts } from './parts';

const LISTED = 100;
const ofBoard = z.object({ rank_type: z.enum(clsRankType), clsid: whole.default(0) });

/** Quick matches, the novice war and the race; a challenge has none of these keys. */
const isPaired = ({ keys }: Game) => !!keys.pipei || (!!keys.src && keys.src !== GameSource.classDesk);

/** The classes' contest: games score, the boards show it, and a day or a week that ends is paid. */
export function competition({ school, accounts, games, classes, boards }: ClassParts) {
  // Worked out anew on each use, so a score or a request after midnight falls into the new period.
  const present = (type: z.infer<typeof ofBoard>['rank_type']) => periodOf(type, school.clock.seconds());

  function score(game: Game, { isValid, winner }: Outcome) {
    const { activity, points } = scoresOf({ ...game.settings, isValid, isPaired: isPaired(game) });
    const { players } = game;
    // The smaller uid goes first, so 12 against 7 and 7 against 12 both ask for the pair 7, 12,
    // whoever had which seat. A game worth no points does not reach the question.
    const isForPoints = points > 0 && boards.isFirstToday('points', Math.min(...players), Math.max(...players));
    players.forEach((uid, seat) => {
      // Only the active class gains. A player without a class is skipped, while the opponent is
      // still scored.
      const [cid] = classes.idsOf(uid);
      if (!cid) return;
      // Activity is counted for both players, each against the other: for seat 0 the opponent is
      // `players[1]`, for seat 1 `players[0]`.
      if (activity && boards.isFirstToday('activity', uid, players[1 - seat]))
        boards.add(present('today'), cid, uid, activity);
      if (isForPoints && uid === winner) boards.add(present('week'), cid, uid, points);
    });
  }
  games.ends.add(score);

  function pay(at: BoardPeriod) {
    const rewards = remoteConfigOf(school.settings).cls_rank;
    boards.first(at).forEach(({ cid }, place) => {
      // `place` is an index from 0, and the rewards count from 1.
      const coins = coinsOfPlace(rewards, at.board, place + 1);
      // The coins are not shared out: at 50 coins and three scorers, each of the three gets 50.
      if (coins > 0)
        for (const uid of boards.scorersOf(at, cid)) tellUser(school, uid, { coin: accounts.pay(uid, coins) });
    });
  }

  /** At the start too: the server may have been off at midnight. */
  function settle() {
    boards.closePeriods(pay);
    // Hour 24 rolls over to the next local midnight, also across a month's end: 31 May 15:30 gives
    // 1 June 00:00. Each run plans just one more, so the chain hangs on this line.
    school.at(new Date(school.clock.now()).setHours(24, 0, 0, 0), settle);
  }
  settle();

  // The join gives no row if the class or its founder's account is gone; `item` then sends the
  // class id 0 and keeps rank and score.
  const facts = school.db.prepare(`
    SELECT creator AS _creator, nickname AS _nickname, name AS _clsname, photo AS _photo,
      (SELECT COUNT(*) FROM classMembers WHERE cid = @cid) AS _count
    FROM classes JOIN accounts ON uid = creator WHERE cid = @cid`);
  const item = ({ cid, score }: Standing, _rank: number) => {
    const known = facts.get({ cid }) as object | undefined;
    return new ClassRankItem({ ...known, _clsid: known ? cid : 0, _rank, _score: score });
  };

  school.api('cls/rank', { body: ofBoard, reads: true }, ({ body }) => {
    const at = present(body.rank_type);
    const own = boards.standingOf(at, body.clsid);
    return new HTTPClassRankAck(false, { _my_rank: item(own, own.place), _ranks: boards.first(at, LISTED).map(item) });
  });

  school.api('cls/rankscore/detail', { body: ofBoard, reads: true }, ({ body }) => {
    const shares = boards.sharesIn(present(body.rank_type), body.clsid);
    // Later spreads win: the defaults show only where `playerOf` gives no value, and the share
    // overrides both.
    const data = shares.map((share) => ({ nick: '已注销', photo: '', ...playerOf(accounts, share.uid), ...share }));
    return { errcode: 0, data };
  });
}
