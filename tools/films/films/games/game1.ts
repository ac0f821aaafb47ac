import type { Film } from '../../script.ts';

/** White gives two stones, builds a wall and uses it: it lives in a corner, stops an invasion and enters the last corner. */
export const game1: Film = {
  lines: 19,
  handicap: 2,
  asWhite: true,
  scenes: [
    {
      steps: [
        ['黑棋先摆两个子。左上角是高目定式。', '!d4 !q16 Oe16 Xc16 Oc17 Xb17 Od17 Xb15 Oj17 Xd14'],
        ['黑棋来右下角挂角。白棋要外势，下哪里？', 'Op3 Xr4 ? Oq5'],
        ['飞压！黑棋得实地，白棋得外势。', 'Xr5 Oq6 Xr7 Ok3 !q5 !q6 !k3'],
        [
          '黑棋想切断白棋。白棋先吃掉一个子。',
          'Xf3 Oo17 Xq14 Ob18 Xd16 Oe15 Xq4 Op4 Xp5 Oo5 Xn5 Op6=1 Xr6 Op9 Xq8 Op8 Xp7 Oo7 Xq7 Of13 Xd10',
        ],
        [
          '白棋到左下角挂角，黑棋又从中间切断！',
          'Oc6 Xd8 Oe7 Xd7 Od6 Xf7 Oe8 Xo8 Oo9 Xn8 On9 Xe6 Oe5 Xf6 On7 Xm8 Om10 Xm7 On3 Xf5 Om6 Xn6 Oo6 Xl6 Od9 Xe9 Oe10 Xc9=1 Om5 Xl5',
        ],
        ['各吃两个子。黑棋的左边真大，黑棋领先。', 'On4=2 Xf8=2 Oe4 Xf10 Oe11 Xd11 Of9 Xr11 Og9 Xf11 Oe12 Xf12'],
        ['白棋从下边压向中间。', 'Oe13 Xd13 Oj5 Xh3 Ok6 Xk7 Oj7 Xk9 Ok8 Xj8 Oh8 Xl8=1', 'fight'],
        [
          '白棋从上面盖住，提掉三个黑子！',
          'Oj9 Xk8 Ok10 Xh7 Oj6 Xj10 Oj11 Xh10 Og10 Xh9=1 Og11 Xh11 Oh12 Xg8=1 Og12=3',
          'fight',
        ],
        ['黑棋来切断，白棋连好了。', 'Xj12 Ok11 Xk12 Om12 Xl10 Ol11 Xl12 Om11', 'fight'],
        [
          '看，一道长长的墙！上边是白棋的模样。',
          '!e13 !h12 !m12 !o17 Xc18 Oe3 Xd18 Oe17 Xe18 Of2 Xf4 Of18 Xf19 Og19 Xg18 Of17 Xg2 Oe19=1 Xe2',
        ],
        ['左下角有弱点，白棋打进去！', '!d4 Od3 Xd2 Oc4 Xc3'],
        ['四个白子被打吃了！白棋下哪里？', '!d3 ? Od5=1'],
        ['提掉了！黑棋打入上边，白棋用厚势攻击它。', 'Xm13 !m13 On13 Xn14 Om14 Xm15 Ol13=1 Xl14 Oo14'],
        ['左下角，黑棋想破眼。白棋一步一步做活。', 'Xb5 Ob4 Xb3 Ob6 Xa4 Oc5 Xa5 Oa6 Xa3 Ob8 Xc7 Ob7 Xa8 Ob9 !d3 !b6'],
        [
          '黑棋补左上角，白棋就吃住 上边的黑子。',
          'Xb19 On15=1 Xn16 Oo16 Xp15 Oo15 Xl3 Ol2 Xm2 Ol4 Xk4 Om3=1 Xj4 Oc2 Xb2 !n16 !m15 !l14',
        ],
        ['右上角还没围好，白棋也打进去！', '!q16 !q14 Oq18'],
        [
          '白棋在角里活了，现在白棋领先！',
          'Xb10 Oa9 Xa10 Or17 Xq2 Or16 Xs15 Or15 Xr14 Os14 Xs13 Os16 Xt14=1 Oq15 Xp14 Oq3 Xr3 Or2 Xs2 Op2 Xr1=1 Op12 Xp16 Op17 !q18 !r17',
        ],
        ['收官了。白棋先尖再冲，这是先手！', 'Xq12 Oq10 Xr10 Oq9 Xr9'],
        [
          '小地方也要关好。',
          'Od12 Xc12 Oj2 Xt16 Ot17 Xa18=1 Op13 Xh1 Op1 Xh5 Oe14 Xl9 Oq1 Xt15 Or2=1 Xs1 Oq13 Xr13 Oq11 Xr12 Oj1 Xq17 Or18 Xd19 Of19 Xq2=1 Od15 Xc15 Oh2 Xg1 Oj3 Xr2 Om9 Xc8 O- X-',
          'endgame',
        ],
        ['拿走死子，再数一数。', '/a8 /c2 /f2 /g18 /j5 /j12 /l14 /m2 /m15 /n16 +'],
        ['黑棋一百六十九点，白棋一百九十二点，白棋赢！', '+'],
      ],
    },
  ],
};
