/** How one feature learns of another's events. Listeners run inside the teller's step: one that throws undoes it. */
export class Listeners<Args extends unknown[]> {
  private readonly listeners = new Set<(...args: Args) => void>();

  /** Returns the remover. */
  add(listener: (...args: Args) => void): () => void {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }

  tell(...args: Args) {
    for (const listener of [...this.listeners]) listener(...args);
  }
}
