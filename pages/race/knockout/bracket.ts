/** The knockout as the app holds it: one record that loads and notifies change. What stays the same stays the very same. */
import type { RaceStage1Ack, TinyUserInfo } from '@/protocol';
import { changePair, pairOf, type RacePair, type RaceRound, type RaceTiming, raceTiming } from '@/school';
import type { RaceNotices } from '@/wire';

export interface Bracket {
  /** the newest first */
  rounds: RaceRound[];
  /** the final places, as far as they are known */
  results: number[];
  users: Record<number, TinyUserInfo | undefined>;
  timing: RaceTiming;
}

export const emptyBracket: Bracket = { rounds: [], results: [], users: {}, timing: raceTiming };

/** The learners of earlier loads stay known. */
export function loadBracket({ users, timing: { readySince } }: Bracket, reply: RaceStage1Ack): Bracket {
  const { round_limit_time, round_rest_time, roundgen_before_time, ready_after_time, max_round } = reply;
  return {
    rounds: [...reply._rounds].sort((a, b) => b.round - a.round),
    results: reply._result_uids,
    users: { ...users, ...Object.fromEntries(reply._users.map((user) => [user._id, user])) },
    timing: { round_limit_time, round_rest_time, roundgen_before_time, ready_after_time, max_round, readySince },
  };
}

const minuteKeys = ['round_limit_time', 'round_rest_time', 'roundgen_before_time', 'ready_after_time'] as const;

/** An earlier week may lack its timings; `raceTime`, of the configuration, then lists them. */
export function pastBracket(reply: RaceStage1Ack, raceTime: unknown): Bracket {
  const given: number[] = Array.isArray(raceTime) ? raceTime : [];
  const timing = { ...raceTiming, max_round: reply.max_round || reply._rounds.length };
  minuteKeys.forEach((key, place) => (timing[key] = reply[key] || (given[place] ?? raceTiming[key])));
  return { ...loadBracket(emptyBracket, reply), timing };
}

interface Handler<Notice> {
  /** the learners whom the notify names */
  names(notice: Notice): number[];
  apply(bracket: Bracket, notice: Notice): Bracket;
}

const newPlaces: Handler<RaceNotices['race_over']> = {
  names: ({ result_uids }) => result_uids,
  apply: (bracket, { result_uids }) => ({ ...bracket, results: result_uids }),
};

export const bracketHandlers: { [Type in keyof RaceNotices]?: Handler<RaceNotices[Type]> } = {
  match_ready: {
    names: ({ uid }) => [uid],
    apply(bracket, { uid, ready }) {
      const others = (getVsRounding(bracket, uid)?.ready ?? []).filter((other) => other !== uid);
      return changeNewest(bracket, uid, { ready: ready ? [...others, uid] : others });
    },
  },
  round_begin: {
    names: ({ round }) => round.data.flatMap(({ uid }) => uid),
    apply(bracket, { round }) {
      const rounds = bracket.rounds.map((held) => (held.round === round.round ? round : held));
      return { ...bracket, rounds: rounds.includes(round) ? rounds : [round, ...rounds] };
    },
  },
  pk_begin: {
    names: ({ uid }) => [uid],
    apply: (bracket, { uid, globalid }) => changeNewest(bracket, uid, { globalid }),
  },
  pk_over: {
    names: ({ winner }) => winner,
    apply: (bracket, notice) => notice.winner.reduce((held, winner) => changeNewest(held, winner, { winner }), bracket),
  },
  ready_since: {
    names: () => [],
    apply: (bracket, { time }) => ({ ...bracket, timing: { ...bracket.timing, readySince: time } }),
  },
  result_update: newPlaces,
  race_over: newPlaces,
};

/** A learner's pair in the newest round. */
export const getVsRounding = ({ rounds }: Bracket, uid: number) => pairOf(rounds[0], uid);

function changeNewest(bracket: Bracket, uid: number, changes: Partial<RacePair>): Bracket {
  const [newest, ...earlier] = bracket.rounds;
  return pairOf(newest, uid) ? { ...bracket, rounds: [changePair(newest, uid, changes), ...earlier] } : bracket;
}

/** The pairs as a learner sees them: the own one first, but in the final round their order tells the places. */
export function modifyRoundUser(round: RaceRound, { max_round }: RaceTiming, uid: number): RacePair[] {
  const own = round.round === max_round ? undefined : pairOf(round, uid);
  return own ? [own, ...round.data.filter((pair) => pair !== own)] : round.data;
}
