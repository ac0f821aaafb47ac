import type { Film } from '../../script.ts';

/** Black attacks from far away, and kills a large group at its vital point. */
export const game8: Film = {
  lines: 19,
  handicap: 4,
  scenes: [
    {
      steps: [
        ['黑棋先摆四个子，四个角都占住了。', '!d4 !q4 !d16 !q16'],
        ['白棋挂角，又在边上拆二，有了根据地。', 'Of3 Xc6 Od2 Xc3 Oj3 *g3 *h3'],
        ['轮到黑棋。上边的大场在哪里？', '? Xk16'],
        ['白棋又来挂角。这一次，黑棋夹攻！', 'Or6 Xr8'],
        ['白棋没有地方拆边，只好往中间跑。', 'Op6 Xo4 Op8 Xr5 Os6 Xr10 On6 Xl3 Oq5 Xr4'],
        ['左上角也一样：先夹攻，再围上边。', 'Oc14 Xc12 Oe14 Xf16 Og14 Xh16'],
        ['白棋到右上角来。黑棋守住角上的实地。', 'On16 Xq14 Oq17 Xr17 Op17 Xr18 Op16 Xq15'],
        [
          '白棋占左边，黑棋守住右边和上边。',
          'Oc8 Xc2 Ob16 Xc17 Ob17 Xl5 Oc18 Xd18 Oo13 Xq12 Of11 Xo11 Oe8 Xo14 Ol17 Xk17 On14 Xp13 Oo15 Xp14 Ol16 Xk15 Oq18',
        ],
        ['左下角，白棋有断点。黑棋下哪里？', '!d2 ? Xe2 Of2 Xd3 !d2'],
        [
          '吃住了！黑棋领先，又从上边跳到中间。',
          'Ok2 Xm2 Ob18 Xl15 Om15 Xq7 Oq6 Xk12 Op7 Xm12 Ol7 Xm10 Os5 Xs4 Op4 Xp3 Oc10 Xn13',
        ],
        ['下边的白棋想出去。黑棋断开它！', 'Ok4 Xl4 Om5 Xk5 Ok6 Xm6 Ol6 Xj5'],
        ['黑棋关上出口，白棋只好在里面做眼。', 'Oj6 Xg5 Oh5 Xh4 Oh6 Xf4 Oe3 Xg3 Og2 Xd1=1 Oh2 Xj4 Ok3'],
        ['白棋只差一步就活了。哪个蓝点是急所？', '!f3 !j3 !k4 *j1 *l1 ? Xj1'],
        [
          '在这里破眼！这一大块白棋死了。',
          '!f3 !j3 !k4 Ok18 Xj18 Oj19 Xl18 Om18 Xk19=1 Oq8 Xf1 Om13 Xl13 On12=1 Xg6 Op5 Xn5 Om4 Xm7 Om8 Xn7 On8 Xo6=1 Oo7 Xq9 On4 Xn3',
        ],
        [
          '白棋也吃掉几个子，可是还差得很远。',
          'On6=3 Xb7 Om11 Xl11 On11 Xo10 On10 Xr7 Oh12 Xl10 Ol12=1 Xk13 Ok11 Xj11 Oj10 Xh10 Oh11 Xk10=1 Oj9 Xg7 Og10 Xg9 Oh9=1 Xh8 Of9 Xg8 Op9 Xp10 Oo5=2 Xo3 Oe17 Xe16 Od17 Xe18',
        ],
        [
          '黑棋不贪心，把角和边都守好。',
          'Oc16=1 Xf17 Oj8 Xc17=2 Od17=1 Xe17 Oc17 Xd7 Ob8 Xd8 Od9 Xm19 On18 Xe7 Oa7 Xb6 Oa6 Xa5 Oa8 Xq19 Ob5 Xc5 Oa4=1 Xb4 Ob3 Xa5=1 Os7 Xa3=1 Os9 Xr9 Os10 Xs12 Or11 Xs11 Os8 Xq10 Op19 Xr19 Ot11 Xt12 Ot4 Xr2 Ot3 Xs3 Os2 Xs1 Ot2 Xq3',
        ],
        [
          '最后收官，边界一步一步关好。',
          'Od15 Xg15 Oh14 Xj14 On19 Xo9 Oc7 Xf14 Of13 Xf15 Ol19=1 Xk18 Od19 Xe19 Oc19 Xh7 Ol9 Xh13 Og13 Xj13 Ol14 Xj7 Ot10 Xf8 Oe9 Xm3 Oo12 Xp12 Oh15 Xo8',
        ],
        [
          '小官子也有一两点，别忘了！',
          'Oj15 Xk14 Oj16 Xh17 Ok7 Xk9 Om9 Xk8 Oh10 Xn9 Ol8 Xm12=1 On13 Xl12 Oj12 Xm14=1 On15 Xl14 Oj17 Xp15 Ok11=1 Xh19=1 Oj11 Xm19=1 Ot5 Xl19 Ot1 Xr1 Oe15 X- O-',
        ],
        ['拿走死子，再数一数。', '/c12 /r11 /k4 /b3 /f3 +'],
        ['黑棋一百九十八点，白棋一百六十三点，黑棋赢！', '+'],
      ],
    },
  ],
};
