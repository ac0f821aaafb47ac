import type { WebSocket } from 'ws';
import { CommonAck, type DataObject, ErrorCode, ErrorNotify } from '@/protocol';
import type { Answers, CallName, PacketAnswer } from '@/wire';
import { Budget, type Cost } from './budget';
import type { ApiHandler, ApiResult, ApiShape, KeptResult, Route, Understood } from './calls';
import { type Clock, createClock } from './clock';
import { isCopy, renewMark, skipNumbers } from './copies';
import { type Database, openAlone } from './database';
import { Faults } from './faults';
import { Listeners } from './listeners';
import { syncLog } from './syncLog';
import { type Migration, Migrations } from './migrations';
import { rarely } from './rarely';
import { Refusal } from './refusal';
import { bytesOf, type Session } from './session';
import type { Settings } from './settings';
import { Steps } from './steps';
import { type Once, Wishes } from './wishes';

type PacketClass<T extends DataObject> = abstract new (...args: never[]) => T;
type AnswerTo<T extends DataObject> = PacketAnswer<ReturnType<T['__name__']>>;
/** The answer; of a list, the first packet answers and the others follow as pushes. */
type Reply<Answer extends DataObject = DataObject> = Answer | [answer: Answer, ...pushes: DataObject[]] | void;
type PacketHandler<T extends DataObject, Result = Reply<AnswerTo<T>>> = (request: T, session: Session) => Result;

interface PacketTerms<Kind = Once | undefined> extends Pick<ApiShape<any, any, any, Kind>, 'open' | 'reads' | 'once'> {
  /** its price, where it has one of its own */
  cost?: Cost;
}

export interface Received {
  kind: string;
  uid: number;
  /** the packet, or the body of an HTTP call */
  content: unknown;
}

/** Callers choose the names of their HTTP calls, so not every one is counted. */
const MOST_UNANSWERED = 1000;
/** ms before a failed timer tries again; each failure doubles them. */
const FIRST_PAUSE = 5000;
const LONGEST_PAUSE = 3600_000;

/** Everything that the features share: who is connected, the data, the time, and what answers which request. */
export class School {
  readonly clock: Clock;
  readonly db: Database;
  readonly budget: Budget;
  /** The same as `print` for what strangers can bring about: whole sentences of ours, each at most once an hour. */
  readonly printRarely: (line: string) => void;
  readonly faults = new Faults();
  readonly wishes = new Wishes(this);
  readonly sessions = new Set<Session>();
  /** who sits in which game room, by the room's server id */
  readonly seats = new Map<number, string>();
  /** kinds of packets and calls that came without anybody to answer them; browser tests expect none */
  readonly unanswered = new Map<string, number>();
  readonly received: Received[] = [];
  readonly apis = new Map<string, Route>();
  readonly pages = new Map<string, Route>();
  /** who takes the sockets that are opened at a path; all other paths lead to the packets */
  readonly sockets = new Map<string, (socket: WebSocket) => void>();
  /** A user asks for more than to be shown something. A page that nobody uses does so only when it logs in again. */
  readonly deeds = new Listeners<[uid: number]>();
  /** A user is about to begin something: problems, a game, a wait for one. A listener may refuse that. */
  readonly beginnings = new Listeners<[uid: number]>();
  /** An account has got a connection; one that takes the place of another is no arrival. */
  readonly arrivals = new Listeners<[uid: number]>();
  /** An account has logged in anew while it still had a connection. */
  readonly takeovers = new Listeners<[uid: number]>();
  private readonly departures: ((uid: number) => void)[] = [];
  private readonly packets = new Map<string, PacketTerms & { handler: PacketHandler<any> }>();
  private readonly admitted = new Map<number, Session>();
  private readonly steps: Steps;
  private readonly migrations: Migrations;
  private readonly stopSyncing: () => void;

  constructor(readonly settings: Settings) {
    this.clock = createClock(settings.startTime);
    this.budget = new Budget(this.clock, (line) => this.print(line));
    this.printRarely = rarely(this.clock, (line) => this.print(line));
    this.db = openAlone(settings.data);
    this.steps = new Steps(this.db);
    this.migrations = new Migrations(this.db, (line) => this.print(line));
    this.stopSyncing = syncLog(this.db, this.printRarely);
  }

  /** Sets the features up in one step, so that a file is brought up to date whole or left as it was. */
  furnish<T>(features: () => T): T {
    const wasPutBack = isCopy(this.db);
    return this.atOnce(() => {
      this.wishes.migrate();
      const keepers = features();
      this.migrations.checkAllKnown();
      if (wasPutBack) skipNumbers(this.db);
      this.afterCommit(renewMark(this.db));
      return keepers;
    });
  }

  /** Takes the file through those steps of a feature's that it has not been through. New steps go to the end. */
  migrate(feature: string, steps: readonly Migration[]) {
    this.migrations.run(feature, steps);
  }

  /** Answers a packet. Without `open` it needs a login. What the handler returns goes back under the request's id. */
  on<T extends DataObject, Kind extends Once | undefined = undefined>(
    packet: PacketClass<T>,
    handler: PacketHandler<T, Kind extends Once ? AnswerTo<T> : Reply<AnswerTo<T>>>,
    terms: PacketTerms<Kind> = {},
  ) {
    this.packets.set(packet.name, { ...terms, handler });
  }

  /** Answers a packet that only asks: the handler changes nothing in the data, and so never waits for those who do. */
  onQuery<T extends DataObject>(packet: PacketClass<T>, handler: PacketHandler<T>) {
    this.on(packet, handler, { reads: true });
  }

  answers(packet: DataObject): boolean {
    return this.packets.has(packet.__name__());
  }

  /** Answers an HTTP call by its api name. */
  api<Name extends CallName, Asked, Body = undefined, Query = undefined, Kind extends Once | undefined = undefined>(
    name: Name & Understood<Name, Asked>,
    shape: ApiShape<Body, Query, Asked, Kind>,
    handler: ApiHandler<Body, Query, Kind extends Once ? KeptResult<Answers<Name>> : ApiResult<Answers<Name>>>,
  ) {
    this.apis.set(name, { ...shape, handler });
  }

  /**
   * Serves an address outside the api to anybody, by its path or, ending in "/", by its beginning; of several that fit the
   * longest answers. A page changes nothing in the data.
   */
  page<Body = undefined, Query = undefined>(
    path: string,
    shape: ApiShape<Body, Query>,
    handler: ApiHandler<Body, Query>,
  ) {
    this.pages.set(path, { reads: true, ...shape, handler });
  }

  /** Runs, as a step of its own, when an account's connection is gone and no other has taken its place. */
  onDeparture(step: (uid: number) => void) {
    this.departures.push(step);
  }

  /** A connection acts for an account from now on, with 0 for none. Gives the account's former one, which loses that right. */
  admit(session: Session, uid: number): Session | undefined {
    if (session.uid === uid) return undefined;
    const [before, former] = [session.uid, this.sessionOf(uid)];
    if (former) this.assign(former, 0);
    this.assign(session, uid);
    if (before) this.afterCommit(() => this.noticeDeparture(before));
    if (uid) (former ? this.takeovers : this.arrivals).tell(uid);
    return former;
  }

  sessionOf(uid: number): Session | undefined {
    return this.admitted.get(uid);
  }

  /** Who is logged in. */
  online(): number[] {
    return [...this.admitted.keys()];
  }

  /** Sends a packet as it is now, once the running step holds. False when the user is offline. */
  push(uid: number, packet: DataObject): boolean {
    this.pushAll([uid], packet);
    return this.admitted.has(uid);
  }

  pushAll(uids: Iterable<number>, packet: DataObject) {
    const sessions = [...uids].flatMap((uid) => this.sessionOf(uid) ?? []);
    if (sessions.length) this.sendTo(sessions, packet);
  }

  sendTo(sessions: Session[], packet: DataObject) {
    const bytes = bytesOf(packet);
    this.afterCommit(() => sessions.forEach((session) => session.send(bytes)));
  }

  /**
   * Runs a step: what throws leaves no trace. Handlers and timers are steps already, but an async handler never throws
   * in time, so it makes its changes in a function that it returns.
   */
  atOnce<T>(step: () => T, onlyReads = false): T {
    return this.steps.run(step, onlyReads);
  }

  /** For what can't be taken back; outside a step it happens at once. */
  afterCommit(effect: () => void) {
    this.steps.afterCommit(effect);
  }

  /** Puts back what the running step has changed in memory, should it fail. */
  onRollback(undo: () => void) {
    this.steps.onRollback(undo);
  }

  /** Runs a step after a delay, and again a while later if it fails; returns the remover. */
  after(ms: number, step: () => void): () => void {
    return this.appoint((attempt) => this.clock.after(ms, attempt), step);
  }

  /** The same at a time of day and date, in ms since 1970. */
  at(time: number, step: () => void): () => void {
    return this.appoint((attempt) => this.clock.at(time, attempt), step);
  }

  /** Tells whoever runs the school. */
  print(line: string) {
    this.settings.print(line);
  }

  note(kind: string, uid: number, content: unknown) {
    const { kept } = this.settings;
    if (!kept) return;
    this.received.push({ kind, uid, content });
    if (this.received.length > 2 * kept) this.received.splice(0, kept);
  }

  countUnanswered(kind: string) {
    const times = this.unanswered.get(kind) ?? 0;
    if (!times && this.unanswered.size >= MOST_UNANSWERED) return;
    this.printRarely('An app asks for something that this school has no answer to.');
    this.unanswered.set(kind, times + 1);
  }

  /** `number`: the device's own for what it may ask again. */
  async receive(packet: DataObject, session: Session, number = '') {
    const kind = packet.__name__();
    this.note(kind, session.uid, packet);
    try {
      await this.faults.meet(kind);
      if (this.sessions.has(session)) this.answer(packet, session, number);
    } catch (error) {
      if (!(error instanceof Refusal)) console.error(`${kind} failed`, error);
      const reason = error instanceof Refusal ? error : new Refusal(ErrorCode.error_internerror);
      this.sendTo([session], refusal(packet, reason));
    }
  }

  depart(session: Session) {
    this.sessions.delete(session);
    this.admit(session, 0);
  }

  close() {
    this.sessions.clear();
    this.clock.stop();
    this.stopSyncing();
    this.db.close();
  }

  private appoint(wait: (attempt: () => void) => () => void, step: () => void): () => void {
    const attempt = (pause: number) => () => {
      try {
        this.atOnce(step);
      } catch (error) {
        console.error('a timer failed', error);
        cancel = this.clock.after(pause, attempt(Math.min(2 * pause, LONGEST_PAUSE)));
      }
    };
    let cancel = wait(attempt(FIRST_PAUSE));
    this.onRollback(() => cancel());
    return () => this.afterCommit(() => cancel());
  }

  private assign(session: Session, uid: number) {
    const set = (to: number) => {
      this.admitted.delete(session.uid);
      session.uid = to;
      if (to) this.admitted.set(to, session);
    };
    const before = session.uid;
    set(uid);
    this.onRollback(() => set(before));
  }

  /** One feature's fault keeps no other from learning of it; a school that closes sends nobody away. */
  private noticeDeparture(uid: number) {
    if (!this.db.open) return;
    for (const step of this.departures) this.afterCommit(() => this.atOnce(() => step(uid)));
  }

  private answer(packet: DataObject, session: Session, number: string) {
    const kind = packet.__name__();
    const entry = this.packets.get(kind);
    if (!entry?.open && !session.uid) throw new Refusal(ErrorCode.error_no_right);
    this.budget.spend(entry?.cost ?? 'other', session);
    if (!entry) {
      this.countUnanswered(kind);
      throw new Refusal(ErrorCode.error_fail);
    }
    // Before the step, so that a refusal undoes nothing of it.
    if (!entry.open && !entry.reads) this.deeds.tell(session.uid);
    const wish = { uid: session.uid, call: kind, number, once: entry.once };
    this.atOnce(() => {
      const reply = this.wishes.grant(wish, () => entry.handler(packet, session));
      for (const one of repliesTo(packet, reply)) this.sendTo([session], one);
    }, entry.reads);
  }
}

function repliesTo(packet: DataObject, reply: Reply): DataObject[] {
  const [answer, ...pushes] = [reply ?? []].flat();
  if (!answer) return [];
  // Who sent a notice waits for no answer.
  if (!packet.get_pid()) return pushes;
  answer._header.pid = packet.get_pid();
  return [answer, ...pushes];
}

/** The answer to a request, and a notice about anything else. */
function refusal(packet: DataObject, { code, message }: Refusal): CommonAck | ErrorNotify {
  const reason = { _error: code, _errmsg: message };
  const pid = packet.get_pid();
  return pid ? new CommonAck(pid, reason) : new ErrorNotify(false, { _reqtype: packet.get_type(), ...reason });
}
