/*
 * Keeps classes and their members in the school database and decides what a user may do in a
 * class. Nothing is cached: each method reads or writes the tables at once, so a caller that still
 * needs members or nicknames after a removal has to read them first. `disbandings` and `leavings`
 * are told before the rows go. Most request handlers start with `permit`, which joins the lookup
 * of the class with the check of the role.
 */
import { ErrorCode } from '@/protocol';
import { type ClassDeed, type ClassEntry, type ClassRole, type ClassTexts, mayInClass } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { Listeners } from '../core/listeners';
import { Refusal, refused } from '../core/refusal';
import type { School } from '../core/school';
import { forgetAnswersAbout } from '../core/wishes';
import { classTables } from './tables';

export interface SchoolClass extends ClassTexts {
  cid: number;
  creator: number;
}

/**
 * A function and not a constant, so that each refusal is an object of its own.
 */
export const noRight = () => new Refusal(ErrorCode.error_no_right, '没有权限');

/** The classes and who belongs to them. It tells no app of a change: that is for `Notices`. */
export class Classes {
  /** A class is about to be disbanded. */
  readonly disbandings = new Listeners<[cid: number]>();
  /** A member is about to leave a class that goes on. */
  readonly leavings = new Listeners<[cid: number, uid: number]>();

  constructor(
    private readonly school: School,
    private readonly accounts: Accounts,
  ) {
    // Has to run before a statement on these tables is prepared, because SQLite cannot prepare a
    // query on a missing table.
    school.migrate('classes', classTables);
  }

  create(creator: number, { name, desc = '', loc = '' }: Partial<ClassTexts>): SchoolClass {
    const { lastInsertRowid } = this.school.db
      .prepare('INSERT INTO classes (name, desc, loc, creator, ctime) VALUES (?, ?, ?, ?, ?)')
      .run(name, desc, loc, creator, this.school.clock.seconds());
    // `disband` builds the same key, for example `class 7`, to forget the answers tied to this
    // class.
    this.school.wishes.noteMade(`class ${lastInsertRowid}`);
    const created = this.known(Number(lastInsertRowid));
    // Joining right here gives the founder the lowest rowid in the class, and `membersOf` relies
    // on that order.
    this.join(created.cid, creator, true);
    return created;
  }

  get(cid: number): SchoolClass | undefined {
    return this.school.db.prepare('SELECT * FROM classes WHERE cid = ?').get(cid) as SchoolClass | undefined;
  }

  /** Refuses an id that names no class. */
  known(cid: number): SchoolClass {
    const found = this.get(cid);
    if (!found) throw refused('班级不存在');
    return found;
  }

  /** The class, for a user who may do that there; refuses everybody else. */
  permit(cid: number, uid: number, deed: ClassDeed): SchoolClass {
    // An unknown class is refused before the role is looked at, so the user learns which of the
    // two is the matter.
    const found = this.known(cid);
    if (!mayInClass(this.roleOf(cid, uid), deed)) throw noRight();
    return found;
  }

  entryOf(cid: number): ClassEntry {
    const { name, desc, loc } = this.known(cid);
    return { cid, name, desc, loc, num: this.membersOf(cid).length };
  }

  /**
   * Overwrites all four texts, so the caller must pass the old value of whatever shall stay.
   */
  rewrite(cid: number, { name, desc, loc, notice }: ClassTexts) {
    this.school.db
      .prepare('UPDATE classes SET name = ?, desc = ?, loc = ?, notice = ? WHERE cid = ?')
      .run(name, desc, loc, notice, cid);
  }

  disband(cid: number) {
    // Listeners come first, while the class can still be looked up; `Desks` removes its desks at
    // this point.
    this.disbandings.tell(cid);
    forgetAnswersAbout(this.school.db, `class ${cid}`);
    this.school.db.prepare('DELETE FROM classes WHERE cid = ?').run(cid);
  }

  join(cid: number, uid: number, teacher = false) {
    this.school.db
      .prepare('INSERT OR IGNORE INTO classMembers (cid, uid, teacher) VALUES (?, ?, ?)')
      .run(cid, uid, Number(teacher));
  }

  leave(cid: number, uid: number) {
    this.leavings.tell(cid, uid);
    this.school.db.prepare('DELETE FROM classMembers WHERE cid = ? AND uid = ?').run(cid, uid);
  }

  /** A user's classes, the active one first. */
  idsOf(uid: number): number[] {
    // Classes with equal `activated` follow in the order of joining.
    const ids = this.school.db.prepare('SELECT cid FROM classMembers WHERE uid = ? ORDER BY activated DESC, rowid');
    return ids.pluck().all(uid) as number[];
  }

  activate(cid: number, uid: number) {
    // One more than the user's highest value puts the class in front: with 0, 3 and 5 stored, the
    // chosen class gets 6. A user who is no member matches no row, and nothing changes.
    const latest = '(SELECT MAX(activated) FROM classMembers WHERE uid = @uid)';
    this.school.db
      .prepare(`UPDATE classMembers SET activated = ${latest} + 1 WHERE cid = @cid AND uid = @uid`)
      .run({ cid, uid });
  }

  /** In the order in which they came, so the founder first. */
  membersOf(cid: number): number[] {
    const uids = this.school.db.prepare('SELECT uid FROM classMembers WHERE cid = ? ORDER BY rowid');
    return uids.pluck().all(cid) as number[];
  }

  rollOf(cid: number): { teachers: number[]; students: number[] } {
    const uids = this.school.db.prepare('SELECT uid FROM classMembers WHERE cid = ? AND teacher = ? ORDER BY rowid');
    return { teachers: uids.pluck().all(cid, 1) as number[], students: uids.pluck().all(cid, 0) as number[] };
  }

  /** Nothing for a stranger. */
  roleOf(cid: number, uid: number): ClassRole | undefined {
    // The founder is tested first, being stored as a teacher too. The join starts from the
    // membership, so whoever has no member row gets undefined.
    const role = "CASE WHEN uid = creator THEN 'head' WHEN teacher THEN 'teacher' ELSE 'student' END";
    const query = `SELECT ${role} FROM classMembers JOIN classes USING (cid) WHERE cid = ? AND uid = ?`;
    return this.school.db.prepare(query).pluck().get(cid, uid) as ClassRole | undefined;
  }

  /** The name under which the class knows a member. */
  nicknameOf(cid: number, uid: number): string {
    const nick = this.school.db.prepare('SELECT nick FROM classMembers WHERE cid = ? AND uid = ?').pluck();
    // An empty nick counts as none, hence `||`. The account must exist, or reading its nickname
    // throws.
    return (nick.get(cid, uid) as string | undefined) || this.accounts.get(uid)!.nickname;
  }

  rename(cid: number, uid: number, nick: string) {
    this.school.db.prepare('UPDATE classMembers SET nick = ? WHERE cid = ? AND uid = ?').run(nick, cid, uid);
  }
}
