import { undo } from '@/go';
import type { Undone } from '@/go';
import type { ErrorRecord } from '@/models/errorBook';
import getStore from '@/store';
import type { ScheduleHandle } from '@/utils/timers';
import { initQp, keep, open, reset } from './position';
import { loadtm, recoverGo, replayAnswer } from './replays';
import { clearScheduleId, clearTicker, stopReplays } from './session';
import type { Session } from './session';
import { infoOf, getTmInfo, updateInfo } from './slice';

/** What a screen asks of its board. */
export interface BoardHandle {
  /** Starts a record problem's replay. `cancelled`: with sound off, a pause for reading goes before it. */
  loadtm(cancelled: boolean, start: boolean): void;
  /** the problems answered wrong since the board came, newest first */
  errorBook: ErrorRecord[];
  clearErrorBook(): void;
  get_his_count(): number;
  getTicker(): ScheduleHandle | undefined;
  /** Puts the problem back to its start and ends try mode; then `after` runs. */
  reset(after?: () => void): void;
  /** Takes back the newest try and gives its colour. */
  shixia_back(): Undone;
  /** problem id to the number of verdicts on it */
  getInscribed(): Map<string, number>;
  setInscribed(): void;
  /** Ends what a record's replay showed: the learner's turn. */
  recoverGo(): void;
  clearScheduleId(): void;
  clearTicker(): void;
  clearHisList(): void;
}

export function handleOf(session: Session): BoardHandle {
  return {
    loadtm: (cancelled, start) => loadtm(session, cancelled, start),
    errorBook: session.errorBook,
    clearErrorBook() {
      session.errorBook.length = 0;
      updateInfo(session, { errorCount: 0 });
    },
    get_his_count: () => session._his_list.length,
    getTicker: () => session.ticker,
    reset: (after) => reset(session, after),
    shixia_back() {
      const play = open(session);
      const undone = undo(play);
      if (undone[0]) keep(session, play);
      return undone;
    },
    getInscribed: () => session.inscribed,
    setInscribed: () => session.inscribed.clear(),
    recoverGo: () => recoverGo(session),
    clearScheduleId: () => clearScheduleId(session),
    clearTicker: () => clearTicker(session),
    clearHisList: () => void (session._his_list = []),
  };
}

/** Brings the board to life: from here on it follows what the screen writes into the slice. Returns what ends it. */
export function start(session: Session): () => void {
  follow(session);
  const leave = getStore().subscribe(() => follow(session));
  return () => {
    leave();
    stopReplays(session);
    session.shown = undefined;
  };
}

function follow(session: Session) {
  const info = infoOf(session);
  const { khlxThiz } = session.props;
  if (info.practice !== khlxThiz.practice) {
    stopReplays(session);
    session.shown = undefined;
    return;
  }
  const loaded = getTmInfo(info) && khlxThiz.refMarks;
  if (info.cursor !== session.cursor || loaded !== session.shown) {
    initQp(session);
  } else if (info.answerClick !== session.answerClick) {
    session.answerClick = info.answerClick;
    if (info.answerClick) replayAnswer(session);
  }
}
