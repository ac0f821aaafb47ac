/** The position is too open to be read to its end. */
export class TooMuchToRead extends Error {}

export function unlessTooMuch<T>(read: () => T): T | undefined {
  try {
    return read();
  } catch (error) {
    if (error instanceof TooMuchToRead) return undefined;
    throw error;
  }
}

const SLOTS = 1 << 20;
const keysA = new Int32Array(SLOTS);
const keysB = new Int32Array(SLOTS);
const values = new Int16Array(SLOTS);
let memories = 0;

/** A search's results by position. All searches share one table, which forgets old entries when new ones need their place. */
export class Memory {
  private readonly salt = Math.imul(++memories, 0x27d4eb2f);

  /** 0 when nothing is known. */
  get(a: number, b: number): number {
    const i = (a ^ (b >>> 7)) & (SLOTS - 1);
    return keysA[i] === a && keysB[i] === (b ^ this.salt) ? values[i] : 0;
  }

  set(a: number, b: number, value: number): void {
    const i = (a ^ (b >>> 7)) & (SLOTS - 1);
    keysA[i] = a;
    keysB[i] = b ^ this.salt;
    values[i] = value;
  }
}
