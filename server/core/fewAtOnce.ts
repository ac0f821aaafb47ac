/** Runs so many pieces of work at once; the others wait in their order. */
export function fewAtOnce(most: number) {
  const waiting: (() => void)[] = [];
  let running = 0;
  return async <Result>(work: () => Promise<Result>): Promise<Result> => {
    if (running >= most) await new Promise<void>((begin) => waiting.push(begin));
    else running += 1;
    try {
      return await work();
    } finally {
      const next = waiting.shift();
      if (next) next();
      else running -= 1;
    }
  };
}

/** The same, but each one's pieces wait for each other first: a hundred of theirs hold up nobody else's. */
export function fewForAll(most: number) {
  const inTurn = fewAtOnce(most);
  const latest = new Map<number, Promise<unknown>>();
  return async <Result>(uid: number, work: () => Promise<Result>): Promise<Result> => {
    const turn = Promise.allSettled([latest.get(uid)]).then(() => inTurn(work));
    latest.set(uid, turn);
    try {
      return await turn;
    } finally {
      if (latest.get(uid) === turn) latest.delete(uid);
    }
  };
}
