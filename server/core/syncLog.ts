import { realpathSync } from 'node:fs';
import { open } from 'node:fs/promises';
import type { Database } from './database';

/** ms between two looks, and after which a disk is slow */
const [PAUSE, PATIENCE] = [1000, 10_000];

/**
 * SQLite writes each step into its log, but brings that to the disk only once it is full, which takes minutes. Here that
 * happens each second, beside the main thread, so that a power cut takes no more. Of SQLite's files only the log may be
 * opened like this: closing another would end the locks that this process has on it. Returns the remover.
 */
export function syncLog(db: Database, warn: (line: string) => void): () => void {
  if (db.memory) return () => {};
  const file = `${realpathSync(db.name)}-wal`;
  // The second number changes when the office has written.
  const writes = db.prepare("SELECT total_changes() || ' ' || data_version FROM pragma_data_version").pluck();
  let safe: unknown;
  let timer = setTimeout(look, PAUSE);

  async function look() {
    const slow = setTimeout(warn, PATIENCE, 'The disk is slow: a power cut would take more than the last ten seconds.');
    try {
      const latest = writes.get();
      if (latest !== safe) await sync();
      safe = latest;
    } catch (error) {
      const { message } = error as Error;
      if (db.open) warn(`The disk doesn't keep what children do (${message}): a power cut would take it.`);
    }
    clearTimeout(slow);
    if (db.open) timer = setTimeout(look, PAUSE);
  }

  async function sync() {
    const log = await open(file, 'r+');
    await log.datasync().finally(() => log.close());
  }
  return () => clearTimeout(timer);
}
