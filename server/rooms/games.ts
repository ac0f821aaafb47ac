import { randomBytes, randomInt } from 'node:crypto';
import { defeats, DissolveReq, duiju_result_type, ErrorCode, ErrorNotify, WQRoundBeginNotify } from '@/protocol';
import { aiUid, Colours } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { tellUser } from '../accounts/news';
import { Listeners } from '../core/listeners';
import { Refusal } from '../core/refusal';
import type { School } from '../core/school';
import { StepMap } from '../core/stepMap';
import { clocksAt, courseFrom, isValidGame, newProgress, type Progress, type Terms, turnDeadline } from './gameCourse';
import { endPacket, roomPacket } from './gamePackets';
import type { GameRecords } from './gameRecords';
import { readGameSettings } from './gameSettings';
import type { Rooms } from './rooms';
import { GAME_SERVER } from './serverId';
import { type House, passwordDigest, Table } from './table';
import type { Game, Opening, Outcome } from './types';

/** ms for which the players can still talk after the end */
const AFTERWORD = 10 * 60_000;

/** Without a loser's seat it is a draw. `lead`: Black's, when the game was counted. */
export type Ending = { seat: number; by: keyof typeof defeats; lead?: number } | 'draw';

/** All running games, from the room's opening to the end. Listeners hear of every game, also after a restart. */
export class Games {
  readonly begins = new Listeners<[game: Game]>();
  /** also after an undo */
  readonly moves = new Listeners<[game: Game]>();
  /** The seats are free by then. */
  readonly ends = new Listeners<[game: Game, outcome: Outcome]>();
  /** A room has closed unplayed. */
  readonly cancellations = new Listeners<[game: Game]>();
  readonly house: House;
  private readonly tables: StepMap<string, Table>;

  constructor(
    private readonly school: School,
    private readonly accounts: Accounts,
    private readonly rooms: Rooms,
    private readonly records: GameRecords,
  ) {
    this.house = { school, accounts, rooms, changes: new Listeners() };
    this.tables = new StepMap(school);
    rooms.addServer(GAME_SERVER);
    this.house.changes.add((table, before) => {
      records.keepProgress(table.terms.id, table.course, before);
      if (table.course.record !== before.record) this.moves.tell(table.game);
    });
  }

  /** Opens the room for two players, by their seats; `wanted` speaks of the colours from the first one's side. */
  start(first: number, second: number, wanted: string, opening: Opening = {}): Game {
    const { keys = {}, deadline = 0, beginsAfter = 0, password = '', fee = 0 } = opening;
    const players = [first, second];
    if (players.some((uid) => this.school.seats.has(uid))) throw new Refusal(ErrorCode.error_player_is_gaming);
    const { settings, text: cfg } = readGameSettings(wanted, { isAgainstComputer: players.includes(aiUid), keys });
    if (fee) tellUser(this.school, first, { coin: this.accounts.charge(first, fee) });

    const globalid = randomBytes(12).toString('hex');
    const blackSeat = settings.postype === Colours.drawn ? randomInt(2) : Number(settings.postype !== Colours.black);
    const terms = this.records.open({
      ...{ globalid, players, blackSeat, settings, cfg, keys, deadline, fee },
      password: passwordDigest(globalid, password),
      notBefore: this.school.clock.now() + beginsAfter,
    });
    return this.open(terms, newProgress(terms)).game;
  }

  /** Opens the rooms that were open when the school stopped. */
  reopen(): Table[] {
    return this.records.unfinished().map(({ terms, progress }) => this.open(terms, progress));
  }

  /** Puts the players in, or the one that is named; who is offline or in already is left alone. */
  sendIn({ globalid }: Game, only?: number) {
    const table = this.tables.get(globalid);
    if (!table) return;
    const isOutside = (uid: number) => this.school.sessionOf(uid) && this.rooms.placeOf(uid) !== table;
    for (const uid of table.seated) if ((only ?? uid) === uid && isOutside(uid)) this.rooms.place(uid, table);
  }

  running(): Game[] {
    return this.tables.values().map(({ game }) => game);
  }

  get(globalid: string): Game | undefined {
    return this.tables.get(globalid)?.game;
  }

  playedBy(uid: number): Game | undefined {
    return this.tableOf(uid)?.game;
  }

  tableOf(uid: number): Table | undefined {
    const room = this.rooms.get(this.school.seats.get(uid) ?? '');
    return room instanceof Table ? room : undefined;
  }

  begin(table: Table) {
    const now = this.school.clock.seconds();
    table.change({ began: now, turnSince: now });
    const _extra = JSON.stringify({ deadline: turnDeadline(table.terms, table.course) });
    table.tell(new WQRoundBeginNotify(false, { _mainpos: table.terms.blackSeat, _extra }));
    this.begins.tell(table.game);
  }

  /** Stores the game with its final clocks and frees the seats. */
  finish(table: Table, ending: Ending) {
    const { terms, course } = table;
    table.change({ clocks: clocksAt(terms, course, this.school.clock.seconds()), request: undefined, isOver: true });
    const outcome = outcomeOf(table.game, ending);
    table.tell(endPacket(table, outcome, (ending !== 'draw' && ending.lead) || 0));
    this.records.finish(terms, outcome, roomPacket(table));
    this.tables.delete(terms.globalid);
    this.rooms.shut(table);
    this.school.after(AFTERWORD, () => this.rooms.close(table));
    this.ends.tell(table.game, outcome);
  }

  /** The round never began: nothing counts, and nothing is kept. */
  cancel(table: Table) {
    const { id, globalid, players, fee } = table.terms;
    table.change({ isOver: true });
    table.tell(new ErrorNotify(false, { _reqtype: DissolveReq.packetType, _error: ErrorCode.error_serverid_notexit }));
    if (fee) tellUser(this.school, players[0], { coin: this.accounts.pay(players[0], fee) });
    this.records.forget(id);
    this.tables.delete(globalid);
    this.rooms.close(table);
    this.cancellations.tell(table.game);
  }

  private open(terms: Terms, progress: Progress): Table {
    const table = new Table(this.house, terms, courseFrom(terms, progress, this.school.clock.now()));
    this.tables.set(terms.globalid, table);
    this.rooms.open(table);
    this.house.changes.tell(table, table.course);
    return table;
  }
}

function outcomeOf({ players, blackSeat, settings, stones }: Game, ending: Ending): Outcome {
  const isValid = isValidGame(settings.boardsize, stones);
  if (ending === 'draw') return { type: duiju_result_type.none, isValid };
  const { seat, by } = ending;
  return { type: defeats[by][Number(seat !== blackSeat)], winner: players[1 - seat], loser: players[seat], isValid };
}
