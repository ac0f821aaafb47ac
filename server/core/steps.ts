import type { Database } from './database';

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
   * another program writes to the file.
   */
  run<T>(work: () => T, onlyReads = false): T {
    const outer = this.current;
    const step: Step = { effects: [], undos: [] };
    const result = this.attempt(step, onlyReads ? () => this.watch(work) : work, onlyReads);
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

  private attempt<T>(step: Step, work: () => T, onlyReads: boolean): T {
    const outer = this.current;
    // The office writes to the same file; who takes the lock first waits for it, who asks later would fail.
    this.db.prepare(outer ? 'SAVEPOINT step' : onlyReads ? 'BEGIN' : 'BEGIN IMMEDIATE').run();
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

  /** A change would usually pass here, and fail only beside the office. */
  private watch<T>(work: () => T): T {
    const countChanges = this.db.prepare('SELECT total_changes()').pluck();
    const before = countChanges.get();
    const result = work();
    if (countChanges.get() !== before) throw new Error('a step that should only read has changed the data');
    return result;
  }
}

function guarded(work: () => void) {
  try {
    work();
  } catch (error) {
    console.error('the end of a step failed', error);
  }
}
