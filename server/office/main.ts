/** The desk of whoever runs the school. It works on the school's file, also while the school is open. */
import { existsSync, statSync } from 'node:fs';
import { readDotEnv } from '../core/readDotEnv.mjs';
import { explain, openDatabase } from '../core/database';
import { readSettings, SetupFault } from '../core/settings';
import { layOutPhotos, office } from './commands';
import { deleteAccount } from './deleteAccount';

/** What one user makes beside the data is closed to all others. */
function checkOwner(file: string, advice: string) {
  if (process.getuid && existsSync(file) && statSync(file).uid !== process.getuid())
    throw new SetupFault(`${file} belongs to another user than you. ${advice}`);
}

async function work(words: string[]): Promise<string[]> {
  // As at the school's own start.
  readDotEnv();
  const settings = readSettings();
  const { data } = settings;
  const photos = `${data}-photos`;
  if (!existsSync(data))
    throw new SetupFault(`You find no school in ${data}: start it once, set SCHOOL_DATA, or be the user who runs it.`);
  checkOwner(data, 'Call the office as its owner, for example after: sudo -iu school');
  checkOwner(photos, 'It came of a call by that user, who can delete it.');
  const db = openDatabase(data);
  try {
    // The youngest column that the office needs.
    const isReady = db.prepare("SELECT 1 FROM pragma_table_info('orders') WHERE name = 'paid'").get();
    if (!isReady) throw new SetupFault(`${data} holds no school of this version yet: start it once.`);
    const [, id] = /^delete (\d+)$/.exec(words.join(' ')) ?? [];
    if (!id) return office(db, photos, words);
    const done = await deleteAccount(db, settings, Number(id));
    layOutPhotos(db, photos);
    return [done];
  } finally {
    db.close();
  }
}

work(process.argv.slice(2)).then(
  (lines) => console.log(lines.join('\n')),
  (error: unknown) => {
    const fault = explain(error);
    console.error(fault instanceof SetupFault ? fault.message : fault);
    process.exitCode = 1;
  },
);
