/** Every request over the connection by its class, with what answers it when all went well. */
import type {
  CGInfoAck,
  CommitExerciseResultAck,
  CommonAck,
  DuihuanAck,
  DuihuanRecordAck,
  GetTmAck,
  LiveChatMsgAck,
  LiveLoadListAck,
  LoginAck,
  OnlineListAck,
  RaceStage1Ack,
  SignAck,
  StudyInfoAck,
  StudyInfoGiftAck,
  StudyInfoGiftPush,
  WQZhanjiListAck,
} from '@/protocol';

interface PacketAnswers {
  LoginReq: LoginAck;
  VerifyPhoneReq: CommonAck;
  BindReq: CommonAck;

  StudyInfoReq: StudyInfoAck;
  /** a gift when the progress has earned one */
  StudyInfoSaveNotify: StudyInfoGiftPush | CommonAck;
  /** the timed gift, or the one for the daily practice */
  StudyInfoGiftReq: StudyInfoGiftAck | StudyInfoGiftPush;
  SignReq: SignAck;
  GetSubjectTmReq: GetTmAck;
  CGInfoReq: CGInfoAck;
  CommitExerciseResultReq: CommitExerciseResultAck;
  DuihuanReq: DuihuanAck;
  DuihuanRecordReq: DuihuanRecordAck;

  OnlineListReq: OnlineListAck;
  FriendReq: OnlineListAck;
  MakeFriendReq: CommonAck;
  ChallengeReq: CommonAck;
  ChallengeAgreeReq: CommonAck;
  EnterRoomReq: CommonAck;
  OprationReq: CommonAck;
  WQZhanjiListReq: WQZhanjiListAck;

  /** the bracket when that was asked for */
  RaceOperateReq: RaceStage1Ack | CommonAck;
  UserRequest: CommonAck;

  DissolveReq: CommonAck;
  LiveRoomStartReq: CommonAck;
  LiveChatMsgReq: LiveChatMsgAck;
  LiveLoadListReq: LiveLoadListAck;
}

/** The class of a request that somebody answers. All other packets are only told. */
export type RequestName = keyof PacketAnswers;

/** What the server answers; nothing to a packet that only tells. */
export type PacketAnswer<Name extends string> = Name extends RequestName ? PacketAnswers[Name] : never;
