/** What the challenge dialog offers, in the order shown. */
import { Colours, strongLevels } from '@/school';
import { named, upToNine } from '../common/choices';

const { black, white, drawn } = Colours;

export const difficulties = [
  { name: '9级[简单]', value: 0 },
  { name: '3级[普通]', value: 5 },
  { name: '1段[困难]', value: 10 },
  ...strongLevels.map(({ dan, coins }) => ({ name: `${dan}段[${coins}币]`, value: -dan })),
];

export const gameRows = [
  { field: 'freeTime', title: '自由时间', choices: named([1, 3, 5, 10, 20, 30, 60], (minutes) => `${minutes}分钟`) },
  {
    field: 'postType',
    title: '本方颜色',
    choices: named([drawn, black, white], (colour) => ['执黑', '执白', '猜先'][colour]),
  },
  { field: 'boardSize', title: '对局路数', choices: named([19, 13, 9], String) },
  { field: 'sec', title: '读秒条件', choices: named([30, 60], (seconds) => `${seconds}秒`) },
] as const;

export const winTypes = named(upToNine, (stones) => (stones ? `吃${stones}子` : '围 空'));
export const handicaps = named(upToNine, (stones) => ['分先', '让先'][stones] ?? `让${stones}子`);
