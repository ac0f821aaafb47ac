/** The rules in words. Their numbers come from the tables by which the server runs the race. */
import {
  CARELESS_BAR,
  LOSS_POINTS,
  pointsRewards,
  RACE_FIELD,
  raceFee,
  raceGame,
  raceHours,
  racePrizes,
  raceTiming,
  raceWinPoints,
  roundOffset,
} from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { pad2Start } from '@/utils/texts';

type Span = string | { text: string; look: 'head' | 'highlight' | 'account' };

export interface Paragraph {
  spans: Span[];
  isIndented?: boolean;
}

const [WEEKLY, COINS, DAILY] = [0, 1, 2];
export const ruleTitles = ['周奖金赛规则', '围棋币赛规则', '日奖金赛规则'];
const MONEY = '元奖学金';

const head = (text: string): Span => ({ text, look: 'head' });
const plain = (text: string): Span[] => [text];

/** A paragraph whose inserted values are highlighted; spans go in as they are. */
function row(texts: TemplateStringsArray, ...values: (string | number | Span | Span[])[]): Paragraph {
  const spansOf = (value: (typeof values)[number]): Span[] =>
    typeof value === 'object' ? [value].flat() : [{ text: String(value), look: 'highlight' }];
  return {
    spans: texts.flatMap((text, at) => [text, ...(at < values.length ? spansOf(values[at]) : [])]).filter(Boolean),
  };
}

const indented = (paragraph: Paragraph): Paragraph => ({ ...paragraph, isIndented: true });

const evenings = `${raceHours.opens}:00~${raceHours.closes}:00`;

export function ruleParagraphs(kind: number): Paragraph[] {
  const fee = row`${head('1.报名条件：')}${raceFee(Appcfg, kind)}围棋币。`;
  if (kind === WEEKLY) return [fee, ...weeklyRules(), ...roundRows(kind), indented(procedure()), ...getRankDesc()];
  return [
    fee,
    row`${head('2.报名时间：')}每天晚上${'18:30'}截止报名。`,
    row`${head('3.比赛时间：')}每天晚上${evenings}。`,
    row`${head('4.比赛说明：')}比赛为淘汰赛，每${RACE_FIELD}人一组，共${raceTiming.max_round}轮。未能凑满一组的选手，报名费将在当晚${`${raceHours.opens}:00`}全额退还。`,
    ...roundRows(kind),
    procedure(),
    ...getRankDesc('5.', kind === COINS ? '围棋币' : MONEY, racePrizes(Appcfg, kind)),
  ];
}

function weeklyRules(): Paragraph[] {
  const wins = raceWinPoints.map((points) => `+${points}`).join('、');
  const points = Appcfg.race_jifen_rule
    ? plain(Appcfg.race_jifen_rule)
    : row`周一至周六每胜一局依次得${wins}分，每负一局${LOSS_POINTS}分；没有认真下完的，要休息${CARELESS_BAR}分钟再匹配。`
        .spans;
  const form = `${raceGame.boardsize}路吃${raceGame.chicount}子胜`;
  return [
    row`${head('2.报名时间：')}每${`周六${raceHours.enrolmentEnds}:00`}截止报名。`,
    row`${head('3.比赛流程：')}比赛分两个阶段：周一至周六为${'积分赛'}，周日为${'淘汰赛'}。积分赛前${RACE_FIELD}名进入淘汰赛，决出${'1~3'}名${racePrizes(Appcfg).length ? row`，赢得${'鸮博士奖学金'}`.spans : []}。报名截止时不足${RACE_FIELD}人，本周比赛无效，不举行淘汰赛。`,
    row`${head('4.比赛时间：')}每天晚上${evenings}。`,
    row`${head('5.积分赛说明：')}选手由系统匹配，进行${form}对局。${points}周六的对局结束后，积分榜前${RACE_FIELD}名晋级淘汰赛，积分相同的以榜单上的先后为准。`,
    row`${head('6.淘汰赛说明：')}淘汰赛在${'周日'}进行，共${raceTiming.max_round}轮。`,
  ];
}

function roundRows(kind: number): Paragraph[] {
  const clock = (minutes: number) => `${raceHours.opens - 12 + Math.floor(minutes / 60)}:${pad2Start(minutes % 60)}`;
  return Array.from({ length: raceTiming.max_round }, (_, before) => {
    const round = before + 1;
    const window = `晚${clock(roundOffset(round))} ~ ${clock(roundOffset(round) + raceTiming.round_limit_time)}`;
    const left = round < raceTiming.max_round ? Math.ceil(RACE_FIELD / 2 ** round) : kind === DAILY ? 1 : '1-3';
    return indented(row`第${round}轮：${window}，选出前${left}名`);
  });
}

const procedure = () =>
  row`每轮开始前${raceTiming.roundgen_before_time}分钟排出对阵，选手须在开始后${raceTiming.ready_after_time}分钟内准备。倒计时结束时仍未准备，视为放弃比赛；双方都未准备，由系统随机淘汰一人，另一人晋级。双方都准备后，对局自动开始。每局都有时间限制，到时仍未分出胜负，${'用时少的一方'}获胜。`;

/** The rewards. Without a list of prizes it is the weekly race's, which has two stages, and may win no money. */
export function getRankDesc(prefix = '7.', unit = MONEY, prizes?: number[]): Paragraph[] {
  const isWeekly = !prizes;
  const label = (text: string, at: number) => plain(isWeekly && at === 0 ? `${text}\n` : '');
  const winnings = prizes ?? racePrizes(Appcfg);
  const isForMoney = !isWeekly || winnings.length > 0;
  const forPlaces = winnings.map((prize, at) => row`${label('淘汰赛奖励：', at)}第${at + 1}名：${prize}${plain(unit)}`);
  const forPoints = pointsRewards.map(
    ({ from, to, coins }, at) => row`${label('积分赛奖励：', at)}第${`${from}~${to}`}名：${coins}围棋币`,
  );
  const account: Span[] = Appcfg.kefuwx ? [{ text: Appcfg.kefuwx, look: 'account' }] : [];
  const note = row`注：比赛结果出炉后${plain(isWeekly ? '' : '，围棋币奖励立即发放')}，奖金赛的前三名请联系客服微信${account}领取奖学金。`;
  return [
    row`${head(`${prefix}比赛奖励规则：`)}`,
    ...forPlaces,
    ...(isWeekly ? forPoints : []),
    ...(isWeekly && isForMoney ? [row`${'获得淘汰赛奖学金的选手，不再另得围棋币奖励。'}`] : []),
    row`${`围棋币奖励在周日${raceHours.closes}:00发放。`}`,
    ...(isForMoney ? [note] : []),
  ];
}
