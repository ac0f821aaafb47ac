import { REVIEW_DAYS, reviewFilmName, type ReviewRequest } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { tellUser } from '../accounts/news';
import { locateFile } from '../core/files';
import type { School } from '../core/school';

const TABLES = `
  CREATE TABLE reviews (
    review_id TEXT NOT NULL,
    creator_id INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    desc TEXT NOT NULL,
    pay_idx INTEGER NOT NULL,
    pay_coin INTEGER NOT NULL,
    ctime INTEGER NOT NULL,
    status INTEGER NOT NULL DEFAULT 0,
    -- a done request that is deleted only leaves the lists: the child keeps the film that it has paid for
    isListed INTEGER NOT NULL DEFAULT 1,
    PRIMARY KEY (review_id, creator_id)
  );
  CREATE INDEX reviews_creator ON reviews (creator_id);
  CREATE INDEX reviews_open ON reviews (status) WHERE status = 0;
`;

const [OPEN, DONE] = [0, 1];

/** Of those that are done, a teacher sees these many. */
const MOST_DONE = 100;
const FOR_TEACHERS = `status = ${OPEN} OR reviews.rowid IN
  (SELECT rowid FROM reviews WHERE status = ${DONE} AND isListed ORDER BY rowid DESC LIMIT ${MOST_DONE})`;
const THAT_ONE = 'review_id = @review_id AND creator_id = @creator_id';

export type ReviewKey = Pick<ReviewRequest, 'review_id' | 'creator_id'>;

/** The children's requests for a teacher's film. One is done when its film lies in the folder, and for good after its day. */
export class TeacherReviews {
  constructor(
    private readonly school: School,
    private readonly accounts: Accounts,
  ) {
    school.migrate('reviews', [TABLES]);
    for (const request of this.find(`status = ${OPEN}`)) this.awaitExpiry(request);
  }

  get(key: ReviewKey): ReviewRequest | undefined {
    return this.find(THAT_ONE, key)[0];
  }

  /** One child's, or without one everybody's that are open and the latest of the others; oldest first. */
  listed(creator_id?: number): ReviewRequest[] {
    return this.find(creator_id ? 'isListed AND creator_id = @creator_id' : FOR_TEACHERS, { creator_id });
  }

  open(): ReviewRequest[] {
    return this.find(`status = ${OPEN}`).filter(({ status }) => status === OPEN);
  }

  /** The players for whom a film of that game exists. */
  doneFor(review_id: string): number[] {
    const requests = this.find('review_id = @review_id', { review_id });
    return requests.filter(({ status }) => status === DONE).map(({ creator_id }) => creator_id);
  }

  create(request: Omit<ReviewRequest, 'creator_name' | 'ctime' | 'status'>) {
    const { school } = this;
    const dated = { ...request, ctime: school.clock.seconds() };
    tellUser(school, request.creator_id, { coin: this.accounts.charge(request.creator_id, request.pay_coin) });
    const columns = 'review_id, creator_id, desc, pay_idx, pay_coin, ctime';
    school.db.prepare(`INSERT INTO reviews (${columns}) VALUES (${columns.replace(/\w+/g, '@$&')})`).run(dated);
    this.awaitExpiry(dated);
  }

  /** What is not done yet is paid back. */
  remove(request: ReviewRequest) {
    const { school } = this;
    const { creator_id: uid, pay_coin, status } = request;
    if (status === DONE) return this.settle(request, false);
    school.db.prepare(`DELETE FROM reviews WHERE ${THAT_ONE}`).run(request);
    tellUser(school, uid, { coin: this.accounts.pay(uid, pay_coin) });
  }

  private awaitExpiry({ review_id, creator_id, ctime }: ReviewKey & { ctime: number }) {
    this.school.at((ctime + REVIEW_DAYS * 86_400) * 1000, () => {
      const request = this.get({ review_id, creator_id });
      // It may have been deleted and made anew since.
      if (request?.ctime !== ctime) return;
      if (request.status === OPEN) this.remove(request);
      else this.settle(request);
    });
  }

  private settle(request: ReviewRequest, isListed = true) {
    this.school.db
      .prepare(`UPDATE reviews SET status = ${DONE}, isListed = isListed AND ? WHERE ${THAT_ONE}`)
      .run(Number(isListed), request);
  }

  private find(condition: string, values: object = {}): ReviewRequest[] {
    const rows = this.school.db
      .prepare(
        `SELECT review_id, creator_id, nickname AS creator_name, desc, pay_idx, pay_coin, ctime, status
        FROM reviews JOIN accounts ON uid = creator_id WHERE ${condition} ORDER BY reviews.rowid`,
      )
      .all(values) as ReviewRequest[];
    const hasFilm = (one: ReviewRequest) =>
      locateFile(this.school.settings.reviews, `${reviewFilmName(one)}.mp4`) !== undefined;
    return rows.map((request) =>
      request.status === OPEN && hasFilm(request) ? { ...request, status: DONE } : request,
    );
  }
}
