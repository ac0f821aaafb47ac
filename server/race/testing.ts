/** A race's week as tests play it. */
import { CommonAck, RaceOperateNotify, RaceOperateReq, RaceRoomInfoAck } from '@/protocol';
import { enterRequest } from '../rooms/testing';
import type { OpenSchool } from '../school';
import type { TestDevice } from '../testing';

const days = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'] as const;

/** In ms: a local time of day in the week of 6 May 2030, or so many weeks later. */
export function raceTime(day: (typeof days)[number], time: string, weeksLater = 0): number {
  const [hour, minute, second = 0] = time.split(':').map(Number);
  return new Date(2030, 4, 6 + 7 * weeksLater + days.indexOf(day), hour, minute, second).getTime();
}

/** Enrols so many new children, who never come online. */
export function fillField({ accounts, raceWeeks }: OpenSchool, count: number): number[] {
  return Array.from({ length: count }, (_, place) => {
    const { uid } = accounts.create({ photo: `local://${place % 12}`, exp: 70 * place });
    raceWeeks.enrol(raceWeeks.current(), uid, 50);
    return uid;
  });
}

export async function enterRace(device: TestDevice): Promise<RaceRoomInfoAck> {
  await device.ask(enterRequest('race@0#gs://longconn://0'), CommonAck);
  return device.push(RaceRoomInfoAck);
}

export const raceRequest = (_type: string, _data = 'null') => new RaceOperateReq(true, { _type, _data });

/** Gives the refusal's text, or an empty one. */
export const operateRace = async (device: TestDevice, word: string) =>
  (await device.ask(raceRequest(word), CommonAck))._errmsg;

/** The data of the next notify of a type; those before it are passed over. */
export async function notified(device: TestDevice, type: string): Promise<any> {
  for (;;) {
    const { _type, _data } = await device.push(RaceOperateNotify);
    if (_type === type) return JSON.parse(_data);
  }
}
