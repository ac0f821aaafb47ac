import type { Film } from '../../script.ts';

/** A corner in which White finds no room for two eyes. */
export const game13: Film = {
  lines: 13,
  handicap: 3,
  scenes: [
    {
      steps: [
        ['白棋让三子：黑棋先摆好三个子。', '!d4 !d10 !k10'],
        ['右下角空着，白棋先占。黑棋在下边安家。', 'Ok4 Xh3 Ol6 Xf3'],
        ['白棋来到左边。黑棋不让它 和中间连起来。', 'Oc6 Xe6 Of11 Xe11 Of10 Xd8'],
        ['白棋想在左边安家。黑棋抢走它的根据地！', 'Ob4 Xb7 Oc3'],
        ['再把右上角守好。', 'Xl8 Oh10 Xj8 Oh5 Xj11 Oh11'],
        ['右下角的门还开着。黑棋从边上钻进去！', '*k2 Xk2 Og8 Xd3 Oh7 Xl3 Ol4'],
        ['再回到左下角，把白棋围得小小的。', 'Xc4 Oc2 Xb5 Ob3'],
        ['白棋想在角上 做两只眼。黑棋该下哪里？', '!b4 ?'],
        ['下在这里！白棋的家 变得太小了。', 'Xd2'],
        ['角上做不出两只眼，白棋死了。黑棋领先很多！', '!b4'],
        ['白棋冲下来，想切断黑棋。黑棋怎么连？', 'Ok3 ? Xl2'],
        ['白棋又去围中间。黑棋守住 上面两个角。', 'Om7 Xm11 Oj10 Xk11 Om9 Xf12 Og12 Xe12'],
        ['这个黑子很难救，就送给白棋。保住角更要紧！', '!j8 Ok9 Xl9 Ok8 Xm3 Ol7'],
        ['白棋打吃两个黑子，黑棋快快接上。', 'Xm10 Om8 !l9 Xl10'],
        [
          '中间归白棋。黑棋把边界 一点一点往里推。',
          'Oj12 Xl12 Om4 Xj3 Oe9 Xd9 Ok12 Xg5 Oh4 Xg4 Ol13 Xm13 Ok13 Xg6 Of7 Xh6 Oj6 Xj4 Oj5 Xf6 Oe7 Xd7 Oe8',
        ],
        ['最后，把边界都关好。', 'Xn4 On5 Xn3 On10 Xn11 On9 Xg13 Oh13 Xf13 Oe10 Xd11 Og7'],
        ['没有地方可以下了。两边都有死子，要拿走。', 'X- O- !b4 !c6 !j8'],
        ['拿走死子，再数一数。', '/b4 /c6 /j8 +'],
        ['黑棋一百一十一点，白棋五十八点，黑棋赢！', '+'],
      ],
    },
  ],
};
