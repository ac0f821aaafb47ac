/** The rules of the class boards as children read them. */
import { type ClassBoard, type RankRewards, rewardsOf, classWinPoints } from '@/school';

/** A plain text, or one that stands out. */
type Piece = string | { text: string; as: 'heading' | 'highlight' };

const heading = (text: string): Piece => ({ text, as: 'heading' });
const bright = (text: string | number): Piece => ({ text: String(text), as: 'highlight' });

const activity = [
  heading('1.活跃榜：'),
  '活跃榜按天计分，每日凌晨重置。对弈双方，如果有激活班级，无论输赢，为当前所在班级',
  bright('+1'),
  '活跃分；注意：',
  bright('1天内与同一用户对弈只加1次活跃分。'),
];

const points = [
  heading('2.积分榜：'),
  '积分榜按周计分，每周一重置。班级成员对弈取胜可贡献积分',
  ...classWinPoints.flatMap((win) => [bright(win.lines), '路胜贡献', bright(win.points), '分，']),
  bright('注意：对弈负不贡献积分，让子局胜负都不贡献积分； 1天内与同一用户只有一次有效积分对局，胜者加积分。'),
];

const reward = (of: string, place: string | number, coins: number) => [
  bright(of),
  '第',
  bright(place),
  '名',
  bright(coins),
  '围棋币，',
];

/** The places behind the first ones, which all get the same. */
const add_common_rank = (name: string, shared: ReturnType<typeof rewardsOf>['shared']) =>
  shared ? reward(name, `${shared.from}~${shared.to}`, shared.coins) : [];

function rewardPieces(rewards: RankRewards, board: ClassBoard, name: string): Piece[] {
  const { places, shared } = rewardsOf(rewards, board);
  return [...places.flatMap((coins, place) => reward(`${name}榜`, place + 1, coins)), ...add_common_rank(name, shared)];
}

const get_rank_desc = (rewards: RankRewards) => [
  heading('3.排行榜奖励规则'),
  ...rewardPieces(rewards, 'activity', '活跃日'),
  ...rewardPieces(rewards, 'points', '积分周'),
  bright('只有系统随机匹配对局贡献积分，自由挑战不贡献积分'),
  bright('班级奖励只发放到给班级贡献积分的成员'),
];

/** The paragraphs, each in its pieces. */
export const get_htmldesc = (rewards?: RankRewards | null): Piece[][] => [
  activity,
  points,
  ...(rewards ? [get_rank_desc(rewards)] : []),
];
