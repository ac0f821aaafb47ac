import { CommonAck, ErrorCode } from '@/protocol';

/** A refusal with the text that the user shall read; whatever else is thrown is a fault of ours. */
export class Refusal extends Error {
  constructor(
    readonly code: number,
    message = '',
  ) {
    super(message);
  }
}

/** It is so already: whoever has brought that about, and never heard of it, is told so instead. */
export class AlreadySo extends Refusal {}

/** A refusal whose text says it all. */
export const refused = (why: string) => new Refusal(ErrorCode.error_fail, why);

export const alreadySo = (why: string) => new AlreadySo(ErrorCode.error_fail, why);

/** For what no app of ours would send. */
export const misfit = () => new Refusal(ErrorCode.error_fail, '参数错误');

/** The app's automatic logins keep silent about `error_fail`. */
export const tooOften = () => new Refusal(ErrorCode.error_internerror, '操作太频繁，请稍后再试');

export const loginExpired = () => new Refusal(ErrorCode.error_sid_expired, '请重新登录');

export const succeeded = () => new CommonAck(0, { _error: ErrorCode.error_ok });
