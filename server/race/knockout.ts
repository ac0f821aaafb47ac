import { randomInt } from 'node:crypto';
import {
  changePair,
  finalPlaces,
  isWaitingPair,
  nextRound,
  pairOf,
  RACE_FIELD,
  type RacePair,
  raceGameSettings,
  type RaceRound,
  raceRoundTimes,
  RaceStage,
  raceTiming,
  readyEndOf,
} from '@/school';
import { refused } from '../core/refusal';
import { StepMap } from '../core/stepMap';
import type { Rooms } from '../rooms/rooms';
import { isRaceGame, raceKeys, type RaceParts } from './parts';

/** Sunday's rounds. Readiness lies in memory: after a restart nobody is ready. */
export class Knockout {
  private readonly ready: StepMap<number, true>;
  /** when the school opened, in Unix seconds */
  private readonly upSince: number;

  constructor(
    private readonly parts: RaceParts,
    rooms: Rooms,
  ) {
    const { school, games, room } = parts;
    this.ready = new StepMap(school);
    this.upSince = school.clock.seconds();
    room.leavings.add((uid) => this.withdraw(uid));
    rooms.seatings.add((uid) => this.withdraw(uid));
    games.ends.add((game, { winner }) => isRaceGame(game, RaceStage.knockout) && this.decide([winner!]));
    // A room that closes unplayed leaves its pair to the rule for those who aren't ready.
    games.cancellations.add(
      (game) => isRaceGame(game, RaceStage.knockout) && this.change([game.players[0]], () => ({ globalid: '' })),
    );
  }

  isReady(uid: number): boolean {
    return this.ready.has(uid);
  }

  begin() {
    const { weeks, room } = this.parts;
    weeks.seed(weeks.change({ stage: RaceStage.knockout }), RACE_FIELD);
    const round = this.addRound();
    room.tellStage();
    this.announce(round);
  }

  pairNextRound() {
    this.announce(this.addRound());
  }

  readyEnd({ deadline }: RacePair): number {
    return readyEndOf(deadline, { ...raceTiming, readySince: this.upSince });
  }

  /** Whose bracket was loaded learns of a ready time that has begun anew: the plan alone doesn't tell. */
  tellReadyTime(uid: number) {
    const waiting = this.newest()?.data.find(isWaitingPair);
    if (!waiting || this.readyEnd(waiting) === readyEndOf(waiting.deadline, raceTiming)) return;
    this.parts.room.tell('ready_since', { time: this.upSince }, [uid]);
  }

  setReady(uid: number, isReady: boolean) {
    const { school, room } = this.parts;
    const pair = pairOf(this.newest(), uid);
    if (!pair) throw refused('本轮没有你的对局');
    if (!isWaitingPair(pair)) throw refused(pair.winner ? '本轮对局已经结束' : '对局已经开始');
    if (school.seats.has(uid)) throw refused('正在对弈，无法准备！');
    if (school.clock.seconds() >= this.readyEnd(pair)) throw refused('准备时间已过');
    if (!isReady) return this.withdraw(uid);

    school.beginnings.tell(uid);
    if (this.isReady(uid)) return;
    this.ready.set(uid, true);
    room.tell('match_ready', { uid, ready: true });
    if (pair.uid.every((player) => this.isReady(player))) this.play(pair);
  }

  withdraw(uid: number) {
    if (this.ready.delete(uid)) this.parts.room.tell('match_ready', { uid, ready: false });
  }

  /** Decides the pairs that have no game. Those who never had the chance to get ready go by their places. */
  endReadyTime() {
    const waiting = this.newest()!.data.filter(isWaitingPair);
    const winnerOf = ({ uid, deadline }: RacePair) =>
      uid.find((player) => this.isReady(player)) ?? uid[deadline <= this.upSince ? 0 : randomInt(2)];
    this.decide(waiting.map(winnerOf));
    for (const uid of this.ready.keys()) this.ready.delete(uid);
  }

  end() {
    const { weeks, room } = this.parts;
    const { rounds } = weeks.change({ stage: RaceStage.over });
    room.tell('race_over', { result_uids: finalPlaces(rounds) });
    room.tellStage();
  }

  private newest(): RaceRound | undefined {
    return this.parts.weeks.current().rounds.at(-1);
  }

  private addRound(): RaceRound {
    const { weeks } = this.parts;
    const week = weeks.current();
    const field = weeks.field(week).map(({ _id }) => _id);
    const round = nextRound(field, week.rounds, raceRoundTimes(week.monday, week.rounds.length + 1).deadline);
    weeks.change({ rounds: [...week.rounds, round] });
    return round;
  }

  private announce({ round, data }: RaceRound) {
    this.parts.room.tell('round_begin', { round: { round, data: data.map((pair) => ({ ...pair, ready: [] })) } });
  }

  private play({ uid: [first, second], deadline }: RacePair) {
    const { games, room } = this.parts;
    for (const uid of [first, second]) this.ready.delete(uid);
    const keys = raceKeys(RaceStage.knockout, this.newest()!.round);
    const game = games.start(first, second, raceGameSettings, { keys, deadline });
    this.change([first], () => ({ globalid: game.globalid }));
    room.tell('pk_begin', { uid: first, globalid: game.globalid });
    games.sendIn(game);
  }

  private decide(winners: number[]) {
    const { weeks, room } = this.parts;
    const wasFinalOpen = finalPlaces(weeks.current().rounds).length === 0;
    const places = finalPlaces(this.change(winners, (winner) => ({ winner })));
    room.tell('pk_over', { winner: winners });
    if (wasFinalOpen && places.length > 0) room.tell('result_update', { result_uids: places.slice(0, 2) });
  }

  /** Changes the pairs of these players in the newest round; gives all rounds as they are now. */
  private change(players: number[], changesFor: (uid: number) => Partial<RacePair>): RaceRound[] {
    const { weeks } = this.parts;
    const { rounds } = weeks.current();
    const newest = players.reduce((round, uid) => changePair(round, uid, changesFor(uid)), rounds.at(-1)!);
    return weeks.change({ rounds: [...rounds.slice(0, -1), newest] }).rounds;
  }
}
