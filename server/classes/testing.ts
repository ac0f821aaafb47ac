/** A class as tests of the server need it. */
import { onTestFinished } from 'vitest';
import { ServerNotify } from '@/protocol';
import type { ClassInfo } from '@/school';
import type { ClassEvent, ClassNotice } from '@/wire';
import type { Settings } from '../core/settings';
import { openTestSchool, type TestDevice } from '../testing';

export const CFG = 'src=qy|freetime=600|postype=0|sec=30|boardsize=9|wintype=1|handicap=0|chicount=0|game=weiqi';

/** A school of its own with one class: head teacher, teacher and two students, all online, and a stranger. */
export async function openClass(settings?: Partial<Settings>) {
  const open = await openTestSchool(settings);
  onTestFinished(() => (open.school.db.open ? open.stop() : undefined));
  const device = () => open.deviceOf();
  const [head, teacher, student, other, stranger] = await Promise.all([
    device(),
    device(),
    device(),
    device(),
    device(),
  ]);
  const { cid: clsid } = open.classes.create(head.uid, { name: '星星班' });
  for (const member of [teacher, student, other]) open.classes.join(clsid, member.uid, member === teacher);

  /** Free, or assigned to these two; gives its id. */
  async function newDesk(...uid: number[]): Promise<string> {
    const wanted = uid.length ? { type: 1, uid } : { type: 0 };
    return noticeIn(await head.call('cls/create/desk', { clsid, cfg: CFG, ...wanted })).jv._id;
  }
  return { open, clsid, head, teacher, student, other, stranger, newDesk };
}

export function noticeIn(reply: { errcode: number; errmsg?: string; data: string }): ClassNotice & { jv: any } {
  if (reply.errcode) throw new Error(`refused: ${reply.errmsg}`);
  return JSON.parse(reply.data);
}

/** The next pushed notice of a type; earlier ones of other types are passed over. */
export async function heard<Event extends ClassEvent>(device: TestDevice, type: Event): Promise<ClassNotice<Event>> {
  for (;;) {
    const notice = JSON.parse((await device.push(ServerNotify)).jv);
    if (notice.type === type) return notice;
  }
}

export const infoOf = async (device: TestDevice, clsid: number): Promise<ClassInfo> =>
  (await device.get(`wqhttps/cls/info?clsid=${clsid}`)).data;
