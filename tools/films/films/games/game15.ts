import type { Film } from '../../script.ts';

/** White's stones are kept apart, and Black's hold together. */
export const game15: Film = {
  lines: 13,
  handicap: 4,
  scenes: [
    {
      steps: [
        ['白棋让四子：黑棋先摆好四个子。', '!d4 !d10 !k4 !k10'],
        ['白棋来到下边和右边。两边的白子 想连成一片。', 'Of3 Xc6 Ol6 Xj3 Oj6 !f3 !j6'],
        ['黑棋飞到它们中间，破坏它们的连接！', 'Xh5'],
        ['白棋还想从上面连。黑棋尖一步，又切开了。', 'Of5 Xe2 Oh7 Xg6 !f5 !h7 Om4 Xg9'],
        ['白棋去左上角安家。黑棋在外面围住它。', 'Oc11 Xd11 Oc10 Xc9 Ob9 Xc8 Ob8 Xb7 Od12 Xe12 Oc12'],
        ['黑棋这里有个断点。怎么补最好？', '*e11 ?'],
        ['虎！白棋敢进虎口，就吃掉它。', 'Xf11 *e11 Ol3 Xl8'],
        ['白棋想救下面两个子，黑棋一断！', '!f3 !f5 Og7 Xf2 Of7 Xf6 !f5 !f7'],
        ['白棋打吃两个黑子。黑棋粘上，气就多了。', 'Oe6 Xe7 Oh6 !f6 Xg5 ~f6'],
        ['又被打吃了！黑棋先提掉一个子，就得救了。', 'Oj5 Xd6 Oe8 !e7 Xe5=1 Of9 Xg10'],
        ['白棋又想从二路 渡过来，救下面的子。', 'Ok2 Xj4 Oh2 !h2 !f3'],
        ['黑棋挡住！连不上，这两个白子 就逃不掉了。', 'Xg3 !f3 !f5'],
        ['现在黑棋领先。白棋到右上角，又做了一个家。', 'Ol11 Xk11 Ol10 Xl9 Om9 Xl12 Om12 Xm8 Om10 Xk12 Om13'],
        ['黑棋守好左边，又从右边 一步步走进去。', 'Xd8 Oj2 Xa8 Oa10 Xm6 Om5 Xl7 Ok5 Xg2 On6 Xm7 Ok7 Xh3'],
        [
          '最后，一步一步把边界关好。',
          'Oe9 Xd9 On8 Xk8 Oj8 Xg8 Of8 Xj9 Oh8 Xl4 Ol5 Xh9 Oe13 Xf13 Od13 Xh1 Oj1 Xg1 Ok3 Xe10 Ol13 Xk9 On7 Xk13 Oa9 Xa7 Oa11 Xf10',
        ],
        ['没有地方可以下了。这两个白子是死子。', 'O- X- !f3 !f5'],
        ['拿走死子，再数一数。', '/f3 /f5 +'],
        ['黑棋九十八点，白棋七十一点，黑棋赢！', '+'],
      ],
    },
  ],
};
