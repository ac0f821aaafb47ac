import { GetSubjectTmReq, type GetTmAck } from '@/protocol';
import { conn, type ReplyHandler } from './conn';

interface Asked {
  subjectId: string;
  callBackFunc: ReplyHandler<GetTmAck>;
}

/** The problems of a problem set. */
export function getSubjectContentWb({ subjectId, callBackFunc }: Asked): void {
  conn.request(new GetSubjectTmReq(true, { _subject_id: subjectId }), callBackFunc);
}
