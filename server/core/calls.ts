/** What an HTTP call declares of itself, and what its handler gets. */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { z } from 'zod';
import type { DataObject } from '@/protocol';
import type { CallName, Calls } from '@/wire';
import type { Once } from './wishes';

export interface ApiCall<Body = unknown, Query = unknown> {
  method: string;
  /** the path behind the api base, or of a page */
  path: string;
  /** as declared; nothing where none is */
  body: Body;
  query: Query;
  /** whose ticket came along, 0 for none */
  uid: number;
  request: IncomingMessage;
  response: ServerResponse;
}

/** A packet and bytes go out as they are, a text as text, everything else as JSON; nothing when the handler has answered itself. */
export type ApiAnswer = DataObject | Buffer | string | object | void;
/** Slow work that changes the data ends in a function: the step that does so, and answers. */
export type ApiResult<Answer = ApiAnswer> = Answer | void | Promise<Answer | void | (() => Answer)>;
/** The same where it is kept for a repetition: one packet or JSON, and of slow work what its last step answers. */
export type KeptResult<Answer, One = Exclude<Answer, Uint8Array | string | void>> = One | Promise<() => One>;
export type ApiHandler<Body, Query, Result = ApiResult> = (call: ApiCall<Body, Query>) => Result;

/** A call's name fits only beside a shape that takes what the app asks by it. */
export type Understood<Name extends CallName, Asked> = Calls[Name]['asks'] extends Asked ? unknown : never;

export interface ApiShape<Body, Query, Asked = any, Kind = Once | undefined> {
  /** of the parsed JSON, which is an empty record for nothing, and the text itself when it is no JSON */
  body?: z.ZodType<Body, Asked>;
  /** of a record of texts */
  query?: z.ZodType<Query, Asked>;
  /** answers callers without a ticket too: what the app asks before its login, and what tells about no child */
  open?: boolean;
  /** The handler changes nothing in the data, and so never waits for those who do. */
  reads?: boolean;
  /** what it does, where a lost answer must not make it happen twice */
  once?: Kind;
  /** the bytes that the body may have, where the usual 16 KB are too few */
  largest?: number;
  /** the answer to what doesn't fit, in place of the usual refusal */
  misfit?: ApiAnswer;
}

export interface Route extends ApiShape<unknown, unknown> {
  handler: ApiHandler<any, any>;
}

/** Every text has a length. */
export const text = (longest: number) => z.string().max(longest);

/** A whole number, also as its digits: a query knows nothing else, and some screens pass on what was typed. */
export const whole = z.union([
  z.int(),
  z
    .string()
    .regex(/^-?\d{1,15}$/)
    .transform(Number),
]);

/** On or off, also as 1 or 0. */
export const flag = z.union([z.boolean(), z.literal([0, 1]).transform(Boolean)]);
