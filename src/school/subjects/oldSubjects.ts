import { objectId } from '../objectId';
import { type Grade, grades, subjectLists, unlistedSubjects } from './oldSubjectRows';

export { type Grade, grades };

/** How a title names the grade. */
const stages: Record<Grade, string> = {
  '25K~20K': '启蒙训练',
  '19K~15K': '入门训练',
  '14K~10K': '初级',
  '9K~7K': '初级',
  '6K~4K': '中级',
  '3K~1K': '高级',
  '1d~2d': '段位',
  '3d~4d': '段位',
  '5d以上': '段位',
};

const subjectsOf = (rows: typeof unlistedSubjects, list: number) =>
  grades
    .flatMap((grade) => (rows[grade] ?? []).map(([topic, problems]) => ({ grade, topic, problems })))
    .map((subject, place) => ({ ...subject, i: place + 1, id: objectId('oldSubject', (list << 8) | place) }));

const lists = Object.entries(subjectLists).map(([name, rows], list) => ({ name, subjects: subjectsOf(rows, list) }));
const unlisted = subjectsOf(unlistedSubjects, lists.length);

type OldSubject = (typeof unlisted)[number];

const fullTitle = ({ grade, topic }: OldSubject) => `【${stages[grade]}${grade}】${topic}`;
const shortTitle = ({ grade, topic }: OldSubject) => `【${stages[grade]}】${topic}`;

/** Title, grade and number of problems by subject id. The label of a title ends with "】". */
export const subjects_desc: Record<string, readonly [title: string, grade: Grade, problems: number]> =
  Object.fromEntries(
    [...lists.flatMap(({ subjects }) => subjects), ...unlisted].map((subject) => [
      subject.id,
      [fullTitle(subject), subject.grade, subject.problems],
    ]),
  );

type SubjectTitle = Pick<OldSubject, 'i' | 'id'> & { desc: string };

/** The older question bank's subjects by category, in the order of its tabs. */
export const xtdq_data = Object.fromEntries(
  lists.map(({ name, subjects }) => {
    const titleOf = name === 'zhonghe' ? fullTitle : shortTitle;
    return [name, subjects.map((subject) => ({ i: subject.i, id: subject.id, desc: titleOf(subject) }))];
  }),
) as Record<keyof typeof subjectLists, SubjectTitle[]>;
