import type { Film } from '../../script.ts';

/** Three star points in a row become a framework that White enters too late. */
export const game7: Film = {
  lines: 19,
  handicap: 3,
  scenes: [
    {
      steps: [
        ['黑棋先摆三个星位。白棋先下，占最后一个角。', '!d4 !d16 !q16 Oq4'],
        ['轮到黑棋。左边下哪里，就是三连星？', '? Xd10 !d4 !d10 !d16'],
        ['白棋来挂角。黑棋守角，又占下边。', 'Oo17 Xr14 Ok17 Xk4'],
        ['右边给白棋，黑棋守住右上角。', 'Or10 Xo4 Oq18 Xr17 Oq6 Xq3 Or3 Xp3 Or2 Xr18'],
        ['白棋又来左边两个角。黑棋不让它们连起来。', 'Of16 Xd14 Od17 Xc17 Oe17 Xc18 Oc6 Xc5 Of3 Xd6 Od2 Xf14 Oc3'],
        ['黑棋来到中间。看，模样真大！', 'Xj10 !d4 !d10 !d16 !f14 !j10 !k4'],
        [
          '白棋在外面走，黑棋一步一步 把中间围起来。',
          'Oh16 Xh14 Oo6 Xm4 Oh4 Xl7 Oj3 Xn6 Oo7 Xf7 Om17 Xp18 Oo18 Xq17 Ol2 Xb4 Oo10 Xs12 Os11 Xk15 Or12 Xk12 Os13 Xs14 Oh6 Xh7 Oj7 Xj6 Oj5 Xk6 Og18 Xh8 Ol10 Xk8 Ot14 Xt15 Ot13 Xs16 Om15',
        ],
        ['左下角，黑棋从二路进去，白地变小了。', 'Xb2 Ob3 Xa3 Od18 Xq13 Op15 Xc2 Od3 Xc1 Oe4 Xc4 Od1'],
        [
          '下边，白棋吃掉三个黑子。黑棋还是领先。',
          'Xg6 Oh5 Xm2 Ol3 Xl1 Ok1 Xm1 Om3 Xn7 Ol4 Xn3 On2 Xo2 Oo1 Xp1 On1=3 Xq2 Om5 Xn4 Ok5 Xm6 On5 Xp4 Oq5 Xq12 Oq11 Xo12 On8 Xm8 On9 Xr1 Og15 Xg14 Op11 Xs2 Os3 Xo13 Ot2 Xs1',
        ],
        ['白棋想切断这两块棋。黑棋怎么连上？', 'Ok9 !j10 !k8 ? Xj9'],
        ['白棋打入！黑棋不让它做眼，也不让它跑。', 'Oc8 Xc7 Ob8 Xb10'],
        [
          '这两个白子死了。黑棋领先，把边界关好。',
          '!c8 Oe15 Xd15 Oc19 Xb19 Oe5 Xb6=1 Od19 Xb18 Op19 Xq19=1 Oo19 Xg5 Oe14 Xe13 Or13 Xq14 Oq15 Xr15 On11 Xj16 Oj17 Xl16 Oj15 Xj14 Ok16=1 Xl15 Ol17 Xm14 On15 Xe6 Op16 Xl11 Om9 Xm11 On12 Xk10 Ol9 Xm12',
        ],
        [
          '白棋又追上来几点，可是不够。',
          'Ol8 Xg4 Og3 Xf4 Om7=1 Xk7 Ol6=3 Xj8=1 Op12 Xf15 Oe16 Xh15 Of5 Xg16=1 Og17 Xj16=1 Og15=1 Xj15 On13 Xm13 Op13 Xp14 Oo14 Xm16 Of6 Xg7 On16 Xg16=1 Oh17 Xg15 Op17 Xq18 Op5 Xn14 Oo15 Xo5 Om10 Xd5 Oe3 Xt1 Ot3 Xq1',
        ],
        ['没有地方要下了，大家都停一手。', 'O- X-'],
        ['拿走死子，再数一数。', '/c8 /o13 /s12 /k4 +'],
        ['黑棋一百八十四点，白棋一百七十七点，黑棋赢！', '+'],
      ],
    },
  ],
};
