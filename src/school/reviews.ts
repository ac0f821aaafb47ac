/** Looks back at a game, by the computer or by a teacher. What they cost stands in `remoteConfig`. */

/** A kind of review by a teacher, with its price. */
export interface ReviewPrice {
  pay_idx: number;
  title: string;
  coin: number;
  sort: number;
  /** chosen at first */
  defCheck?: boolean | number;
}

/** So long a request waits for its film; then the coins go back. */
export const REVIEW_DAYS = 1;

/** A request for a teacher's review, as the lists show it. */
export interface ReviewRequest {
  /** the game's global id */
  review_id: string;
  creator_id: number;
  creator_name: string;
  desc: string;
  pay_idx: number;
  pay_coin: number;
  /** Unix seconds */
  ctime: number;
  /** 1: the review is done */
  status: number;
}

/** What a teacher copies from the request's card, and names the film by. */
export const reviewFilmName = ({ creator_id, review_id }: Pick<ReviewRequest, 'creator_id' | 'review_id'>) =>
  `${creator_id}_${review_id}`;
