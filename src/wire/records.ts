/** The records that HTTP calls answer with, and that belong to no other room. */
import type { DataObject, tgExercise, UserInfo } from '@/protocol';
import type { StudyFigures } from '@/school';

type PublicFields =
  '_id' | '_nickname' | '_photo' | '_exp' | '_coin' | '_win' | '_fail' | '_birthday' | '_serverid' | '_gate_id';

/** A user as others see them. */
export interface UserRecord extends Pick<UserInfo, PublicFields> {
  cls_id?: number;
  cls_name?: string;
  cls_desc?: string;
  /** places counted from 0: on the class's board of the week, and in the points race */
  cls_rank?: number | null;
  race_rank?: number | null;
}

export interface RecommendedMove {
  /** a column letter and a row number, or "pass" */
  move: string;
  /** the expected moves, beginning with the recommended one */
  pv: string[];
  winrate: number;
}

/** One day of study. */
export interface StudyDay extends StudyFigures {
  /** the passed stages: course × 10 + stage */
  lesson: number[];
  /** as in 20240515 */
  day: number;
}

/** A packet's fields, as JSON carries them. */
type FieldsOf<Packet> = Omit<Packet, keyof DataObject>;

export type ProblemRecord = FieldsOf<tgExercise>;

/** A problem that the user has marked, and when (in Unix seconds). */
export type FavouriteProblem = ProblemRecord & { _vid?: string | number; _add_time: number };

/** Who the user is to WeChat, or why it doesn't say. */
export interface WeChatAnswer {
  _type: 'wxweblogin';
  errcode?: number;
  errmsg?: string;
  nickname?: string;
  sex?: number;
  headimgurl?: string;
  province?: string;
  city?: string;
  openid?: string;
  unionid?: string;
}
