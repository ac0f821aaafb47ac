import { StudyInfoAck, StudyInfoGiftPush, StudyInfoReq, StudyInfoSaveNotify } from '@/protocol';
import {
  activities,
  isFurther,
  isGame,
  kyuOfLesson,
  openLessons,
  POSITION_REFUSED,
  type RemoteConfig,
  type SavedPosition,
  stageCount,
  stageOrder,
  studyExperience,
  type StudyInfo,
  wearable,
} from '@/school';
import type { Accounts } from '../accounts/accounts';
import { tellUser } from '../accounts/news';
import { readSaved } from '../core/payload';
import { Refusal, succeeded } from '../core/refusal';
import type { School } from '../core/school';
import { lessonPractice } from '../exercises/problemCalls';
import { giveGift, pieces } from './gifts';
import type { Learners } from './learners';

const DONE = 10000;
const STAGE_GIFT = 1;

interface Stage {
  lesson: number;
  stage: number;
}

export function study(school: School, accounts: Accounts, learners: Learners) {
  school.on(StudyInfoReq, (_, { uid }) => {
    const { progress, index, subIdx, unlockTime, extra } = learners.get(uid);
    return new StudyInfoAck(0, { progress, index, subIdx, unlockTime, extraJson: JSON.stringify(extra) });
  });

  school.on(
    StudyInfoSaveNotify,
    ({ jstr }, { uid }) => {
      const saved = readSaved(school, jstr);
      if (Array.isArray(saved.selectIds)) return dress(uid, saved.selectIds);
      return move(uid, checkPosition(saved, learners.rules));
    },
    { once: 'lasting' },
  );

  /** Of the pet only the choice of what it wears is the learner's; the pieces are counted here. */
  function dress(uid: number, selectIds: number[]) {
    learners.change(uid, { selectIds: wearable(selectIds, learners.get(uid).extra.petInfo) });
    return succeeded();
  }

  function move(uid: number, saved: SavedPosition) {
    const old = learners.study(uid);
    if (saved.jump) {
      learners.change(uid, { startIdx: [saved.index, saved.subIdx] });
    } else if (!isFurther({ ...saved, progress: saved.progress / DONE }, old)) {
      // Saved late or twice: the learner is already further.
      return succeeded();
    } else if (saved.unlockTime < old.unlockTime && hasGoneBack(uid, old)) {
      throw new Refusal(POSITION_REFUSED, '学习进度已更新');
    }
    learners.move(uid, saved);
    raiseLevel(uid, old, saved);
    const finished = saved.jump ? undefined : stageFinishedBy(saved, old, learners.rules);
    return (finished && reward(uid, finished)) ?? succeeded();
  }

  /** What another device had reached before the learner moved to an earlier lesson no longer counts. */
  const hasGoneBack = (uid: number, now: StudyInfo) =>
    learners.stagesFinishedSince(uid, 0).some(({ lesson, stage }) => stageOrder(lesson, stage) > placeOf(now));

  /** Each stage pays once, however often it is saved. */
  function reward(uid: number, { lesson, stage }: Stage): StudyInfoGiftPush | undefined {
    if (!learners.finishStage(uid, lesson, stage)) return;
    if (stage === stageCount(lesson, learners.rules)) learners.countActivity(uid, activities.lesson);
    if (stage === 0) return;
    // A practice is finished when each of its problems has been solved.
    if (!isGame(lesson, stage)) learners.countRightAnswers(uid, lessonPractice(lesson)!.problems.length);
    const gift = giveGift(learners, uid, isGame(lesson, stage) ? pieces.game : pieces.practice);
    if (gift._count) return new StudyInfoGiftPush(0, { ...gift, _type: STAGE_GIFT });
  }

  /** Others see a learner's level by the experience; study alone never lowers it. */
  function raiseLevel(uid: number, old: StudyInfo, now: StudyInfo) {
    const exp = studyExperience({ ...now, progress: now.progress / DONE });
    if (exp > accounts.get(uid)!.exp) {
      accounts.update(uid, { exp });
      tellUser(school, uid, { exp });
    }
    if (kyuOfLesson(now.index) < kyuOfLesson(old.index)) tellUser(school, uid, { updateTaskId: 1 });
  }
}

const unreadable = () => new Refusal(POSITION_REFUSED, '学习进度数据错误');

function checkPosition(saved: Record<string, unknown>, rules: RemoteConfig): SavedPosition {
  const { progress, index, subIdx, unlockTime } = saved;
  const isWithin = (value: unknown, min: number, max: number): value is number =>
    Number.isInteger(value) && (value as number) >= min && (value as number) <= max;
  if (
    !isWithin(index, 1, openLessons(rules)) ||
    // The app counts a lesson's game as a stage wherever its configuration shows games.
    !isWithin(subIdx, 0, stageCount(index)) ||
    !isWithin(progress, 0, DONE) ||
    !isWithin(unlockTime, 0, Number.MAX_SAFE_INTEGER)
  ) {
    throw unreadable();
  }
  return { progress, index, subIdx, unlockTime, jump: saved.jump === true };
}

const placeOf = ({ index, subIdx }: StudyInfo) => stageOrder(index, subIdx);

/** Who stands on a new stage has finished the one before. */
function stageFinishedBy(saved: StudyInfo, old: StudyInfo, rules: RemoteConfig): Stage | undefined {
  const { index, subIdx, progress } = saved;
  if (progress >= DONE) return { lesson: index, stage: subIdx };
  if (placeOf(saved) === placeOf(old)) return undefined;
  return subIdx > 0 ? { lesson: index, stage: subIdx - 1 } : { lesson: index - 1, stage: stageCount(index - 1, rules) };
}
