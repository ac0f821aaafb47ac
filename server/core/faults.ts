import { Refusal } from './refusal';

interface Fault {
  /** the answer that the next calls get instead of the real one */
  code?: number;
  text?: string;
  /** the answer comes late, behind this */
  until?: Promise<void>;
  times?: number;
}

/** Tests make the next packet or call of a kind fail or come late. */
export class Faults {
  private readonly planned = new Map<string, Fault & { times: number }>();

  plan(kind: string, fault: Fault) {
    this.planned.set(kind, { times: 1, ...fault });
  }

  /** The next answers of a kind come when the function that it returns is called. */
  hold(kind: string, times = 1): () => void {
    let release!: () => void;
    this.plan(kind, { until: new Promise((resolve) => (release = resolve)), times });
    return release;
  }

  clear() {
    this.planned.clear();
  }

  async meet(kind: string) {
    const fault = this.planned.get(kind);
    if (!fault) return;
    if (--fault.times <= 0) this.planned.delete(kind);
    await fault.until;
    if (fault.code !== undefined) throw new Refusal(fault.code, fault.text);
  }
}
