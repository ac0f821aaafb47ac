/*
 * Handles founding, editing, disbanding, listing and choosing classes. A handler checks texts and
 * rights first, then changes the stored class, and last announces the change to the members.
 * Disbanding is shared between the request and the deletion of an account, since a class does not
 * outlive its founder's account. The requests that only read build their answers from `Classes`
 * and `Desks`.
 */
import { z } from 'zod';
import { type ClassInfo, type ClassTexts, configured, faultOfClassTexts, maskOfChanges } from '@/school';
import { tellUser } from '../accounts/news';
import { remoteConfigOf } from '../config/remoteConfig';
import { text, whole } from '../core/calls';
import { refused } from '../core/refusal';
import { replyWith } from './notices';
import type { ClassParts } from './parts';

/** Far beyond every limit: what is merely too long is refused with the words that say so. */
const typed = text(2000).optional();
const texts = z.object({ name: typed, loc: typed, desc: typed });
export const ofClass = z.object({ clsid: whole });

const NO_CLASS: ClassInfo = {
  name: '',
  loc: '',
  desc: '',
  notice: '',
  deskList: [],
  creator: 0,
  teachers: [],
  students: [],
};

/**
 * Passes in silence when there is no fault, and otherwise refuses with the words that
 * `faultOfClassTexts` chose.
 */
function check(wanted: Partial<ClassTexts>) {
  const fault = faultOfClassTexts(wanted);
  if (fault) throw refused(fault);
}

/** A class from its founding to its end, and each user's choice among the own ones. */
export function founding({ school, accounts, classes, notices, desks }: ClassParts) {
  school.api('cls/create', { body: texts, once: 'buying' }, ({ uid, body }) => {
    // Has to come before the charge, so that nobody pays for a class whose texts are refused.
    check(body);
    const price = configured(remoteConfigOf(school.settings), 'cls_creat_coin');
    // Charged before the class is made: if the charge throws, no class comes into being.
    tellUser(school, uid, { coin: accounts.charge(uid, price) });
    const { cid } = classes.create(uid, body);
    // The founder has already joined, so the entry counts one member.
    return notices.announce({ type: 'cls/create', clsid: cid, jv: classes.entryOf(cid) }, { by: uid });
  });

  school.api('cls/modify', { body: texts.extend({ ...ofClass.shape, notice: typed }) }, ({ uid, body }) => {
    const before = classes.permit(body.clsid, uid, 'edit');
    // What the request leaves out keeps its stored value. With only `name` sent, `after` holds the
    // new name and the old three other texts, and the check covers them all.
    const { clsid, name, loc, desc, notice } = { ...before, ...body };
    const after = { name, loc, desc, notice };
    check(after);
    const change = { type: 'cls/modify' as const, clsid, jv: { ...after, mask: maskOfChanges(before, after) } };
    // A mask of 0 means that nothing differs: the asker gets a reply, but nothing is stored or
    // announced.
    if (!change.jv.mask) return replyWith(change);
    classes.rewrite(clsid, after);
    return notices.announce(change, { by: uid });
  });

  function disband(clsid: number) {
    // Read before the class goes, because the notice needs its recipients afterwards.
    const to = classes.membersOf(clsid);
    classes.disband(clsid);
    return notices.announce({ type: 'cls/del', clsid, jv: {} }, { to });
  }

  school.api('cls/del', { body: ofClass, once: 'removing' }, ({ uid, body }) =>
    disband(classes.permit(body.clsid, uid, 'disband').cid),
  );

  accounts.deletions.add((uid) => {
    // Only the classes that the user heads end here; leaving the others is up to `members`.
    for (const cid of classes.idsOf(uid)) if (classes.roleOf(cid, uid) === 'head') disband(cid);
  });

  school.api('cls/info', { query: ofClass, reads: true }, ({ query: { clsid } }) => {
    // A child without a class asks too, and shall see no error.
    if (clsid === 0) return { errcode: 0, data: NO_CLASS };
    const { name, loc, desc, notice, creator } = classes.known(clsid);
    const data = { name, loc, desc, notice, creator, deskList: desks.listOf(clsid), ...classes.rollOf(clsid) };
    return { errcode: 0, data };
  });

  school.api('user/cls/list', { reads: true }, ({ uid }) => ({
    errcode: 0,
    data: classes.idsOf(uid).map((cid) => classes.entryOf(cid)),
  }));

  school.api('user/cls/exchange', { body: ofClass }, ({ uid, body }) => {
    // `permit` refuses strangers first, so the update finds a membership to mark.
    classes.activate(classes.permit(body.clsid, uid, 'takePart').cid, uid);
    // `data` is a JSON text and not an array; the class just chosen stands first in it.
    return { errcode: 0, data: JSON.stringify(classes.idsOf(uid)) };
  });
}
