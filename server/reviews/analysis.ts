import { z } from 'zod';
import { stoneCountOf } from '@/go';
import { configured, type RemoteConfig } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { tellUser } from '../accounts/news';
import { type ApiCall, text } from '../core/calls';
import { Refusal, refused } from '../core/refusal';
import type { School } from '../core/school';
import { vertexText } from '../engine/gtp';
import type { Asker, Engine } from '../engine/types';
import { gameSoFar } from '../rooms/computer';
import { readSgfGame } from './sgfGame';

/** ms; the app gives up after ten seconds, and must never pay for an answer that it doesn't get. */
const PATIENCE = 8000;
/** The app knows too few coins by this code alone. */
const TOO_POOR = 1;

const shape = { body: z.object({ sgf: text(20_000) }), largest: 64 * 1024, once: 'lasting' } as const;

/** Dr. Owl looks back at a game, for coins. */
export function analysis(school: School, accounts: Accounts, engine: Engine, rules: RemoteConfig) {
  school.api('ai/analysis/winrate', shape, (call) => {
    const { record, komi } = readSgfGame(call.body.sgf);
    if (stoneCountOf(record) === 0) throw refused('这盘棋还没有下子');
    const ask = (asker: Asker) => engine.winRates(gameSoFar(record, komi), asker);
    return paidFor(call, configured(rules, 'winRate_coin'), ask, (rates) =>
      rates.map((rate) => Math.round(1000 * rate)),
    );
  });

  school.api('ai/analysis/start', shape, (call) => {
    const { record, komi } = readSgfGame(call.body.sgf);
    const ask = (asker: Asker) => engine.recommend(gameSoFar(record, komi), asker);
    return paidFor(call, configured(rules, 'ai_review_coin'), ask, ({ line, winRate }) => {
      const pv = line.length ? line.map((point) => vertexText(point)) : ['pass'];
      return { errcode: 0, moveInfos: [{ move: pv[0], pv, winrate: winRate }] };
    });
  });

  /** The coins must be there before the work, and are taken only with its answer. */
  async function paidFor<Found, Answer>(
    call: ApiCall,
    price: number,
    ask: (asker: Asker) => Promise<Found>,
    answerWith: (found: Found) => Answer,
  ): Promise<() => Answer> {
    const { uid } = call;
    const checkCoins = () => {
      if ((accounts.get(uid)?.coin ?? 0) < price) throw new Refusal(TOO_POOR, '围棋币不足');
    };
    checkCoins();
    const found = await inTime(call, ask);
    return () => {
      checkCoins();
      tellUser(school, uid, { coin: accounts.charge(uid, price) });
      return answerWith(found);
    };
  }

  function inTime<T>({ uid, response }: ApiCall, ask: (asker: Asker) => Promise<T>): Promise<T> {
    const stop = new AbortController();
    return new Promise<T>((resolve, reject) => {
      const giveUp = (error?: unknown) => {
        const isFault = error && !stop.signal.aborted && !(error instanceof Refusal);
        if (isFault) console.error('an analysis failed', error);
        stop.abort();
        reject(refused((error instanceof Refusal && error.message) || '鸮博士正忙，请稍后再试'));
      };
      const cancelLimit = school.clock.after(PATIENCE, giveUp);
      response.once('close', () => giveUp());
      ask({ uid, signal: stop.signal }).then(resolve, giveUp).finally(cancelLimit);
    });
  }
}
