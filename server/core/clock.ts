/** Server time. Tests move it forward, and whatever was due meanwhile happens in order. */
export interface Clock {
  /** milliseconds since 1970. It runs on evenly when the machine's clock is set, until it is told to `follow`. */
  now(): number;
  /** whole seconds since 1970, as packets carry them */
  seconds(): number;
  /** ms since some moment; nothing ever sets this one */
  elapsed(): number;
  /** Takes the machine's time over: for when nobody is here whose turn or deadline that would change. */
  follow(): void;
  /** Runs `step` once after a delay; returns the remover. */
  after(ms: number, step: () => void): () => void;
  /** Runs `step` once at a time of day and date, in ms since 1970; returns the remover. */
  at(time: number, step: () => void): () => void;
  advance(ms: number): void;
  /** Sets the time of day and date; only forward. */
  moveTo(time: number): void;
  stop(): void;
}

interface Appointment {
  /** on the clock that nobody sets */
  due: number;
  /** the time that it was made for, rather than a delay */
  time?: number;
  step: () => void;
  timer?: NodeJS.Timeout;
}

const LONGEST_TIMEOUT = 2 ** 31 - 1;
/** ms by which two clocks of one machine may differ without anybody having set one */
const JITTER = 1000;

export function createClock(start = Date.now()): Clock {
  /** between the machine's time and the one to begin with */
  const shift = start - Date.now();
  /** ms that tests have skipped */
  let ahead = 0;
  const elapsed = () => Math.floor(performance.now()) + ahead;
  let origin = start - elapsed();
  const now = () => origin + elapsed();
  const appointments = new Set<Appointment>();

  function arm(item: Appointment) {
    clearTimeout(item.timer);
    const wait = Math.min(Math.max(0, item.due - elapsed()), LONGEST_TIMEOUT);
    const timer = setTimeout(() => (item.due <= elapsed() ? keep(item) : arm(item)), wait) as unknown as NodeJS.Timeout;
    item.timer = timer.unref();
  }

  function keep(item: Appointment) {
    clearTimeout(item.timer);
    if (appointments.delete(item)) item.step();
  }

  function make(item: Appointment) {
    appointments.add(item);
    arm(item);
    return () => {
      clearTimeout(item.timer);
      appointments.delete(item);
    };
  }

  function advance(ms: number) {
    const end = elapsed() + ms;
    for (;;) {
      const next = [...appointments].filter((item) => item.due <= end).sort((a, b) => a.due - b.due)[0];
      if (!next) break;
      ahead += Math.max(0, next.due - elapsed());
      keep(next);
    }
    ahead += Math.max(0, end - elapsed());
    appointments.forEach(arm);
  }

  return {
    now,
    elapsed,
    seconds: () => Math.floor(now() / 1000),
    follow() {
      const wasSetBy = Date.now() + shift + ahead - now();
      if (Math.abs(wasSetBy) < JITTER) return;
      origin += wasSetBy;
      for (const item of appointments) {
        if (item.time !== undefined) item.due = item.time - origin;
        arm(item);
      }
    },
    after: (ms, step) => make({ due: elapsed() + ms, step }),
    at: (time, step) => make({ due: time - origin, time, step }),
    advance,
    moveTo: (time) => advance(time - now()),
    stop() {
      appointments.forEach((item) => clearTimeout(item.timer));
      appointments.clear();
    },
  };
}
