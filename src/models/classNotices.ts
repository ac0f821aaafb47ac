/** Events of the learner's classes: posted by this app, and pushed by the server. */
import { addClsMsg } from '@/api/cls';
import { updateLoginAckInfo } from '@/store/features/loginAck';
import eventBus from '@/utils/event';
import type { ClassEvent, ClassNotice } from '@/wire';
import { getLoginAck, getUid } from './ownRecord';
import { setActiveClsId } from './session';
import { dispatch } from './state';

interface ClassMessage {
  icon?: string;
  title?: string;
  desc?: string;
  extra?: string;
}

/** Posts a message into the learner's class. False when it can't have got there. */
export async function notify_cls(type: ClassEvent, message: ClassMessage): Promise<boolean> {
  const [clsid] = getLoginAck()._class_id;
  if (!clsid) return true;
  const told = Object.entries(message).filter(([, text]) => text);
  const reply = await addClsMsg({ type, clsid, ...Object.fromEntries(told) });
  if (!reply || reply.errcode) return false;
  if (reply.data?.type) void eventBus.emit(reply.data.type, reply.data);
  return true;
}

/** Keeps the learner's list of classes in step; a notice that comes twice changes nothing the second time. */
export function preServerNotify({ type, clsid, jv }: ClassNotice): void {
  const classes = getLoginAck()._class_id;
  const changed = classesAfter();
  if (changed === classes) return;
  dispatch(updateLoginAckInfo({ _class_id: changed }));
  setActiveClsId(changed[0]);

  function classesAfter(): number[] {
    switch (type) {
      case 'cls/create':
        return joined(jv?.cid);
      case 'cls/del':
        return left(clsid);
      case 'cls/user/add':
        return jv?.id === getUid() ? joined(clsid) : classes;
      case 'cls/user/del':
        return jv?.uid === getUid() ? left(clsid) : classes;
      default:
        return classes;
    }
  }

  function joined(id?: number): number[] {
    return !id || classes.includes(id) ? classes : [...classes, id];
  }

  function left(id?: number): number[] {
    return id && classes.includes(id) ? classes.filter((other) => other !== id) : classes;
  }
}
