import { z } from 'zod';
import { ServerNotify } from '@/protocol';
import type { ClassMessage, ClassNotice } from '@/wire';
import { text, whole } from '../core/calls';
import type { School } from '../core/school';
import { type Classes, noRight } from './classes';

/** of each class, so that nobody fills the disk with them */
const MOST_KEPT = 1000;
/** The notices that the app can put into words. */
const FOR_THE_FEED = ['cls/create', 'cls/modify', 'cls/user/add', 'cls/user/del', 'cls/modify/nick', 'cls/user/study'];

/** Whom a line of the feed is about: the account that it names, or else its writer. */
const ABOUT = "coalesce(jv ->> '$.id', jv ->> '$.uid', jv ->> '$.opuid')";

interface Occasion {
  /** who acted; needed for what the feed keeps */
  by?: number;
  /** who hears of it, if not the present members */
  to?: number[];
}

export const replyWith = (notice: ClassNotice) => ({ errcode: 0, data: JSON.stringify(notice) });

/** The one road of every change in a class: into its feed, to its members, and back to who asked for it. */
export class Notices {
  constructor(
    private readonly school: School,
    private readonly classes: Classes,
  ) {}

  announce(notice: ClassNotice, { by, to = this.classes.membersOf(notice.clsid) }: Occasion = {}) {
    const { type, clsid, jv } = notice;
    if (FOR_THE_FEED.includes(type)) {
      const { db, clock } = this.school;
      const write = db.prepare('INSERT INTO classFeed (cid, type, jv, ctime) VALUES (?, ?, ?, ?)');
      write.run(clsid, type, JSON.stringify({ ...jv, opuid: by }), clock.seconds());
      db.prepare(
        'DELETE FROM classFeed WHERE id IN (SELECT id FROM classFeed WHERE cid = ? ORDER BY id DESC LIMIT -1 OFFSET ?)',
      ).run(clsid, MOST_KEPT);
    }
    const reply = replyWith(notice);
    this.school.pushAll(to, new ServerNotify(false, { jv: reply.data }));
    return reply;
  }

  /** What a class reads about an account goes with it. */
  forget(clsid: number, uid: number) {
    this.school.db.prepare(`DELETE FROM classFeed WHERE cid = ? AND ${ABOUT} = ?`).run(clsid, uid);
  }
}

/** A page of one of a class's lists. */
export const classPage = z.object({
  clsid: whole,
  count: whole.pipe(z.int().min(0).max(100)),
  skip: whole.pipe(z.int().min(0)).default(0),
});

const line = text(200).default('');
const message = z.object({ type: text(40), clsid: whole, title: line, desc: line, icon: line });

export function classFeed(school: School, classes: Classes, notices: Notices) {
  school.api('cls/msglist', { body: classPage, reads: true }, ({ uid, body }) => {
    classes.permit(body.clsid, uid, 'takePart');
    // A deleted account may have left the class long before.
    const rows = school.db
      .prepare(
        `SELECT id, type, jv, ctime FROM classFeed WHERE cid = @clsid AND ${ABOUT} IN (SELECT uid FROM accounts)
          ORDER BY id DESC LIMIT @count OFFSET @skip`,
      )
      .all(body) as (Omit<ClassMessage, 'jv'> & { jv: string })[];
    return { errcode: 0, data: rows.map((row) => ({ ...row, jv: JSON.parse(row.jv) })) };
  });

  /** A member tells the class about the own study; no other event can be raised on somebody's device. */
  school.api('cls/addmsg', { body: message, once: 'making' }, ({ uid, request, body }) => {
    const { type, clsid } = body;
    if (type !== 'cls/user/study' || !classes.roleOf(clsid, uid)) throw noRight();
    school.budget.spend('classNotice', { uid, request });
    const write = (words: string) => words.replaceAll('${nick}', () => classes.nicknameOf(clsid, uid));
    const jv = { _title: write(body.title), _desc: write(body.desc), _icon: write(body.icon) };
    const notice: ClassNotice = { type, clsid, jv };
    notices.announce(notice, { by: uid, to: classes.membersOf(clsid).filter((member) => member !== uid) });
    return { errcode: 0, data: notice };
  });
}
