import type { IncomingMessage } from 'node:http';
import type { Clock } from './clock';
import { networkOf } from './network';
import { cameThroughProxy } from './ownMachine';
import { tooOften } from './refusal';
import { rememberWhile } from './remember';

interface Allowance {
  /** how often at once, for each connection and account; without a number as often as they like */
  connection?: number;
  account?: number;
  /**
   * The same for all behind one network address, which may be a whole school: who has a settled account and half of its own
   * left is never refused for what the others do.
   */
  address?: number;
  /** how many of these come back */
  aMinute: number;
}

/** What one could do without end. All that has no price of its own is paid from one purse. */
export const costs = {
  other: { account: 300, aMinute: 300 },
  /** a pen draws 90 points a second, and a line that has stalled brings a thousand at once */
  lessonStep: { account: 5000, aMinute: 9000 },
  newAccount: { connection: 10, address: 400, aMinute: 2 },
  phoneCode: { connection: 10, account: 10, address: 400, aMinute: 2 },
  wrongPassword: { account: 20, address: 1000, aMinute: 0.5 },
  chatLine: { account: 100, aMinute: 60 },
  /** opened in a lesson, which holds 100 of them */
  material: { account: 150, address: 300, aMinute: 60 },
  publicLesson: { account: 10, address: 40, aMinute: 1 },
  challenge: { account: 10, aMinute: 10 },
  /** a child tells its class of each stage that it finishes */
  classNotice: { account: 20, aMinute: 2 },
  feedback: { account: 10, aMinute: 1 / 60 },
} satisfies Record<string, Allowance>;

export type Cost = keyof typeof costs;

/** A connection, or an HTTP call, which is one of its own: a proxy sends those of many people over the same. */
export interface Caller {
  uid: number;
  request: IncomingMessage;
}

const MINUTE = 60_000;

/** What callers have left. It lives in memory, and a step that fails gives nothing back. */
export class Budget {
  /** Whether no script can have made the account just now; whoever keeps the accounts says so. */
  isSettled: (uid: number) => boolean = () => false;
  private readonly ledgers = new Map<Cost, Ledger>();
  private isProxySilent = false;

  constructor(
    private readonly clock: Clock,
    private readonly print: (line: string) => void,
  ) {}

  /** Refuses who has done it too often. */
  spend(cost: Cost, caller: Caller) {
    this.afford(cost, caller)();
  }

  /** Tries a password. Only a wrong one costs, but who has tried too many isn't heard, right or wrong. */
  guess(caller: Caller, isRight: () => boolean): boolean {
    const pay = this.afford('wrongPassword', caller);
    const found = isRight();
    if (!found) pay();
    return found;
  }

  /** Refuses unless all who pay can; the answer makes them. */
  private afford(cost: Cost, caller: Caller): () => void {
    const { aMinute, connection, account, address }: Allowance = costs[cost];
    const ledger = this.ledgers.get(cost) ?? new Ledger();
    this.ledgers.set(cost, ledger);
    const [now, pause] = [this.clock.elapsed(), MINUTE / aMinute];
    const fullAgain = (payer: Payer) => Math.max(ledger.get(payer), now) + pause;
    const canPay = (payer: Payer, atOnce: number) => fullAgain(payer) <= now + atOnce * pause;

    const isModest = () => account && caller.uid && canPay(caller.uid, account / 2) && this.isSettled(caller.uid);
    const limits: [payer: Payer | undefined, atOnce: number | undefined][] = [
      [caller, connection],
      [caller.uid || undefined, account],
      [address && !isModest() ? this.addressOf(caller) : undefined, address],
    ];
    const payers = limits.flatMap(([payer, atOnce]) => {
      if (!payer || !atOnce) return [];
      if (!canPay(payer, atOnce)) throw tooOften();
      return [payer];
    });
    return () => payers.forEach((payer) => ledger.set(payer, fullAgain(payer), now));
  }

  private addressOf({ request }: Caller): string | undefined {
    const address = networkOf(request);
    if (!address && !this.isProxySilent && cameThroughProxy(request)) {
      this.isProxySilent = true;
      this.print('The proxy sends no X-Forwarded-For, so strangers can make accounts and guess codes without end.');
    }
    return address;
  }
}

type Payer = Caller | number | string;

/** When each one who has paid will have everything back. Who has it is forgotten, and a connection with its end. */
class Ledger {
  private readonly connections = new WeakMap<Caller, number>();
  private readonly others = new Map<number | string, number>();

  get(payer: Payer): number {
    return (typeof payer === 'object' ? this.connections.get(payer) : this.others.get(payer)) ?? 0;
  }

  set(payer: Payer, fullAgain: number, now: number) {
    if (typeof payer === 'object') return void this.connections.set(payer, fullAgain);
    rememberWhile(this.others, payer, fullAgain, (time) => time <= now);
  }
}
