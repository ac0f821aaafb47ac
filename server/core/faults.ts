import { setTimeout as sleep } from 'node:timers/promises';
import { Refusal } from './refusal';

interface Fault {
  /** the answer that the next calls get instead of the real one */
  code?: number;
  text?: string;
  /** ms by which the answer comes late */
  late?: number;
  times?: number;
}

/** Tests make the next packet or call of a kind fail or come late. */
export class Faults {
  private readonly planned = new Map<string, Fault & { times: number }>();

  plan(kind: string, fault: Fault) {
    this.planned.set(kind, { times: 1, ...fault });
  }

  clear() {
    this.planned.clear();
  }

  async meet(kind: string) {
    const fault = this.planned.get(kind);
    if (!fault) return;
    if (--fault.times <= 0) this.planned.delete(kind);
    if (fault.late) await sleep(fault.late);
    if (fault.code !== undefined) throw new Refusal(fault.code, fault.text);
  }
}
