import { StudyInfoGiftAck, StudyInfoGiftPush, StudyInfoGiftReq } from '@/protocol';
import { activities, addGiftPieces, DAILY_PRACTICE, type ExtraData, giftsByPlace } from '@/school';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { isPracticeDue, practiceOfToday } from '../exercises/dailyPractice';
import type { Learners } from './learners';

/** Pieces of a decoration for each kind of gift. */
export const pieces = { practice: 3, game: 5, dailyPractice: 3, timed: 2 };

const HOURS_BETWEEN_GIFTS = 4;

/** What a gift holds: pieces of the cheapest unfinished decoration, each time on another place of the pet. */
function chooseGift(petInfo: ExtraData['petInfo']): number | undefined {
  const next = giftsByPlace(petInfo).flatMap((gifts) => gifts.find(({ cur, total }) => cur < total) ?? []);
  const held = Object.values(petInfo).reduce((sum, count) => sum + count, 0);
  return next[held % next.length]?.id;
}

/** Gives pieces and names them; a count of 0 when the learner has every decoration. */
export function giveGift(learners: Learners, uid: number, count: number): { _giftid: number; _count: number } {
  const { petInfo } = learners.get(uid).extra;
  const _giftid = chooseGift(petInfo);
  const given = _giftid !== undefined && addGiftPieces(petInfo, _giftid, count);
  if (!given) return { _giftid: 0, _count: 0 };
  learners.change(uid, { petInfo: given.petInfo });
  return { _giftid, _count: count };
}

export function gifts(school: School, learners: Learners) {
  school.on(StudyInfoGiftReq, ({ _type }, { uid }) => (_type === DAILY_PRACTICE ? forDailyPractice(uid) : timed(uid)), {
    once: 'daily',
  });

  function timed(uid: number): StudyInfoGiftAck {
    const now = school.clock.seconds();
    const { nextGiftTime } = learners.get(uid).extra;
    if (nextGiftTime > now) {
      school.wishes.noteIdle();
      return new StudyInfoGiftAck(0, { _count: 0, _nextGiftTime: nextGiftTime });
    }
    const _nextGiftTime = now + HOURS_BETWEEN_GIFTS * 3600;
    const gift = giveGift(learners, uid, pieces.timed);
    learners.change(uid, { nextGiftTime: _nextGiftTime });
    learners.countActivity(uid, activities.timedGift);
    return new StudyInfoGiftAck(0, { ...gift, _nextGiftTime });
  }

  function forDailyPractice(uid: number): StudyInfoGiftPush {
    if (!isPracticeDue(school, learners, uid)) throw refused('今天的礼物已经领取过了');
    const gift = giveGift(learners, uid, pieces.dailyPractice);
    learners.countActivity(uid, activities.dailyPractice);
    learners.countRightAnswers(uid, practiceOfToday(school, learners, uid).length);
    learners.change(uid, { dayTaskTime: school.clock.seconds() });
    return new StudyInfoGiftPush(0, { ...gift, _type: DAILY_PRACTICE });
  }
}
