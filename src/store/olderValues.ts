/** Older versions kept in one value what all children of a device had. Here each gets a value of its own, once. */
import { answered } from './features/newSubjectCache';
import { catchUp, type Fields, format, sharedStore } from './sharedStore';

/** Finds each child's share: what was put away for it, what it had in use, and its answers in the question bank. */
function sharesOf(learner: string | undefined, { putAway = {} }: Fields, { subjectCache = {}, ...inUse }: Fields) {
  const shares: Fields = putAway;
  if (learner !== undefined && Object.keys(inUse).length) shares[learner] = inUse;
  for (const [sheet, answers] of Object.entries(answered(subjectCache))) {
    const child = sheet.slice(sheet.lastIndexOf('-') + 1);
    ((shares[child] ??= {}).subjectCache ??= {})[sheet] = answers;
  }
  return shares;
}

/** Returns what stays in the one value: the device's own fields, and until the first login also that child's. */
export async function shareOut(key: string, device: Fields, own: Fields, keyOf: (child: string) => string) {
  const { learner } = device;
  const shares = sharesOf(learner, device, own);
  const rest: Fields = { ...device, ...(learner === undefined && own), putAway: undefined };
  try {
    for (const child of Object.keys(shares)) {
      const over = await catchUp(keyOf(child));
      const give = () => sharedStore.setItem(keyOf(child), format(over(shares[child])));
      // A full device has room again when what has been given out is gone from here.
      await give().catch(() => sharedStore.setItem(key, format({ ...rest, putAway: shares })).then(give));
      delete shares[child];
    }
  } catch (error) {
    console.warn('some children wait for room on the device', error);
    rest.putAway = shares;
  }
  return rest;
}
