import type { Named } from '@/models/challenges';

/** How a game has ended, and what the next one of its kind needs. */
export interface PlayResult {
  /** as the room's first seat sees it */
  type: 'win' | 'fail' | 'peace';
  /** "race0": a race's knockout; none for a watcher */
  roomType?: 'race' | 'race0' | 'novice' | 'challenge';
  opponetUid?: number;
  /** of a novice game: its lines and its `wintype` */
  boardSize?: number;
  roomTypeNumber?: number;
  /** of a challenge: whether the server plays the other seat, and who sits there */
  isRobot?: boolean;
  info?: Named;
  /** of a challenge: the room's settings, as a map and as they came */
  extraInfo?: Record<string, string | undefined>;
  originExtra?: string;
  showReviewBtn?: boolean;
  /** starts the review; the dialog has closed itself by then */
  handleForPlayResutlReview?: () => void;
}
