import { expect, test } from 'vitest';
import {
  allSubjects,
  bigCategories,
  getSmallCategoriesWithBigCategories,
  getSubjectsWithSmallAndBigCategories,
  getTyepName,
  newSubjectCache,
  new_xtdq_select,
  tagsOfSubject,
} from '..';
import { grades, subjects_desc, xtdq_data } from './oldSubjects';

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

test('every small category has its subjects and problems', () => {
  const counts = new_xtdq_select.map(({ small_categories }) =>
    small_categories
      .map(({ name, subjects }) => `${name} ${subjects.length} ${sum(subjects.map((it) => it.exercise_count))}`)
      .join(', '),
  );
  expect(counts).toEqual([
    '基本概念 19 334, 吃子技巧 10 200, 综合练习 12 240',
    '逃的方法 2 40, 吃子技巧 8 159, 重要概念 8 160, 综合练习 21 415',
    '连接 5 100, 对杀 13 260, 死活常型 7 140, 死活 14 275, 布局理论 26 509, 官子 10 200, 重要概念 5 100, 特殊手筋 1 20, 综合练习 52 1040',
    '特殊手筋 8 158, 死活 33 655, 双活 2 29, 打劫 3 48, 布局方法 12 236, 常见手筋 25 473, 对杀 19 380, 打入攻防 14 241, 常见定式 26 520, 综合练习 46 917',
  ]);
  expect(bigCategories.map(({ name, index, level }) => `${index} ${name} ${level}`)).toEqual([
    '0 启蒙 25K~20K',
    '1 入门 19~15K',
    '2 初级 14~7K',
    '3 中级 6K~4K',
  ]);
});

test('the 401 subjects keep the form of their fields', () => {
  expect(new Set(allSubjects.map(({ subject_id }) => subject_id)).size).toBe(401);
  const lessons = allSubjects.flatMap(({ course_id }) => course_id).map(Number);
  expect(lessons.sort((a, b) => a - b)).toEqual(Array.from({ length: 140 }, (_, i) => i + 1));

  const explained = allSubjects.map(({ subject_desc }) => subject_desc).filter(Boolean);
  expect(explained).toHaveLength(141);
  expect(explained.filter((text) => text.includes('\n'))).toHaveLength(35);
  for (const text of explained) expect(text.length >= 13 && text.length <= 201, text).toBe(true);

  const unusual = allSubjects.map(({ exercise_count }) => exercise_count).filter((count) => count !== 20);
  expect(unusual).toHaveLength(23);
  expect([Math.min(...unusual), Math.max(...unusual)]).toEqual([4, 19]);
  for (const { subject_id, grade } of allSubjects) {
    expect(subject_id).toMatch(/^[0-9a-f]{24}$/);
    expect(grade).toMatch(/^(\d+K|6k|19K~15K|14K~10K|9K~7K|6K~4K)$/);
  }
  expect(allSubjects.filter(({ grade }) => grade === '6k')).toHaveLength(24);
});

test.each([
  [0, 0, 0, '围棋起源', '661ce0bc03b6ff12c1dc9231', '25K', '1', 4, 89],
  [0, 0, 1, '棋盘和棋子', '661ce15203b6ff12c1dc9232', '25K', '2', 6, 74],
  [2, 7, 0, '倒脱靴', '6620d1f6a0ac663188d77292', '7K', '96', 20, 57],
  [2, 8, 51, '综合训练52', '662dbde1b941e88daf09b2c4', '9K~7K', undefined, 20, 0],
  [3, 0, 0, '滚打包收（一）', '6620e585fc2d1fcc0193485d', '6k', '101', 20, 76],
  [3, 7, 8, '小目托退定式打入', '6625d76a949df3500b639e36', '5K', '125', 5, 0],
])('subject %i > %i, place %i is %s', (big, small, place, name, id, grade, lesson, count, length) => {
  const subject = getSubjectsWithSmallAndBigCategories(big, small)[place];
  expect(subject).toMatchObject({ subject_name: name, subject_id: id, grade, exercise_count: count });
  expect(subject.course_id[0]).toBe(lesson);
  expect(subject.subject_desc).toHaveLength(length);
});

test('an index that names nothing gives nothing', () => {
  expect([4, -1].map(getSmallCategoriesWithBigCategories)).toEqual([[], []]);
  expect(getSubjectsWithSmallAndBigCategories(0, 3)).toEqual([]);
  expect([getTyepName(3, 9), getTyepName(0, 7)]).toEqual(['中级＞综合练习', '']);
});

test('a device starts at the first topic', () => {
  expect(newSubjectCache.smallCategories).toEqual([
    { name: '基本概念', value: 0 },
    { name: '吃子技巧', value: 1 },
    { name: '综合练习', value: 2 },
  ]);
  expect(newSubjectCache.subjects).toHaveLength(19);
});

test('every subject knows what its problems train', () => {
  expect(allSubjects.filter(({ subject_id }) => !tagsOfSubject(subject_id).length)).toEqual([]);
  const themes = (name: string) =>
    tagsOfSubject(allSubjects.find(({ subject_name }) => subject_name === name)!.subject_id);
  expect([themes('征子'), themes('逆收官子')]).toEqual([['ladder.plain'], ['endgame.reverse']]);
});

test('the older question bank describes 202 subjects and lists 200 of them', () => {
  const rows = Object.values(subjects_desc);
  expect(rows).toHaveLength(202);
  expect(grades.map((grade) => rows.filter((row) => row[1] === grade).length)).toEqual([
    10, 13, 20, 34, 46, 34, 31, 12, 2,
  ]);
  expect([Math.min(...rows.map((row) => row[2])), Math.max(...rows.map((row) => row[2]))]).toEqual([8, 606]);
  for (const [title, grade] of rows)
    expect(title.split('】')).toEqual([expect.stringMatching(`^【.+${grade}$`), expect.any(String)]);

  const lists = Object.values(xtdq_data);
  expect(lists.map((list) => list.length)).toEqual([66, 41, 31, 14, 48]);
  const entries = lists.flat();
  expect(new Set(entries.map(({ id }) => id)).size).toBe(200);
  for (const { id, desc } of entries) expect(desc.split('】')[1]).toBe(subjects_desc[id][0].split('】')[1]);
  const unlisted = Object.keys(subjects_desc).filter((id) => !entries.some((entry) => entry.id === id));
  expect(unlisted.map((id) => subjects_desc[id][2])).toEqual([606, 304]);
});
