/** What can be chosen for a new desk, and the request that comes of it. */
import { ASSIGNED_DESK, type ClassMember, Colours, deskCfg, FREE_DESK, WinType } from '@/school';
import { named, upToNine } from '../../common/choices';
import { handicapName } from './deskCard';

const MINUTES = [5, 10, 20, 30, 60];
const [UPPER, LOWER, RANDOM] = [0, 1, Colours.drawn];
const { territory, captures } = WinType;

export const firstPlan = {
  tabIdx: FREE_DESK as number,
  users: [] as (ClassMember | undefined)[],
  /** the seat that plays black */
  ziHe: LOWER,
  handicap: 0,
  boardSize: 13,
  winType: territory,
  chiCount: 3,
  /** the place in `MINUTES`, from 1 */
  freeTime: 4,
  sec: 30,
};

export type DeskPlan = typeof firstPlan;

const rows = [
  {
    field: 'ziHe',
    label: '哪方执黑',
    choices: named([UPPER, LOWER, RANDOM], (seat) => ['上方', '下方', '随机'][seat]),
  },
  { field: 'handicap', label: '让子数目', choices: named(upToNine, handicapName) },
  { field: 'boardSize', label: '对局路数', choices: named([9, 13, 19], (lines) => `${lines}路`) },
  { field: 'winType', label: '胜负方式', choices: named([territory, captures], (type) => ['围空', '吃子'][type - 1]) },
  { field: 'chiCount', label: '吃子数目', choices: named(upToNine, String) },
  {
    field: 'freeTime',
    label: '自由时间',
    choices: MINUTES.map((minutes, index) => ({ name: `${minutes}分钟`, value: index + 1 })),
  },
  { field: 'sec', label: '读秒时间', choices: named([30, 60], (seconds) => `${seconds}秒`) },
] as const;

/** A row that is hidden keeps its value. */
export function rowsOf({ tabIdx, ziHe, winType }: DeskPlan) {
  const isAssigned = tabIdx === ASSIGNED_DESK;
  const isShown: Record<string, boolean> = {
    ziHe: isAssigned,
    handicap: isAssigned && ziHe === UPPER,
    chiCount: winType === captures,
  };
  return rows.filter(({ field }) => isShown[field] ?? true);
}

const isOffered = (plan: DeskPlan, field: (typeof rows)[number]['field']) =>
  rows.some((row) => row.field === field && row.choices.some(({ value }) => value === plan[field]));

/** The first thing that is wrong with a plan. */
export function faultOf(plan: DeskPlan): string | undefined {
  const { tabIdx, users, winType, chiCount } = plan;
  const checks: [isSound: boolean, fault: string][] = [
    [isOffered(plan, 'boardSize'), '无效的棋盘路数!'],
    [isOffered(plan, 'winType'), '无效的胜负方式!'],
    [winType !== captures || chiCount > 0, '无效的吃子数!'],
    [isOffered(plan, 'freeTime'), '无效的自由时间!'],
    [isOffered(plan, 'sec'), '无效的读秒时间!'],
    [isOffered(plan, 'handicap'), '无效的让子数目!'],
    [tabIdx !== ASSIGNED_DESK || Boolean(users[0] && users[1]), '请指定学员!'],
  ];
  return checks.find(([isSound]) => !isSound)?.[1];
}

export function requestOf({ tabIdx, users, ziHe, handicap, boardSize, winType, chiCount, freeTime, sec }: DeskPlan) {
  const isAssigned = tabIdx === ASSIGNED_DESK;
  const cfg = deskCfg({
    freetime: MINUTES[freeTime - 1] * 60,
    postype: isAssigned ? ziHe : RANDOM,
    sec,
    boardsize: boardSize,
    wintype: winType,
    handicap: isAssigned ? handicap : 0,
    chicount: winType === captures ? chiCount : 0,
  });
  const uids: [number, number] = [users[0]?.id ?? 0, users[1]?.id ?? 0];
  return { type: isAssigned ? ASSIGNED_DESK : FREE_DESK, uids, dyTime: 0, cfg };
}
