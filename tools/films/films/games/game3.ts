import type { Film } from '../../script.ts';

/** A pincer, the right side to block on, and a cut that kills what came in at the bottom. */
export const game3: Film = {
  lines: 19,
  scenes: [
    {
      steps: [
        ['黑棋占右边三个星位，这是三连星。', 'Xq16 Od4 Xq4 Od16 Xq10'],
        ['白棋来挂角。黑棋从另一边夹攻！', 'Oo3 Xm3'],
        ['白棋点三三。黑棋挡在哪一边？', 'Or3 !q10 !q16 ? Xr4'],
        ['挡在自己子多的一边！白棋得角，黑棋围右边。', 'Oq3 Xp4 Os3 Xo4 Oo2 Xm5'],
        [
          '右上角，黑棋守住。左边两个角，黑棋都去挂角。',
          'Oo17 Xr14 Oq18 Xr17 Ol17 Xc14 Of17 Xc10 Oc7 Xf3 Ok3 Xh3 Oj4 Xj2 Ok2 Xk1',
        ],
        ['白棋来切断。黑棋不慌，打吃三个子！', 'On4 Xn3 Om4 Xl4 On5 Xn6'],
        ['这三个子跑不掉了，越跑丢得越多。', '~n4 On2 Xm2 Ol1 Xm1 Oj1=1 Xh1 Oo5 Xo6 Op5 Xp6 Om6 Xq5=5'],
        [
          '提掉五个子！黑棋厚了。白棋又往中间走。',
          'Os18 Xr18 Or19 Xe14 Oh4 Xg4 Og5 Xf5 Og6 Xf6 Of7 Xh7 Og7 Xh8 Oj10 Xe9 Oe8 Xg10 Og2 Xg3 Oe3',
        ],
        ['可是白棋留下了断点。黑棋马上切断！', '!h4 !g5 Xh5'],
        ['白棋下在这里，两边都能活。', '*h2'],
        ['它没看见！这块白棋 没有两只眼，也没跑出去。', 'Oh6 Xj5 Oj3 Xh2 Ok5 Xj6 Oj7 Xk6 !k3', 'fight'],
        [
          '黑棋往上边长，分开白棋，又提掉两个子。',
          'Ol6 Xk7 Oj8 Xl7 Om7 Xk8 Oj9 Xl8 Om8 Xl9 Om9 Xl10 Om10 Xl11 Om11 Xl12 Om12 Xl13 Om13 Xm14 On14 Xn15 Ol14 Xm15 Oo15 Xl15 Ok14 Xo14 On13 Xo16 Op15 Xp16 Ok4 Xl5 Ok15 Xp14 Ok11 Xl2 Ok9 Xk1=2',
        ],
        [
          '黑棋去围上边，没有补右上角。两个子被吃掉了。',
          'Od9 Xc9 Oh9 Xd10 Od8 Xn17 Oo18 Xn18 Os17 Xk16 Oj16 Xk17 Oj17 Xk18 Oj18 Xj19 Or16 Xr15 Oq17=2 :(',
        ],
        [
          '中间的白棋 到右边做眼，活了。',
          '!m10 Xp17 Oo9 Xp12 Op10 Xs4 Oq9 Xr9 Or10 Xs10 Oq11=1 Xs11 Os9 Xr8 Os8 Xf9 Og8=2 Xp18 Or7 Xq8 Op8 Xq7 Ol18',
        ],
        [
          '左上角的黑棋也活了。黑棋还领先。',
          'Xl16 Od14 Xd15 Oc15 Xd13=1 Oe15 Xb15 Oc16 Xe16 Of15 Xf16 Og16 Xf14 Og15 Xb8 Ob7 Xb16 Oe2 Xc17 Od17 Xd18 Oe17=2 Xb18 Or11 Xs12 Oh19 Xk19 Of2 Xs16 Or17 Xh18 Oh17 Xg19=1 Os15 Xs14 Ot15 Xt14 Ot16=1 Xp3 Op2 Xp11 Oo11 Xt3 Ot2 Xt4 Os2 Xq2 Oq1 Xh11 Ok12 Xj12 Ok13',
        ],
        ['十三个黑子被打吃了！黑棋下哪里？', '!l10 ? Xl3=7'],
        ['提掉七个子，安全了。白棋一路扳，黑棋挡住。', 'Oa8 Xa9 Oa7'],
        [
          '最后收官，边界都要关好。',
          'Xr12 Op7 Xq6 Oo13 Xq12 Op13 Xq14 Oq10 Xg14 Oh14 Xh13 Od14=1 Xj14 Oh15 Xj13 Oe5 Xe6 Od6 Xe7 Oj15 Xf4 Oe18 Xe19 Og18 Xh19 On7 Xe4 Od5 Xg1 Op19 Xo19=2 Of8 Xf1 Oq13 Xe1 Oc2 Xd2 Od3 Xd1 Or13 Xs13 Oc1 Xn1 Oc8 Xb9 Or2=1 Xo1 Op1 Xo7 Oo8 Xg12 Oo12 Xf19 Oh10 Xc13 Og9 Xf10 Of18 Xq19=1 Od15 Xp19 Oj11 Xk10 Od7 X- O-',
          'endgame',
        ],
        ['拿走死子，再数一数。黑棋还要贴六目半。', '/l17 /o15 /r7 /s8 +'],
        ['黑棋二百零八点，白棋一百五十三点。黑棋赢！', '+'],
      ],
    },
  ],
};
