import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { duihuan_status } from '@/protocol';
import { selectPrizeByIdx } from '@/school';
import { type Database, OWN_FOLDER } from '../core/database';
import { oneLine } from '../core/oneLine';
import { SetupFault } from '../core/settings';
import { endTeenMode } from '../teenMode/passwords';
import { markRead, unreadFeedback } from './feedback';
import { advanceOrder, cancelOrder, openOrders } from './orders';
import { acceptPhoto, rejectPhoto, waitingPhotos } from './photos';

interface Command {
  /** what its number names */
  of: string;
  does: string;
  /** false when there is no such thing */
  run(db: Database, id: number): boolean;
}

const advanceTo = (status: number) => (db: Database, id: number) =>
  advanceOrder(db, id, status, Math.floor(Date.now() / 1000));

const commands = new Map<string, Command>([
  ['sent', { of: 'waiting order', does: 'the gift is in the post', run: advanceTo(duihuan_status.sending) }],
  ['cancel', { of: 'waiting order', does: 'it is gone, and its coins are paid back', run: cancelOrder }],
  ['received', { of: 'open order', does: 'the gift has arrived', run: advanceTo(duihuan_status.recved) }],
  ['read', { of: 'unread feedback', does: 'it has been dealt with', run: markRead }],
  ['accept', { of: 'waiting photo', does: 'it becomes the avatar', run: acceptPhoto }],
  ['reject', { of: 'waiting photo', does: 'it is deleted', run: rejectPhoto }],
  ['teen-off', { of: 'child in teen mode', does: 'the mode ends without the password', run: endTeenMode }],
]);

/** `main.ts` sends this one on to the school. */
const deletion = ['delete', { of: 'child', does: 'the account is gone, with all that it had' }] as const;

const usage = [...commands, deletion].map(
  ([name, { of, does }]) => `  npm run office -- ${`${name} <id>`.padEnd(14)} ${of}: ${does}`,
);

/** Does what the words say; without any, lists what waits. Waiting photos lie in `folder` to be looked at. Gives the lines to print. */
export function office(db: Database, folder: string, words: string[]): string[] {
  if (!words.length) return [...waiting(db, folder), '', ...usage];
  const [name, id] = words;
  const command = commands.get(name);
  if (!command || words.length !== 2 || !/^\d+$/.test(id))
    throw new SetupFault(['The office knows:', ...usage].join('\n'));
  const isDone = db.transaction(() => command.run(db, Number(id))).immediate();
  layOutPhotos(db, folder);
  if (!isDone) throw new SetupFault(`There is no ${command.of} with the id ${id}.`);
  return [`Done: ${command.does}.`];
}

function waiting(db: Database, folder: string): string[] {
  // What a child has written comes last, or it could pass for what we know.
  const orders = openOrders(db).map((order) => [
    order.id,
    dateOf(order.time),
    `account ${Math.floor((Date.now() / 1000 - order.created) / 86400)} days old`,
    `practised on ${order.daysPractised} days`,
    `${order.coinsFromFriends} coins from invited friends`,
    order.status === duihuan_status.waiting ? 'waiting' : 'sent',
    selectPrizeByIdx(order.idx)?.name ?? `gift ${order.idx}`,
    order.name,
    order.phone,
    order.location,
  ]);
  const letters = unreadFeedback(db).map(({ id, uid, phone, time, text, contact }) => [
    id,
    dateOf(time),
    `user ${uid}`,
    phone.split(':').at(-1) || 'no phone',
    contact || 'no other contact',
    text,
  ]);
  return [
    ...section('Open orders', orders),
    ...section('Unread feedback', letters),
    ...section('Waiting photos', layOutPhotos(db, folder)),
  ];
}

/** The folder holds the waiting photos and no others: a child's picture doesn't lie about once it is decided. */
export function layOutPhotos(db: Database, folder: string) {
  rmSync(folder, { recursive: true, force: true });
  return waitingPhotos(db).map(({ id, uid, jpeg }) => {
    const file = join(folder, `${id}.jpg`);
    mkdirSync(folder, { recursive: true, mode: OWN_FOLDER });
    writeFileSync(file, jpeg);
    return [id, `user ${uid}`, file];
  });
}

const dateOf = (seconds: number) => new Date(seconds * 1000).toLocaleDateString('sv');

const section = (title: string, rows: unknown[][]) => [
  `${title}: ${rows.length || 'none'}`,
  ...rows.map((cells) => `  ${oneLine(cells.join(' | '))}`),
];
