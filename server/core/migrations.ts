import { statSync } from 'node:fs';
import type { Database } from './database';
import { SetupFault } from './settings';

/** SQL, or code where rows must be worked on. A step that has been released never changes: the next one mends it. */
export type Migration = string | ((db: Database) => void);

/** bytes; of a larger file a step may read all for a minute, and nobody can say so meanwhile */
const LARGE = 1e9;

/** The file knows how many of each feature's steps it has been through. */
export class Migrations {
  private readonly features = new Set<string>();
  private isAnnounced = false;

  constructor(
    private readonly db: Database,
    private readonly print: (line: string) => void,
  ) {
    db.exec('CREATE TABLE IF NOT EXISTS versions (feature TEXT PRIMARY KEY, steps INTEGER NOT NULL)');
  }

  run(feature: string, steps: readonly Migration[]) {
    const { db } = this;
    this.features.add(feature);
    const done = this.versions().find((row) => row.feature === feature)?.steps ?? 0;
    if (done > steps.length) throw this.tooNew();
    if (done === steps.length) return;
    this.announce();
    for (const step of steps.slice(done)) {
      if (typeof step === 'string') db.exec(step);
      else step(db);
    }
    db.prepare('INSERT OR REPLACE INTO versions VALUES (?, ?)').run(feature, steps.length);
  }

  private announce() {
    const file = statSync(this.db.name, { throwIfNoEntry: false });
    if (this.isAnnounced || !file || file.size < LARGE) return;
    this.print('The data is being brought up to date. With so much of it, that may take some minutes.');
    this.isAnnounced = true;
  }

  /** Once every feature has run its steps: the file must hold no other's. */
  checkAllKnown() {
    if (this.versions().some(({ feature }) => !this.features.has(feature))) throw this.tooNew();
  }

  private versions() {
    return this.db.prepare('SELECT * FROM versions').all() as { feature: string; steps: number }[];
  }

  private tooNew() {
    return new SetupFault(`${this.db.name} was written by a newer version of the school; start that one instead.`);
  }
}

/** A stored record over its defaults, so that an older one has every key of today. */
export const readStored = <T extends object>(text: string, defaults: T): T => ({ ...defaults, ...JSON.parse(text) });
