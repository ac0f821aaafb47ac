import { afterEach, expect, test } from 'vitest';
import { setAppcfg } from '@/utils/appcfg';
import { alarmSounds } from './alarmTicks';
import { ruleParagraphs } from './ruleTexts';

afterEach(() => setAppcfg({}));

const rulesOf = (kind: number) =>
  ruleParagraphs(kind)
    .map(({ spans }) => spans.map((span) => (typeof span === 'string' ? span : span.text)).join(''))
    .join('\n');

test.each([
  [
    0,
    {},
    [
      '1.报名条件：50围棋币。',
      '+1、+1、+2、+2、+3、+5',
      '第4轮：晚8:00 ~ 8:15，选出前4名',
      '晚8:40 ~ 8:55，选出前1-3名',
    ],
    [],
  ],
  [
    0,
    {},
    ['淘汰赛奖励：\n第1名：100元奖学金', '积分赛奖励：\n第1~10名：150围棋币', '第91~100名：60围棋币'],
    ['立即发放'],
  ],
  [
    0,
    { race_rank: [5], race_enroll_coin: 80, kefuwx: 'owl' },
    ['80围棋币。', '赢得鸮博士奖学金。', '第1名：5元奖学金', '不再另得围棋币', '客服微信owl'],
    ['第2名'],
  ],
  [
    0,
    { race_rank: [], kefuwx: 'owl' },
    ['决出1~3名。', '积分赛奖励：', '21:00发放。'],
    ['淘汰赛奖励', '奖学金', 'owl'],
  ],
  [0, { race_jifen_rule: '胜得一分。' }, ['13路吃5子胜对局。胜得一分。周六'], ['禁止匹配']],
  [1, {}, ['100围棋币。', '5.比赛奖励规则：\n第1名：500围棋币', '注：比赛结果出炉后，围棋币奖励立即发放'], ['积分赛']],
  [2, {}, ['200围棋币。', '8:55，选出前1名', '第3名：10元奖学金'], []],
])('the rules of kind %d with %j', (kind, config, held, missing) => {
  setAppcfg(config);
  for (const words of held) expect(rulesOf(kind)).toContain(words);
  for (const words of missing) expect(rulesOf(kind)).not.toContain(words);
});

test('the alarm warns twice and counts the last seconds', () => {
  expect([21, 20, 10, 9, 1, 0].map((left) => alarmSounds(left).join(' ').replaceAll('.mp3', ''))).toEqual([
    ...['x_time', 'x_duiyi_6 x_time', 'x_duiyi_7 x_time'],
    ...['x_9', 'x_1', 'x_timeout'],
  ]);
});
