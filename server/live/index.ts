/*
 * Wires live lessons together: one `Lessons` store is built, and each feature module hangs its
 * request handlers and listeners on it through the shared `live` object. Changes to classes and
 * accounts then reach lessons that aren't over, ending them or taking a member out.
 */
import { chatHistory } from './chat';
import { lessonRooms } from './lessonRoom';
import { Lessons } from './lessons';
import { listening } from './listening';
import { lessonOperations, takeOut } from './operations';
import { scheduling } from './scheduling';
import { thanks } from './thanks';
import type { Live } from './types';
import { Voice } from './voice';

/** Live lessons: scheduled, held with board, chat and voice, and rated. */
export function liveLessons(keepers: Omit<Live, 'lessons'>): Lessons {
  const { school, accounts, classes, rooms } = keepers;
  const lessons = new Lessons(school, accounts, rooms);
  const live = { ...keepers, lessons };
  lessonRooms(live, new Voice(school, lessons));
  lessonOperations(live);
  chatHistory(live);
  scheduling(live);
  thanks(live);
  listening(live);

  // A lesson's `info._type` holds the id of its class, so comparing it with `cid` finds the
  // class's lessons.
  classes.disbandings.add((cid) => {
    for (const lesson of lessons.coming()) if (lesson.info._type === cid) lessons.end(lesson, '班级已解散');
  });
  classes.leavings.add((cid, uid) => {
    for (const { info } of lessons.coming()) {
      if (info._type !== cid) continue;
      // With its board, which a change is stored with.
      const lesson = lessons.get(info._roomid)!;
      if (info._creator === uid) lessons.end(lesson, '课堂已解散');
      else takeOut(live, lesson, uid);
    }
  });
  accounts.deletions.add((uid) => {
    lessons.tables.forgetWordsOf(uid);
    for (const lesson of lessons.coming()) if (lesson.info._creator === uid) lessons.end(lesson, '课堂已解散');
  });

  // Comes last: reopening announces stored lessons to `openings`, and without the listener from
  // `lessonRooms` they would get no room.
  lessons.reopen();
  return lessons;
}
