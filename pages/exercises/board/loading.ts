/** How a practice opens, goes from problem to problem, and closes. */
import { answersOf } from '@/go';
import { holdMusic } from '@/models/sounds';
import getStore from '@/store';
import type { Exercise } from '@/store/features/exerciseInfo';
import { clip } from '@/utils/data';
import { initQp } from './position';
import { isOpen, stopReplay } from './practice';
import type { Practice } from './practice';
import { loadtm } from './replays';
import { infoOf, getTmInfo, updateInfo } from './slice';
import { startFields } from './startFields';

/** Begins with problem `cursor` of the list. */
export function openPractice(practice: Practice, eSet: Exercise[], cursor: number) {
  practice.releaseMusic ??= holdMusic();
  getStore().dispatch(practice.slice.clearKhlxInfo());
  load(practice, eSet, cursor);
}

export function closePractice(practice: Practice) {
  practice.reader.cancelPlayText(true);
  stopReplay(practice);
  if (isOpen(practice)) getStore().dispatch(practice.slice.clearKhlxInfo());
  // The lesson's music goes on after it; the question bank is quiet.
  practice.releaseMusic?.(!practice.isQuestionBank);
  practice.releaseMusic = undefined;
}

/** Shows problem `cursor`, counted from 1, and reads it aloud. A number beyond the list gives the nearest problem. */
export const _load_e = (practice: Practice, cursor: number) => load(practice, infoOf(practice).tmsInfo, cursor);

let loads = 0;

function load(practice: Practice, tmsInfo: Exercise[], wanted: number) {
  const cursor = clip(wanted, 1, tmsInfo.length);
  const problem = tmsInfo[cursor - 1];
  if (!problem) return;
  practice.reader.cancelPlayText(false);
  const { starList } = infoOf(practice);
  updateInfo(practice, {
    practice: practice.name,
    loaded: ++loads,
    tmsInfo,
    cursor,
    starList: starList.length ? starList : tmsInfo.map(() => 0),
    title: practice.titleFor(cursor, tmsInfo.length),
    ...startFields(problem),
    isShowAnswerBtn: practice.showsAnswer === 'always',
    // What stops the reading of a record problem starts its replay, and places nothing.
    touchContinue: !answersOf(problem).dapu,
  });
  initQp(practice);
  readProblem(practice, true);
}

/** Reads the problem; a record problem then plays its moves. `pauses`: in silence, there is time to read first. */
function readProblem(practice: Practice, pauses: boolean) {
  const { _content } = getTmInfo(infoOf(practice))!;
  practice.reader.playText(_content, () => isOpen(practice) && loadtm(practice), pauses);
}

/** A tap on the problem's text reads it again. */
export function refreshAudio(practice: Practice) {
  const info = infoOf(practice);
  if (info._is_shixia || !isOpen(practice)) return;
  if (answersOf(getTmInfo(info)!).dapu && (info.isShowAnswerBtn || info._disable_touch)) return;
  readProblem(practice, false);
}
