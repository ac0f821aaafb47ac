import dayjs from 'dayjs';
import { coinsForRank, finalPlaces, racePrizes } from '@/school';
import { tellUser } from '../accounts/news';
import type { RaceParts } from './parts';

/** Pays the week's coins. Money is not the server's to pay: it keeps who is owed some, and says so. */
export function payday({ school, accounts, weeks, config }: RaceParts) {
  const week = weeks.change({ isPaid: true });
  const prizes = racePrizes(config);
  const winners = finalPlaces(week.rounds).slice(0, prizes.length);

  weeks.ranking(week).forEach(({ uid }, rank) => {
    const addCoin = winners.includes(uid) ? 0 : coinsForRank(rank);
    if (addCoin) tellUser(school, uid, { coin: accounts.pay(uid, addCoin), addCoinType: 'race', addCoin });
  });

  const monday = dayjs.unix(week.monday).format('YYYY-MM-DD');
  winners.forEach((uid, place) => {
    weeks.award(week, uid, Number(prizes[place]) || 0);
    const line = `race of the week of ${monday}: user ${uid} has place ${place + 1} and is owed ${prizes[place]} yuan`;
    school.afterCommit(() => school.print(line));
  });
}
