// One school for both phones, in the runner's own process.
import 'tsx';

export let close;

const load = async (file) => (await import(file)).default;

export default async function open() {
  const { openTestSchool } = await load('../../server/testing.ts');
  const { problemSet } = await load('../../server/problems/index.ts');
  const { courseOf } = await load('../../src/school/index.ts');
  const { url, accounts, learners, stop } = await openTestSchool();
  // A child that comes with a second phone is sent away on the first.
  const enrol = () => {
    const { uid } = accounts.create({});
    learners.move(uid, { ...learners.get(uid), index: 12, subIdx: 1, unlockTime: Date.now() });
    return accounts.issueTicket(uid);
  };
  const question = problemSet(courseOf(12).kehou).problems[0]._content;
  process.env.SCHOOL = JSON.stringify({ url, question, sids: { android: enrol(), ios: enrol() } });
  close = stop;
}
