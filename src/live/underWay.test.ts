/*
 * Plays a server and three members whose operations and answers wait in queues. Each round one
 * member sends an operation and shows it through `sendOwn`; the server's copy then accepts or
 * refuses it, and the answers reach the members late. Every fiftieth round drains all queues, and
 * each member must then hold the server's lesson with nothing under way.
 */
import { expect, test } from 'vitest';
import { applyOperation, lessonAhead, refusalOf, relayedValue, seenLesson, sendOwn, takeRefusal, takeRelay } from '.';
import type { Operation } from '.';
import { ANNA, BEN, operationOf, randomOrders, rightFor, running, TEACHER, TRY } from './lesson.fixture';

test.each([1, 2, 3])('on lines of any slowness all come to see the same lesson (seed %i)', (seed) => {
  const next = randomOrders(seed);
  let lesson = running;
  const members = [TEACHER, ANNA, BEN].map((uid) => {
    const [toServer, toMember]: [Operation[], (Operation | 'refused')[]] = [[], []];
    return { uid, seen: seenLesson(running), toServer, toMember };
  });
  type Member = (typeof members)[number];

  function relay(operation: Operation) {
    const relayed = { ...operation, value: relayedValue(lesson, operation) };
    lesson = applyOperation(lesson, relayed)!.lesson;
    for (const { toMember } of members) toMember.push(relayed);
  }
  // A refusal goes to the sender alone, in the same queue as the relays, because `takeRefusal`
  // drops the oldest own operation without asking which one was meant.
  function serve({ toServer, toMember }: Member) {
    const operation = toServer.shift()!;
    // A few it refuses for reasons of its own.
    if (refusalOf(lesson, operation) !== undefined || operation.time % 13 === 0) toMember.push('refused');
    else relay(operation);
  }
  // The lesson kept step by step must equal one rebuilt from `confirmed` and `underWay`, which
  // tests the shortcut in `takeRelay`.
  function hear(member: Member) {
    const answer = member.toMember.shift()!;
    member.seen = answer === 'refused' ? takeRefusal(member.seen) : takeRelay(member.seen, answer)!;
    expect(member.seen.lesson).toEqual(seenLesson(member.seen.confirmed, member.seen.underWay).lesson);
  }

  for (let time = 1; time <= 1500; time++) {
    // Now and then the teacher lets Anna play. Both children try everything.
    const [key, value, uid] = [TRY, rightFor(ANNA, 5)][time % 20] ?? next();
    const operation = operationOf([key, value, [BEN, ANNA, ANNA][time % 8] ?? uid], time);
    const sender = members.find(({ uid }) => uid === operation.uid)!;
    sender.seen = sendOwn(sender.seen, operation);
    sender.toServer.push(operation);
    // With a child that it removes the server takes back the right, in the teacher's name.
    if (time % 97 === 0) relay(operationOf(['rightset'], time));

    const isQuiet = time % 50 === 0;
    // Serving comes before hearing, since serving one member fills the queues of all three.
    for (const member of members)
      while (member.toServer.length > (isQuiet ? 0 : (time * member.uid) % 11)) serve(member);
    for (const member of members) while (member.toMember.length > (isQuiet ? 0 : (time * member.uid) % 7)) hear(member);
    if (!isQuiet) continue;
    for (const { seen } of members) expect([lessonAhead(seen), seen.underWay]).toEqual([lesson, []]);
  }
});
