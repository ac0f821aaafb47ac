import { DataObject, ErrorNotify, LiveChatNotify, TalkReq } from '@/protocol';
import { settled } from '../rooms/testing';
import type { TestDevice, TestSchool } from '../testing';
import type { Plan } from './tables';
import { attend, scheduleLesson, startLesson } from './testing';

export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
/** A Tuesday morning. */
export const MORNING = new Date(2026, 4, 12, 10).getTime();

/** Takes all that has come to a device, once the server has dealt with all that the device has sent. */
export async function drained(device: TestDevice): Promise<DataObject[]> {
  await settled(device, DataObject);
  return device.arrived.splice(0);
}

export const kindsAt = async (device: TestDevice) => (await drained(device)).map((packet) => packet.__name__());

/** A running lesson with its teacher and two children, who have taken note of everything so far. */
export async function classroom(open: TestSchool, plan: Partial<Plan> = {}) {
  const teacher = await open.deviceOf({ coin: plan.price ?? 0 });
  const [anna, ben] = [await open.deviceOf({ nickname: '安安' }), await open.deviceOf()];
  const id = scheduleLesson(open, teacher.uid, plan);
  const tokens = new Map<TestDevice, string>();
  for (const one of [teacher, anna, ben]) tokens.set(one, (await attend(one, id, plan.password))._subscriber_token);
  await startLesson(teacher);
  for (const one of [teacher, anna, ben]) await drained(one);
  return { id, teacher, anna, ben, tokens };
}

export const say = (device: TestDevice, _text: string, _type = 0) => device.send(new TalkReq(false, { _type, _text }));

export const nextLine = async (device: TestDevice) => (await device.push(LiveChatNotify))._msg;

export const nextError = async (device: TestDevice) => (await device.push(ErrorNotify))._errmsg;
