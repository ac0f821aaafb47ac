import { jumpToNext, playCourseDtbV1, studyToday, xtStartAI } from '@/models/user';
import { type CourseClipItem, DAY_IS_FULL, stageName } from '@/school';
import { getRouter } from '@/store';
import { isInDoubt } from '@/utils/clock';
import { showAskBoxTs, showToast } from '@/utils/feedback';
import { toMyHref } from '@/utils/routeParams';

const learnFirst = () => showToast('请先学完前面课程!');

/** Opens a stage of the path, or says why the learner has to wait for it. */
export function openStage(item: CourseClipItem, title = `${item.id}.${item.name}`) {
  const { index, subIdx, progress } = studyToday();
  const stage = stageName(item.id, item.idx);
  if (item.id > index) {
    if (progress >= 1) offerSkip();
    else learnFirst();
  } else if (item.type === 'video') {
    const { kehou: id, level, src: uri } = item;
    getRouter()?.push(toMyHref('/pages/study/studyVideo', { id, title, level, uri, index: stage }));
  } else if (item.id === index && item.idx > subIdx) {
    learnFirst();
  } else if (item.type === 'ai') {
    void xtStartAI(item);
  } else {
    playCourseDtbV1(stage, item.kehou, title);
  }
}

/** The day's lessons are done, but who wants to may go on. In the morning, an answer comes too late: the path has moved on. */
function offerSkip() {
  const skip = () => (isInDoubt() ? offerSkip() : studyToday().progress >= 1 && jumpToNext());
  showAskBoxTs({ content: DAY_IS_FULL, callback: (confirmed) => confirmed && skip() });
}
