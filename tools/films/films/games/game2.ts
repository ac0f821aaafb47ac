import type { Film } from '../../script.ts';

/** White loses six stones at the top, then cuts off a corner that Black has left alone, and the whole lower side with it. */
export const game2: Film = {
  lines: 19,
  handicap: 1,
  asWhite: true,
  scenes: [
    {
      steps: [
        ['白棋占了两个小目。', 'Xq16 Oc4 Xq4 Oc16 !c4 !c16'],
        ['黑棋来挂角。白棋小飞应，又拆到左边。', 'Xe3 Od6 Xc3 Ob3 Xd4 Oc5 Xc2 Oc10'],
        ['左上角是高挂，白棋也用小飞应。', 'Xe16 Od14 Xc17 Ob17 Xd17 Ob15'],
        ['右边还空着。白棋下哪里，两边都能拆？', 'Xj17 ? Or10'],
        ['正中间！黑棋从上边逼，白棋就往下边拆。', 'Xr13 Or7'],
        ['黑棋想围下边。白棋先打入！', 'Xk4 Od8 Xf15 Oo3 Xm4 On3 Xo5 !o3 !n3'],
        [
          '上边也打入。黑棋从两边攻击它。',
          'Oc18 Xb2 Ol17 Xk17 Ok18 Xj18 Ol18 Xk19 Ok16 Xl16 Om16 Xl15 Om15 Xm14 Ol14 Xk15 Ok14 Xj16=1',
        ],
        [
          '白棋往中间跑。黑白各提了两个子。',
          'Om13 Xn14 Oj15 Xk16 Oo17 Xl19 Om19 Xm17 Oj19=2 Xn16 On17 Xn15=2 Op13 Xp15 On13 Xl13 Ok13',
          'fight',
        ],
        ['黑棋紧紧地追。', 'Xl12 Ok12 Xl11 Ob4 Xk11 Oj11 Xj10 Oh11 Xh10 Og10 Xg11 Og12 Xj12 Of11=1', 'fight'],
        ['白棋没有数清气，六个子被提掉了！', '~k13 Xj13 Oj14 Xh14 Og15 Xh15=6 :('],
        ['黑棋领先。别着急，右下角还有弱点！', '!q4 Oq2'],
        [
          '黑棋不补角，白棋切断！角上的黑子危险了。',
          'Xq18 Op4 Xb18 Oa18 Xg9 Of9 Xf8 Og8 Xh8 Oh9=1 Xj9 Oj8 Xg16 Oh7=1 Xf7 Og5 Xd18 Ob19=1 Xq3 Or2 Xr3 Os3 Xm18 On5 Xm5 On6 Xq5 Op5 Xp2 Op3 Xo2 Os2 !q4',
        ],
        [
          '黑棋想在下边做眼，白棋破眼。',
          'Xa3 Og3 Xf4 Og4 Xf2 Ok10 Xn2 Om3 Xl2 Ol3 Xm2 Ok2 Xk9 Ok8 Xl10=1 Ok3 !m2 !m4 !k4',
        ],
        [
          '右下都是白地，白棋领先！',
          'Xg14=1 Oq12 Xr12 Or11 Xs11 Os10 Xt11 Ol9 Xk10 Om9 Xf5 Ol1 Xd19 Os12 Xs13 Ot10 Xt12=1 Os4 Xq13 Of6 Xe6 Og6 Xq11 Oq10 Xp12=1 Oe5 Xp10 Op9 Xo9 Oo10 Xn10 Op11=1 Xo11 Op10 Xn9 Oo12 Xn11',
        ],
        ['白棋能提两个黑子！下哪里？', '!p12 !q11 ? Oq12=2'],
        ['黑棋往下冲，白棋都挡住了。', 'Xm8 Ol8 Xm7 On8 Xo8 On7 Xq7 Op7 Xp8 Oq8'],
        ['白棋只想着吃黑子，忘了自己的四个子……', 'Xd5 !c5 Oe7=1 Xc6 Ob6 Xc7 Ob8 Xb7 Oa7 Xa4 Oc8 Xb5=4 :('],
        ['四个子没有了！剩下的一个，赶快接回家。', '!b6 Oa6'],
        [
          '幸好白棋还领先。最后收官。',
          'Xo6 Oo7 Xf13 Od12 Xe12 Oe13 Xf12 Oe11 Xg2 Oh2 Xc19 Ob18 Xe14 Od13 Xd15 Oc15 Xp14 Oo14 Xo15 Oo13 Xm12 Og13 Xh12 Of3 Xe4 Oe2 Xe1 Og1 Xd2=1 Od16 Xf1 Oh1 Xm10 Oe6 Xa5 Oa8 Xn12 Op12 Xf14 Od7 Xc5 Og11 Xe15 Oh13 X- O-',
          'endgame',
        ],
        ['拿走死子，再数一数。', '/f7 /j19 /k4 /k18 /l2 /m4 /m7 /m19 /n17 /o5 /q3 /q7 +'],
        ['黑棋一百六十五点，白棋一百九十六点，白棋赢！', '+'],
      ],
    },
  ],
};
