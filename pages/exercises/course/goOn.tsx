/** Where a practice of the course goes from each solved problem, and from the result screen. */
import { PortalsManager } from '@/component/overlay';
import { xtStartAI } from '@/models/challenges';
import { courseOf, isGame, parseStage, stageAfter } from '@/school';
import { goBack } from '@/store';
import { Appcfg } from '@/utils/appcfg';
import { briefSummaryNumber, EVENT_GO_VIDEO } from '@/utils/constants';
import eventBus from '@/utils/event';
import { showToast } from '@/utils/feedback';
import { type Course, growthAt } from './course';
import { recordChuangGuan } from './levelChallenge';
import { _load_e, clearErrorBook, goOn, infoOf, updateInfo } from '../board';
import { showResult } from './showResult';
import { BriefResult } from '../summary/briefResult';

/** A problem has been solved. */
export function checkLoadNext(course: Course) {
  const { practice, params } = course;
  const { cursor, tmsInfo } = infoOf(practice);
  const isLast = cursor === tmsInfo.length;
  const loadNext = () => _load_e(practice, cursor + 1);

  if (params.type === 'chuangguan') {
    const next = isLast ? () => goBack() : loadNext;
    return recordChuangGuan(course, () => goOn(practice, next));
  }
  goOn(practice, () => {
    const isBriefSummary = params.type === 'kehou' && cursor % briefSummaryNumber === 0;
    if (isLast) void showResult(course);
    else if (isBriefSummary) PortalsManager.push(<BriefResult growth={growthAt(cursor) + 1} onClick={loadNext} />);
    else loadNext();
  });
}

/** The same practice again, from its first problem and with nothing answered yet. */
export function resetTm({ practice }: Course) {
  clearErrorBook(practice);
  updateInfo(practice, { starList: [] });
  _load_e(practice, 1);
}

/** On to the stage after this one. The home screen opens it, or the lesson's game begins. */
export function nextLevel({ params }: Course) {
  const next = stageAfter(String(params.index), Appcfg);
  if (!next) return showToast('已经达到最后一关!');
  // This screen, and the lesson's film when that led here.
  goBack(2);
  const { lesson, stage } = parseStage(next);
  if (isGame(lesson, stage)) void xtStartAI(courseOf(lesson));
  else void eventBus.emit(EVENT_GO_VIDEO, next);
}
