/** Before the minutes of a build: what is wrong with the settings, as far as only packages and data can tell. */
import { existsSync } from 'node:fs';
import { nameStrangers } from './accounts/teachers';
import { checkConfig } from './config/remoteConfig';
import { explain, openDatabase } from './core/database';
import { readSettings, SetupFault } from './core/settings';

try {
  const settings = readSettings();
  checkConfig(settings);
  // The data is only asked: to bring it up to date takes minutes where there is much.
  if (settings.teachers.length && existsSync(settings.data)) {
    const db = openDatabase(settings.data);
    // A new school has nobody yet, and says so when it opens.
    if (db.prepare("SELECT 1 FROM sqlite_master WHERE name = 'accounts'").get()) nameStrangers(settings, db);
    db.close();
  }
} catch (error) {
  const reason = explain(error);
  console.error(reason instanceof SetupFault ? reason.message : reason);
  process.exit(1);
}
