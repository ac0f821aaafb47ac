import type { School } from './school';

/** A map in memory whose changes are taken back with the step that made them. Its values must not change in place. */
export class StepMap<Key, Value> {
  constructor(
    private readonly school: School,
    private readonly entries = new Map<Key, Value>(),
  ) {}

  get(key: Key): Value | undefined {
    return this.entries.get(key);
  }

  has(key: Key): boolean {
    return this.entries.has(key);
  }

  keys(): Key[] {
    return [...this.entries.keys()];
  }

  values(): Value[] {
    return [...this.entries.values()];
  }

  set(key: Key, value: Value) {
    this.keepFormer(key);
    this.entries.set(key, value);
  }

  delete(key: Key): boolean {
    this.keepFormer(key);
    return this.entries.delete(key);
  }

  private keepFormer(key: Key) {
    const [had, former] = [this.entries.has(key), this.entries.get(key)];
    this.school.onRollback(() => (had ? this.entries.set(key, former!) : this.entries.delete(key)));
  }
}
