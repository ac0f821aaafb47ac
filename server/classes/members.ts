/*
 * Handles the list of members, adding, removing and renaming them, and the leaving that goes with
 * a deleted account. `memberRecord` gathers a member's figures from several stores, both for the
 * list and for the notice about a newcomer. `remove` serves the request as well as the deletion,
 * so both tell the class in the same way. Whatever a notice says about the time before a change is
 * read before that change.
 */
import { z } from 'zod';
import { ErrorCode, user_mask } from '@/protocol';
import { type ClassMember, limitClassNickName, mayRemove, periodOf } from '@/school';
import { hasFlag, publicInfo } from '../accounts/userRecords';
import { flag, text, whole } from '../core/calls';
import { nameFrom } from '../core/names';
import { alreadySo, Refusal, refused } from '../core/refusal';
import { noRight } from './classes';
import { ofClass } from './founding';
import type { ClassParts } from './parts';

const ofMember = z.object({ clsid: whole, uid: whole });

function memberRecord(
  { school, accounts, learners, studyDays, classes, boards }: ClassParts,
  cid: number,
  uid: number,
): ClassMember {
  // The account must exist; callers pass members or an account they have just looked up.
  const user = publicInfo(school, accounts.get(uid)!);
  const { index, subIdx } = learners.study(uid);
  const now = school.clock.seconds();
  const week = periodOf('week', now);
  const figures = studyDays.sum(uid, week.period, now);
  // `clsid` is the member's active class, which may differ from `cid`, while `cnick` and `ctrb`
  // belong to `cid`. In `a` lesson and stage become one number: lesson 4, stage 2 gives 42.
  return {
    id: uid,
    nick: user._nickname,
    cnick: classes.nicknameOf(cid, uid),
    photo: user._photo,
    clsid: classes.idsOf(uid)[0],
    gate: user._gate_id,
    serverid: user._serverid,
    progress: `${index}.${subIdx}`,
    win: user._win,
    fail: user._fail,
    week: {
      a: learners.stagesFinishedSince(uid, week.period).map(({ lesson, stage }) => lesson * 10 + stage),
      b: figures.test_cnt,
      c: figures.test_sec,
      e: figures.video_sec,
      f: figures.duiyi_cnt,
      g: figures.duiyi_succ_cnt,
      ctrb: boards.shareOf(week, cid, uid),
    },
  };
}

/** Who comes, who goes, and what they are called. */
export function members(parts: ClassParts) {
  const { school, accounts, classes, notices } = parts;

  function memberRole(cid: number, uid: number) {
    const role = classes.roleOf(cid, uid);
    if (!role) throw refused('对方不是班级成员');
    return role;
  }

  function remove(clsid: number, uid: number, by: number) {
    // The nickname lies in the membership row, so it has to be read before `leave` deletes that
    // row.
    const jv = { uid, cnick: classes.nicknameOf(clsid, uid), photo: accounts.get(uid)!.photo };
    // Taken before the removal, so the one who goes is among the recipients.
    const to = classes.membersOf(clsid);
    classes.leave(clsid, uid);
    return notices.announce({ type: 'cls/user/del', clsid, jv }, { by, to });
  }

  school.api('cls/members', { query: ofClass, reads: true }, ({ query: { clsid } }) => {
    const { teachers, students } = classes.rollOf(clsid);
    const record = (uid: number) => memberRecord(parts, clsid, uid);
    return { errcode: 0, teachers: teachers.map(record), students: students.map(record) };
  });

  school.api(
    'cls/user/add',
    { body: ofMember.extend({ teacher: flag.default(false) }), once: 'settling' },
    ({ uid: by, body }) => {
      const { clsid, uid, teacher } = body;
      classes.permit(clsid, by, 'add');
      const account = accounts.get(uid);
      if (!account) throw new Refusal(ErrorCode.error_user_notexist, '用户不存在');
      if (classes.roleOf(clsid, uid)) throw alreadySo('对方已经是班级成员');
      if (hasFlag(account, user_mask.forbid_join_cls)) throw refused('对方拒绝加入班级');
      // Joining precedes the record, which then counts the new class among the user's own: for
      // somebody without a class it becomes the active one.
      classes.join(clsid, uid, teacher);
      const jv = { ...memberRecord(parts, clsid, uid), teacher };
      return notices.announce({ type: 'cls/user/add', clsid, jv }, { by });
    },
  );

  school.api('cls/user/del', { body: ofMember, once: 'removing' }, ({ uid: by, body: { clsid, uid } }) => {
    // Whoever removes somebody else needs only `takePart` here; the next line compares the two
    // roles. It also refuses a target who is no member, before `mayRemove` is asked. Leaving by
    // oneself skips that line.
    classes.permit(clsid, by, uid === by ? 'leave' : 'takePart');
    if (uid !== by && !mayRemove(classes.roleOf(clsid, by), memberRole(clsid, uid))) throw noRight();
    return remove(clsid, uid, by);
  });

  accounts.deletions.add((uid) => {
    for (const cid of classes.idsOf(uid)) {
      // Classes that the user heads are left to the listener in `founding`, which disbands them.
      // `forget` runs for each class in the list, headed or not.
      if (classes.roleOf(cid, uid) !== 'head') remove(cid, uid, uid);
      notices.forget(cid, uid);
    }
  });

  const renaming = ofMember.extend({ nick: text(limitClassNickName) });
  school.api('cls/modify/nick', { body: renaming }, ({ uid: by, body: { clsid, uid, nick: typed } }) => {
    classes.permit(clsid, by, 'rename');
    // Called only for its refusal: a rename of somebody who is no member would match no row and
    // still be announced.
    memberRole(clsid, uid);
    const nick = nameFrom(typed);
    // Built before the rename, or `oldnick` would already be the new name.
    const jv = { uid, nick, oldnick: classes.nicknameOf(clsid, uid), photo: accounts.get(uid)!.photo };
    classes.rename(clsid, uid, nick);
    return notices.announce({ type: 'cls/modify/nick', clsid, jv }, { by });
  });
}
