/** How the changes of a class reach the screen: the own ones by their replies, all of them by the server's pushes. */
import type { ClassChange } from '@/api/cls';
import type { ClassNotice } from '@/school';
import { parseJson } from '@/utils/data';
import eventBus from '@/utils/event';
import { showErrorToast } from '@/utils/feedback';

interface Failures {
  /** in place of the toast with the server's words */
  onRefused?: (reply: unknown) => void;
  /** no reply came; usually nothing is said */
  onLost?: () => void;
}

/** Shows the error of a change, or emits its notice as if it had been pushed. True when it was made. */
export async function awaitChange(request: Promise<ClassChange>, failures: Failures = {}): Promise<boolean> {
  const { onRefused = showErrorToast, onLost } = failures;
  const reply = await request.catch(() => 'lost' as const);
  if (reply === 'lost') onLost?.();
  else if (reply?.errcode !== 0) onRefused(reply);
  else {
    const notice = parseJson<ClassNotice>(reply.data);
    void eventBus.emit(notice.type, notice);
    return true;
  }
  return false;
}

/** Returns the remover. */
export function onNotices(types: readonly string[], listener: (notice: ClassNotice) => void): () => void {
  const removers = types.map((type) => eventBus.on(type, listener));
  return () => removers.forEach((remove) => remove());
}

interface Following<Loaded> {
  classId: number;
  types: readonly string[];
  request: () => Promise<Loaded>;
  onReply: (reply: Loaded) => void;
  onLost: () => void;
  apply: (notice: ClassNotice) => void;
}

/**
 * Keeps something of a class current. Only the reply of the latest `load` counts; it may be older than the notices that
 * were heard meanwhile, so those are applied again after it.
 */
export function followClass<Loaded>({ classId, types, request, onReply, onLost, apply }: Following<Loaded>) {
  let meanwhile: ClassNotice[] | undefined;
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
