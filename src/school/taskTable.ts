/** A goal of the day: counts up to `max`, then pays `reward` coins. */
export interface Activity {
  id: number;
  /** sort key on the task page */
  order: number;
  title: string;
  desc: string;
  reward: number;
  max: number;
  /** shown and counted */
  online: boolean;
}

type Ladder = 'task1' | 'task2' | 'task3' | 'task5' | 'task6';

/** A long task: a ladder of rewards, climbed row by row. */
export interface LongTask {
  id: number;
  name: string;
  order: number;
  online: boolean;
  /** the name of its ladder */
  table: Ladder;
  /** "%d" or "%s" stands for the present row's goal */
  desc: string;
}

export interface LadderRow {
  /** row number, from 1 */
  id: number;
  val: number | string;
  reward: number;
}

/** An action that costs coins once its free uses are spent. */
export interface ActionCost {
  id: number;
  name: string;
  free_num: number;
  /** what is charged */
  vip_consume_icon: number;
  /** the full price, which only the coins' explanation names */
  consume_icon?: number;
}

export interface TaskTable extends Record<Ladder, LadderRow[]> {
  activity_day: Activity[];
  task_idx: LongTask[];
  /** prices of the system avatars that cost coins */
  photo: { photo: number; coin: number }[];
  cost_coin: ActionCost[];
}

const ladder = (rows: [val: number | string, reward: number][]): LadderRow[] =>
  rows.map(([val, reward], i) => ({ id: i + 1, val, reward }));

/** Ladder rows whose reward grows by 5 coins from `first` and stays at 40 from the seventh row on. */
const growing = (first: number, goals: number[]) => ladder(goals.map((goal, i) => [goal, i < 6 ? first + 5 * i : 40]));

const count = (length: number, value: (i: number) => number) => Array.from({ length }, (_, i) => value(i));

const activity = (
  id: number,
  order: number,
  title: string,
  desc: string,
  reward: number,
  max: number,
  online = true,
) => ({
  id,
  order,
  title,
  desc,
  reward,
  max,
  online,
});

const longTask = (id: number, name: string, order: number, table: Ladder, desc: string, online = true) => ({
  id,
  name,
  order,
  online,
  table,
  desc,
});

const cost = (id: number, name: string, free_num: number, vip_consume_icon: number, consume_icon: number) => ({
  id,
  name,
  free_num,
  vip_consume_icon,
  consume_icon,
});

/** The rows of `activity_day` that are counted or shown apart, by their ids. */
export const activities = {
  signIn: 1,
  shareApp: 2,
  shareStudy: 3,
  playing: 4,
  dailyPractice: 5,
  rightAnswers: 6,
  lesson: 7,
  timedGift: 10,
} as const;

/** The same for `task_idx`. */
export const longTasks = { rank: 1, inviting: 2, profile: 3, rightAnswers: 5, sharedDays: 6 } as const;

export const task: TaskTable = {
  activity_day: [
    activity(1, 1, '每日签到', '打开签到页面，领取奖励', 1, 1),
    activity(2, 2, '我要分享', '分享软件到朋友圈', 5, 1),
    activity(3, 3, '学习打卡', '分享学习成果到朋友圈', 2, 1),
    activity(4, 7, '棋逢对手', '完成3次有效对局', 2, 3),
    activity(5, 4, '每日一练', '完成每日系统精心为你准备的10道题', 2, 1),
    activity(6, 5, '刷题大王', '做对50道习题', 3, 50),
    activity(7, 6, '日拱一卒', '学完一课内容', 15, 1),
    activity(8, 8, '温故知新', '复习已经学习的视频内容至少3分钟', 1, 1, false),
    activity(9, 9, '华山论剑', '每日挑战3次重难点', 10, 3, false),
    activity(10, 10, '我和鸮博士', '每日领取两次免费礼品', 1, 2),
  ],
  task_idx: [
    longTask(1, '学棋之路', 1, 'task1', '围棋课程等级达到%d级'),
    longTask(2, '邀请好友', 2, 'task2', '邀请%d个好友下载并学习'),
    longTask(3, '英雄留名', 4, 'task3', '%s'),
    longTask(5, '答题之王', 5, 'task5', '累计答对%d个题'),
    longTask(6, '学习打卡', 6, 'task6', '连续%d天打卡', false),
  ],
  // A lesson's rank in kyu.
  task1: growing(
    10,
    count(21, (i) => 24 - i),
  ),
  // Invited friends.
  task2: ladder([
    [1, 15],
    [3, 15],
    [5, 20],
    [10, 40],
    [20, 80],
    [30, 100],
    [35, 150],
    [40, 200],
    [45, 300],
    [50, 400],
    [100, 1000],
  ]),
  // Steps of the profile.
  task3: ladder([
    ['完成帐号绑定', 30],
    ['完成昵称修改', 10],
    ['完成手机号绑定', 30],
    ['完成头像修改', 10],
  ]),
  // Problems answered correctly.
  task5: growing(5, [
    ...[100, 200, 300, 400, 500, 600, 800, 1000, 1200, 1400, 1600, 1800],
    ...[2000, 2300, 2600, 2900, 3200, 3600, 4000, 4400, 4800, 5200, 5600, 6000],
  ]),
  // Days in a row.
  task6: ladder([
    [2, 2],
    [4, 3],
    [7, 5],
    [10, 6],
    ...count(71, (i) => 15 + 5 * i).map((days): [number, number] => [days, 10]),
  ]),
  photo: [300, 600, 700, 800, 1000, 1100, 1200].map((coin, i) => ({ photo: i + 1, coin })),
  cost_coin: [
    cost(1, '使用形势', 10, 0, 0),
    cost(2, '修改系统头像', 1, 10, 20),
    cost(3, '修改昵称', 1, 100, 200),
    cost(4, '修改等级', 1, 300, 600),
    cost(5, '文字聊天', 10, 1, 1),
    cost(6, '图片聊天', 15, 0, 0),
    cost(7, 'AI对弈', 30, 0, 0),
  ],
};
