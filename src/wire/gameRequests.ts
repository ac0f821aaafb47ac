/** What the players of a game ask of each other: one asks, the other's app shows a question and answers. */
import { opration_type } from '@/protocol';

const { shengqianghuiqi, tongyihuiqi, shengqingheqi, tongyiheqi, tongyidianmu } = opration_type;

export interface GameRequest {
  name: string;
  /** the operations that ask and answer */
  asks: number;
  answers: number;
  yes: string;
  no: string;
  /** seconds until the question says no by itself */
  sec: number;
}

const undo: GameRequest = {
  name: '悔棋',
  asks: shengqianghuiqi,
  answers: tongyihuiqi,
  yes: 'ty',
  no: 'bty',
  sec: 20,
};
const draw: GameRequest = { ...undo, name: '和棋', asks: shengqingheqi, answers: tongyiheqi };
const count: GameRequest = {
  name: '点目',
  asks: tongyidianmu,
  answers: tongyidianmu,
  yes: 'tydm',
  no: 'btydm',
  sec: 15,
};

export const gameRequests = { undo, draw, count };
export type RequestKind = keyof typeof gameRequests;

/** A counting that the other player can't refuse. */
export const FORCED_COUNT = tongyidianmu | 0x100;

/** In place of an answer: the room has passed the own request on. */
export const ECHO = 'self';
