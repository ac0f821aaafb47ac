import { codeOf, type Database } from './database';

interface Step {
  /** what the world outside may learn once the step holds */
  effects: (() => void)[];
  /** what puts the memory back when it doesn't */
  undos: (() => void)[];
}

/** A step happens whole or not at all: in the data, in memory, and in what leaves the house. */
export class Steps {
  private current?: Step;

  constructor(private readonly db: Database) {}

  /**
   * A step inside another may fail by itself, but holds only when the outer one does. One that only reads goes on while
   * another program writes to the file; should it find something to write after all, such as a child's new day, it begins
   * again as any other.
   */
  run<T>(work: () => T, onlyReads = false): T {
    if (!onlyReads || this.current) return this.hold(work, 'BEGIN IMMEDIATE');
    try {
      return this.hold(() => this.reading(work), 'BEGIN');
    } catch (error) {
      if (codeOf(error) !== 'SQLITE_READONLY') throw error;
      return this.hold(work, 'BEGIN IMMEDIATE');
    }
  }

  private hold<T>(work: () => T, begin: string): T {
    const outer = this.current;
    const step: Step = { effects: [], undos: [] };
    const result = this.attempt(step, work, begin);
    if (outer) {
      outer.effects = outer.effects.concat(step.effects);
      outer.undos = outer.undos.concat(step.undos);
    } else {
      step.effects.forEach(guarded);
    }
    return result;
  }

  afterCommit(effect: () => void) {
    if (this.current) this.current.effects.push(effect);
    else guarded(effect);
  }

  onRollback(undo: () => void) {
    this.current?.undos.push(undo);
  }

  private attempt<T>(step: Step, work: () => T, begin: string): T {
    const outer = this.current;
    // The office writes to the same file; who takes the lock first waits for it, who asks later would fail.
    this.db.prepare(outer ? 'SAVEPOINT step' : begin).run();
    this.current = step;
    try {
      const result = work();
      this.db.prepare(outer ? 'RELEASE step' : 'COMMIT').run();
      return result;
    } catch (error) {
      if (this.db.inTransaction) this.db.exec(outer ? 'ROLLBACK TO step; RELEASE step' : 'ROLLBACK');
      [...step.undos].reverse().forEach(guarded);
      throw error;
    } finally {
      this.current = outer;
    }
  }

  private reading<T>(work: () => T): T {
    this.db.pragma('query_only = ON');
    try {
      return work();
    } finally {
      this.db.pragma('query_only = OFF');
    }
  }
}

function guarded(work: () => void) {
  try {
    work();
  } catch (error) {
    console.error('the end of a step failed', error);
  }
}
