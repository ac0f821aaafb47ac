/*
 * Takes the wish for a new lesson, checks it and hands it on as a plan, and answers what lessons
 * are coming and how many password lessons are left. A body must first fit one of two schemas, for
 * a class or for everybody. Only then is it checked against the clock, the lessons already open,
 * the rights in the class and the weekly quota. No counters are kept here: the numbers are worked
 * out from the stored and coming lessons on each call.
 */
import { z } from 'zod';
import { audiences, CLASS_LESSON_SEATS, CLASS_MINUTES, classLessonPrice, LONGEST_DESC, PASSWORD_LENGTH } from '@/live';
import { PASSWORD_MINUTES, PUBLIC_MINUTES, SINGLE_GROUP } from '@/live';
import { LiveListAck, LiveRoomInfo } from '@/protocol';
import { startOfWeek } from '@/school';
import { text, whole } from '../core/calls';
import { Refusal, refused } from '../core/refusal';
import { nameplateOf } from './chat';
import { sealPassword } from './password';
import type { Plan } from './tables';
import type { Live } from './types';

const PASSWORD_LESSONS_A_WEEK = 3;
const MOST_OPEN = 10;
const FURTHEST = 15 * 24 * 3600;
/** The code under which the dialogs expect every refusal. */
const NOT_CREATED = 1;

/**
 * The body carries seconds and the lists hold minutes, so 30 becomes 1800; a length in between is
 * refused.
 */
const secondsOf = (minutes: readonly number[]) => z.literal(minutes.map((length) => length * 60));
const levels = audiences.map(({ level }): number => level);
/**
 * The pattern also accepts an empty text, which means no password. A class lesson may have a
 * shorter one, such as `a1`; only `forAll` insists on the full length.
 */
const pwd = text(PASSWORD_LENGTH)
  .regex(/^[A-Za-z\d]*$/)
  .default('');
const either = { start_time: z.int(), pwd, game: z.literal('live') };

const ofClass = z.object({
  ...either,
  type: z.int().positive(),
  duration: secondsOf(CLASS_MINUTES),
  limit: z.literal(CLASS_LESSON_SEATS),
  desc: text(LONGEST_DESC),
});

/**
 * `tolv` must lie below `fromlv`: 15 to 4 passes, 4 to 7 does not.
 */
const forAll = z
  .object({
    ...either,
    type: z.literal(0).default(0),
    duration: secondsOf(PUBLIC_MINUTES),
    fromlv: z.literal(levels),
    tolv: z.literal([...levels, SINGLE_GROUP]),
    desc: text(LONGEST_DESC).min(1),
  })
  .refine(({ fromlv, tolv }) => tolv < fromlv)
  .refine(({ pwd, duration }) => !pwd || (pwd.length === PASSWORD_LENGTH && duration === PASSWORD_MINUTES * 60));

/**
 * No body fits both, as a class lesson needs a positive `type` and a public one 0 or none.
 */
const wish = z.union([ofClass, forAll]);

/** The list of lessons, and new ones. */
export function scheduling({ school, accounts, classes, lessons }: Live) {
  /** -1 without a quota. */
  function passwordLessonsLeft(uid: number): number {
    // Counts by the time of creation, not of the start, and lessons that are over still count.
    const used = lessons.tables.publicWithPassword(uid, startOfWeek(school.clock.seconds()));
    // Somebody who made four lessons as a teacher and then lost that role would come to 3 - 4 =
    // -1, which means no quota; the maximum turns it into 0.
    return accounts.isTeacher(uid) ? -1 : Math.max(0, PASSWORD_LESSONS_A_WEEK - used);
  }

  function planOf(creator: number, body: z.infer<typeof wish>): Plan {
    const { type: cid, desc: about, start_time: start, duration } = body;
    const ahead = start - school.clock.seconds();
    if (ahead <= 0) throw refused('开课时间不能小于等于当前时间！');
    if (ahead > FURTHEST) throw refused('只能创建15天以内的课堂');
    // Public and class lessons count together here.
    const open = lessons.coming().filter(({ info }) => info._creator === creator);
    if (open.length >= MOST_OPEN) throw refused(`最多同时创建${MOST_OPEN}个课堂`);

    const plan = { creator, cid, about, start, duration, password: sealPassword(body.pwd) };
    // Tells the two schemas apart. zod drops keys a schema does not name, so a `limit` sent with a
    // public lesson is gone by now.
    if ('limit' in body) {
      classes.permit(cid, creator, 'holdLessons');
      const price = classLessonPrice(accounts.get(creator)!.role, body.limit, duration / 60);
      return { ...plan, fromlv: 0, tolv: 0, seats: body.limit, price };
    }
    // Compares with 0 exactly, since -1 stands for no quota and must pass.
    if (body.pwd && passwordLessonsLeft(creator) === 0) throw refused('本周的密码课堂次数已用完');
    return { ...plan, fromlv: body.fromlv, tolv: body.tolv, seats: 0, price: 0 };
  }

  school.api(
    'live/create',
    { body: wish, once: 'buying', misfit: { errcode: NOT_CREATED, errmsg: '参数错误' } },
    (call) => {
      try {
        lessons.create(planOf(call.uid, call.body));
        // Only what is made costs.
        if (!call.body.type) school.budget.spend('publicLesson', call);
        return { errcode: 0 };
      } catch (error) {
        // Whatever code a refusal had, the dialog gets 1, and a refusal without words gets a
        // general message. Other errors pass on unchanged.
        throw error instanceof Refusal ? new Refusal(NOT_CREATED, error.message || '没有权限') : error;
      }
    },
  );

  school.api('live/leftcount', { reads: true }, ({ uid }) => ({ errcode: 0, data: passwordLessonsLeft(uid) }));

  school.api('live/list', { query: z.object({ type: whole.default(0) }), reads: true }, ({ uid, query: { type } }) => {
    // Type 0 is the public list and needs no membership.
    if (type && !classes.roleOf(type, uid)) throw refused('你不是这个班级的成员');
    const listed = lessons.coming().filter(({ info }) => info._type === type);
    // A set, so that a creator of several lessons is named once.
    const creators = new Set(listed.map(({ info }) => info._creator));
    return new LiveListAck(false, {
      _rooms: listed.map(({ info, users }) => new LiveRoomInfo({ ...info, _online: users.length })),
      _creators: [...creators].map((creator) => nameplateOf(accounts, creator)),
    });
  });
}
