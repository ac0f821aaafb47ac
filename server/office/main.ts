/** The desk of whoever runs the school. It works on the school's file, also while the school is open. */
import { existsSync } from 'node:fs';
import { explain, openDatabase } from '../core/database';
import { readSettings, SetupFault } from '../core/settings';
import { office } from './commands';

try {
  // As at the school's own start.
  if (existsSync('.env')) process.loadEnvFile();
  const { data } = readSettings();
  if (!existsSync(data)) throw new SetupFault(`There is no school in ${data} yet: start it once, or set SCHOOL_DATA.`);
  const db = openDatabase(data);
  // The youngest table that the office needs.
  const isReady = db.prepare("SELECT 1 FROM sqlite_master WHERE name = 'answerSubjects'").get();
  if (!isReady) throw new SetupFault(`${data} was written by an older version: start the school once.`);
  console.log(office(db, `${data}-photos`, process.argv.slice(2)).join('\n'));
  db.close();
} catch (error) {
  const fault = explain(error);
  console.error(fault instanceof SetupFault ? fault.message : fault);
  process.exitCode = 1;
}
