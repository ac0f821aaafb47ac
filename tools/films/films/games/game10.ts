import type { Film } from '../../script.ts';

/** Corners shared out, liberties counted in time, and a close end. */
export const game10: Film = {
  lines: 13,
  handicap: 2,
  scenes: [
    {
      steps: [
        ['白棋让两子：黑棋先摆好两个子。', '!d4 !k10'],
        ['还有两个空角。白棋占一个，黑棋也占一个。', 'Od10 Xk4'],
        ['白棋来挂角，黑棋守角。', 'Of3 Xc6 Of5'],
        ['黑棋也去挂白棋的角。', 'Xf11 Od2 Xe6'],
        ['白棋到右边来。黑棋守好上面 和下面的角。', 'Ol8 Xl9 Ok8 Xh10 Og7 Xh3'],
        ['白棋想围住右边。黑棋切进去！', 'Ok6 Xl6 Ol5 Xl4 Om5 Xm4 Oh5 Xm6'],
        ['先数气：这两个黑子 有几口气？', '!l6 ? ~l6'],
        ['三口！白子只有两口气，该赶快连回家。', '!l5 *k5'],
        ['白棋却去了上边！黑棋下哪里？', 'Oe12 ?'],
        ['切断！白棋只剩一口气，逃不掉了。', 'Xk5 ~l5'],
        ['白棋钻进左下角。黑棋守住左边的地盘。', 'Oc3 Xc4 Oc8 Xb3 Ob2 Xb5 Oa3 Xb4'],
        ['上边这个黑子很孤单。弃掉它，先抢右边和左边！', '!f11 Of12 Xm8 Og11 Xd8 Od9 Xe8'],
        ['黑棋稍稍领先，再把自己的边界守牢。', 'Oj12 Xl12 Ok7 Xc7 Ob8 Xg2 Od3 Xf2 Oe4 Xk12 Oj11 Xj10'],
        ['黑棋跳进中间，白棋的地盘变小了。', 'Of10 Xh8 Oh7 Xg8'],
        ['白棋打吃 两个黑子，黑棋马上连好。', 'Om7 Xn7 Ol7 !l6 Xn6'],
        [
          '快下完了，每一点都要争！',
          'Of6 Xm9 Ok13 Xl13 Oj13 Xj5 Oj6 Xh4 Og4 Xb7 Oa7 Xa6 Oa8 Xe2 Oe3 Xa4 Oa2 Xh11 Oh12 Xg10 Oe11=1 Xk11',
        ],
        [
          '一步一步，把边界都关好。',
          'Oe7 Xd7 Oe5 Xf7=1 Of9 Xd5 Of8 Xe7 Og9 Xj8 Oh9 Xj9 Oe1 Xf1 Od1 Xg3 Oe9 Xj7 Oh6 Xk9',
        ],
        ['没有地方可以下了。这两个白子是死子。', 'O- X- !l5'],
        ['拿走死子，再数一数。', '/l5 +'],
        ['黑棋九十点，白棋七十九点，黑棋赢！', '+'],
      ],
    },
  ],
};
