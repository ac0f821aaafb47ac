/** What the server keeps of a learner beside the account and the position: the keys of the study record's extra data. */
export interface ExtraData {
  /** pieces collected of each pet decoration */
  petInfo: Record<string, number>;
  /** server time in seconds of the next timed study gift, 0 when no timer runs */
  nextGiftTime: number;
  /** server time in seconds of the last reward for the daily practice */
  dayTaskTime: number;
  /** the decorations worn: hat, neck, shoes, face; -1 for none */
  selectIds: number[];
  /** creation time of the account in seconds */
  ctime: number;
  /** lesson and stage reached by the last skip; 0 before the first */
  startIdx: number[] | 0;
  /** the learner's own invitation code */
  code: string;
  invitorUid: number | '';
  photoIds: number[];
  /** board skins owned and in use */
  qpv: number;
  unreadEmail: number;
  /** today's count of each activity; a missing key means that its reward has been claimed */
  activityInfo: Record<string, number>;
  taskInfo: Record<string, TaskState>;
  /** free uses left of the first actions of the cost table */
  limits: number[];
  novicewar: NoviceWar;
}

/** The row that a task has reached on its ladder, counted from 0; counting tasks add their sum. */
export type TaskState = number | [row: number, sum: number];

export interface NoviceWar {
  level: number;
  fail: number;
  succ: number;
  total: number;
  record: unknown[];
}

export function newExtraData(): ExtraData {
  return {
    petInfo: {},
    nextGiftTime: 0,
    dayTaskTime: 0,
    selectIds: [-1, -1, -1, -1],
    ctime: 0,
    startIdx: 0,
    code: '',
    invitorUid: '',
    photoIds: [],
    qpv: 0,
    unreadEmail: 0,
    activityInfo: { 1: 0, 2: 0, 3: 0, 4: 0, 5: 0, 6: 0, 7: 0, 8: 0, 9: 0, 10: 0 },
    taskInfo: { 1: 4, 2: [0, 0], 3: 0, 5: [0, 0], 6: [0, 0] },
    limits: [10, 3, 3, 2],
    novicewar: { level: 25, fail: 0, succ: 0, total: 0, record: [] },
  };
}

/** The extra data as it came from the server, with the defaults for what is missing. Keys of no meaning are dropped. */
export function readExtraData(data: Partial<ExtraData>): ExtraData {
  const defaults = newExtraData();
  const keys = Object.keys(defaults) as (keyof ExtraData)[];
  return Object.assign(defaults, Object.fromEntries(keys.flatMap((key) => (data[key] ? [[key, data[key]]] : []))));
}

/** What a learner has done; times in seconds. */
export interface StudyFigures {
  /** answers, the wrong ones among them, and the time that they took */
  test_cnt: number;
  test_err_cnt: number;
  test_sec: number;
  video_sec: number;
  /** games, and those won */
  duiyi_cnt: number;
  duiyi_succ_cnt: number;
}
