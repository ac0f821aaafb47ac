import {
  duihuan_status,
  DuihuanAck,
  DuihuanRecordAck,
  DuihuanRecordItem,
  DuihuanRecordReq,
  DuihuanReq,
} from '@/protocol';
import { LONGEST_ADDRESS, selectPrizeByIdx, task } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { tellUser } from '../accounts/news';
import type { Database } from '../core/database';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { forgetAnswersAbout } from '../core/wishes';
import { ringOffice } from './bell';

const TABLE = `
  CREATE TABLE orders (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    idx INTEGER NOT NULL,
    status INTEGER NOT NULL DEFAULT 0,
    -- of the last change
    time INTEGER NOT NULL,
    name TEXT NOT NULL,
    phone TEXT NOT NULL,
    location TEXT NOT NULL
  );
  CREATE INDEX orders_uid ON orders (uid);
`;

const PRICE = 'ALTER TABLE orders ADD paid INTEGER';

export interface Order {
  id: number;
  /** the gift's number */
  idx: number;
  /** a `duihuan_status` */
  status: number;
  time: number;
  name: string;
  phone: string;
  /** the postal address */
  location: string;
}

/** Gifts that are bought with coins and sent by post. */
export function orders(school: School, accounts: Accounts) {
  const { db, clock } = school;
  school.migrate('orders', [TABLE, PRICE]);

  school.on(
    DuihuanReq,
    ({ _idx, _location }, { uid }) => {
      const prize = selectPrizeByIdx(_idx);
      const { nickname, phone } = accounts.get(uid)!;
      if (!prize?.status) throw refused('这个礼品现在不能兑换');
      if (!phone) throw refused('未绑定手机号');
      if (!_location.trim()) throw refused('请填写邮寄地址');
      if ([..._location].length > LONGEST_ADDRESS) throw refused(`邮寄地址最多${LONGEST_ADDRESS}个字`);

      const _coin = accounts.charge(uid, prize.coin);
      const insert = db.prepare(
        'INSERT INTO orders (uid, idx, paid, time, name, phone, location) VALUES (?, ?, ?, ?, ?, ?, ?)',
      );
      const address = [nickname, phone.split(':').at(-1), _location];
      const { lastInsertRowid } = insert.run(uid, prize.idx, prize.coin, clock.seconds(), ...address);
      school.wishes.noteMade(`order ${lastInsertRowid}`);
      ringOffice(school);
      return new DuihuanAck(0, { _coin });
    },
    { once: 'buying' },
  );

  school.onQuery(DuihuanRecordReq, (_, { uid }) => {
    // The office may have paid an order back, which no app hears of.
    tellUser(school, uid, { coin: accounts.get(uid)!.coin });
    const rows = db
      .prepare('SELECT id, idx, status, time, phone, location FROM orders WHERE uid = ? ORDER BY id DESC')
      .all(uid) as Omit<Order, 'name'>[];
    return new DuihuanRecordAck(0, { data: rows.map((row) => new DuihuanRecordItem({ ...row, id: String(row.id) })) });
  });
}

/** An order with what tells a child from a script. */
export interface OpenOrder extends Order {
  /** when its account was made */
  created: number;
  /** days with problems or games */
  daysPractised: number;
  coinsFromFriends: number;
}

export function openOrders(db: Database): OpenOrder[] {
  const query = `
    SELECT orders.*, created,
      (SELECT count(*) FROM studyDays WHERE uid = orders.uid AND test_cnt + duiyi_cnt > 0) AS daysPractised,
      (SELECT extra ->> '$.taskInfo."2"[0]' FROM learners WHERE uid = orders.uid) AS rewards
    FROM orders JOIN accounts USING (uid) WHERE status < ? ORDER BY id`;
  const rows = db.prepare(query).all(duihuan_status.recved) as (OpenOrder & { rewards: number | null })[];
  return rows.map(({ rewards, ...order }) => {
    const claimed = task.task2.slice(0, rewards ?? 0);
    return { ...order, coinsFromFriends: claimed.reduce((sum, { reward }) => sum + reward, 0) };
  });
}

/** Deletes an order that still waits, and pays it back; false when there is none. Ordered anew it is another one. */
export function cancelOrder(db: Database, id: number): boolean {
  const order = db
    .prepare('DELETE FROM orders WHERE id = ? AND status = ? RETURNING uid, idx, paid')
    .get(id, duihuan_status.waiting) as { uid: number; idx: number; paid: number | null } | undefined;
  if (!order) return false;
  forgetAnswersAbout(db, `order ${id}`);
  // Orders from before the price was kept get back what their gift costs now.
  const coin = order.paid ?? selectPrizeByIdx(order.idx)!.coin;
  return db.prepare('UPDATE accounts SET coin = coin + ? WHERE uid = ?').run(coin, order.uid).changes > 0;
}

/** An order only goes forward; false when there is none that could. */
export function advanceOrder(db: Database, id: number, status: number, time: number): boolean {
  const update = db.prepare('UPDATE orders SET status = @status, time = @time WHERE id = @id AND status < @status');
  return update.run({ id, status, time }).changes > 0;
}
