/** How the changes of a class reach the screen: the own ones by their replies, all of them by the server's pushes. */
import type { ClassChange } from '@/api/cls';
import { PacketType } from '@/protocol';
import { parseJson } from '@/utils/data';
import eventBus from '@/utils/event';
import { showErrorToast } from '@/utils/feedback';
import type { ClassEvent, ClassNotice } from '@/wire';

interface Failures {
  /** in place of the toast with the server's words */
  onRefused?: (reply: unknown) => void;
  /** no reply came; usually nothing is said */
  onLost?: () => void;
}

/**
 * Shows the error of a change, or emits its notice as if it had been pushed. One that was pushed meanwhile isn't told again:
 * it may be older than what has been heard since. True when the change was made.
 */
export async function awaitChange(request: Promise<ClassChange>, failures: Failures = {}): Promise<boolean> {
  const { onRefused = showErrorToast, onLost } = failures;
  const pushed: string[] = [];
  const stopListening = eventBus.on(PacketType.server_notify, ({ jv }) => pushed.push(jv));
  const reply = await request.catch(() => 'lost' as const);
  stopListening();
  if (reply === 'lost') onLost?.();
  else if (reply?.errcode !== 0) onRefused(reply);
  else {
    const notice = parseJson<ClassNotice>(reply.data);
    if (!pushed.includes(reply.data)) void eventBus.emit(notice.type, notice);
    return true;
  }
  return false;
}

/** Returns the remover. */
export function onNotices<Event extends ClassEvent>(
  types: readonly Event[],
  listener: (notice: ClassNotice<Event>) => void,
): () => void {
  const removers = types.map((type) => eventBus.on<ClassEvent>(type, listener as (notice: ClassNotice) => void));
  return () => removers.forEach((remove) => remove());
}

interface Following<Loaded, Event extends ClassEvent> {
  classId: number;
  types: readonly Event[];
  request: () => Promise<Loaded>;
  onReply: (reply: Loaded) => void;
  onLost: () => void;
  apply: (notice: ClassNotice<Event>) => void;
}

/**
 * Keeps something of a class current. Only the reply of the latest `load` counts; it may be older than the notices that
 * were heard meanwhile, so those are applied again after it.
 */
export function followClass<Loaded, Event extends ClassEvent>(following: Following<Loaded, Event>) {
  const { classId, types, request, onReply, onLost, apply } = following;
  let meanwhile: ClassNotice<Event>[] | undefined;
  const stopListening = onNotices(types, (notice) => {
    if (notice.clsid !== classId) return;
    meanwhile?.push(notice);
    apply(notice);
  });

  async function load() {
    const heard = (meanwhile = []);
    const outcome = await request().then(
      (reply) => ({ reply }),
      () => undefined,
    );
    if (heard !== meanwhile) return;
    meanwhile = undefined;
    if (!outcome) return onLost();
    onReply(outcome.reply);
    heard.forEach(apply);
  }

  function stop() {
    meanwhile = undefined;
    stopListening();
  }
  return { load, stop };
}
