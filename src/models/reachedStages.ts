/**
 * The latest positions on the course that each learner has reached on this device. The server may not have got them, or may
 * have gone back to a copy of its data: after the learner's next login it gets those that it lacks.
 */
import { LocalStorage } from '@/platform/storage';

/** By stage, in the order in which the stages were reached: the text that saves the position. */
type Reached = Record<string, string>;

/** More than the stages of a day. */
const MOST_KEPT = 30;

const keyOf = (uid: number) => `reachedStages${uid}`;

/** Storage answers later: each change waits for the one before. */
let latest: Promise<unknown> = Promise.resolve();

function change(uid: number, edit: (reached: Reached) => Reached): Promise<Reached> {
  const changed = latest.then(async () => {
    const reached = await LocalStorage.getItem<Reached>(keyOf(uid), {});
    const next = edit(reached);
    if (next !== reached) await LocalStorage.setItem(keyOf(uid), next);
    return next;
  });
  latest = changed.catch((error) => console.warn('reached stages', error));
  return changed;
}

export const keepStage = (uid: number, stage: string, text: string) =>
  change(uid, ({ [stage]: _older, ...others }) =>
    Object.fromEntries([...Object.entries(others), [stage, text]].slice(-MOST_KEPT)),
  );

/** Forgets a stage that the server will never take, unless a newer text has taken its place. */
export const forgetStage = (uid: number, stage: string, text: string) =>
  change(uid, (reached) => {
    const { [stage]: kept, ...others } = reached;
    return kept === text ? others : reached;
  });

export const reachedStages = async (uid: number) => Object.entries(await change(uid, (reached) => reached));
