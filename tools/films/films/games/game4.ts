import type { Film } from '../../script.ts';

/** An invasion that looks lost cuts two groups apart at last, and the endgame decides. */
export const game4: Film = {
  lines: 19,
  handicap: 1,
  scenes: [
    {
      steps: [
        ['白棋让先：黑棋先下，占住两个角。', 'Xq16 Od4 Xq4 Oc16'],
        ['左上角是托退定式：白棋得角，黑棋得上边。', 'Xe16 Oe17 Xf17 Od17 Xf16 Oc14 Xk17'],
        ['右下角是倚盖定式：白棋在边上，黑棋压住它。', 'Or6 Xq6 Oq7 Xp6 Or5 Xr4 Or10 Xo4'],
        ['黑棋到左下角挂角。白棋夹攻，黑棋往中间跳。', 'Or14 Xf3 Om3 Xm5 Oo2 Xo16 Oh3 Xf5 Od6 Xf7 Od8'],
        ['白棋盖住黑棋的头，还想攻击。', 'Xs15 Ok3 Xo8 Oe14 Xd2 Oc3 Xc2 Of10 Xg14 Of12 !f3 !f5 !f7'],
        ['左边的白子离得很远。黑棋打入！', '!c14 !d8 Xc10'],
        [
          '白棋想吃掉它。黑棋先不动它，去占上边和中间。',
          'Ob9 Xb3 Ob4 Xj6 Os14 Xr15 Oq14 Xo14 Oh12 Xk14 Op12 Xk12 On12 Xm13 Op9 Xq2 Ob2 Xh13 Oe18 Xf18 Ol5',
        ],
        [
          '右边和上边都关好了。白棋领先。',
          'Xl6 Ok5 Xk6 Ot15 Xt16 Ot14 Xs17 Op7 Xn7 Os5 Xs4 Oa3=1 Xf13 Oe13 Xg2 Oh2 Xe19 Od19 Xf19 Oh10',
        ],
        ['看，白棋这里有断点。黑棋怎么切断？', '!e13 !f12 ? Xe12'],
        [
          '黑棋断开白棋，又和打入的子连起来。',
          'Of11 Xd12 Od11 Xb10 Oc8 Xb12 Oa11 Xb14 Oc11 Xc13 Oc15 Xb15 Ob17 Xd10 Ob11 Xe11 Oa10 Xe10',
          'fight',
        ],
        ['可是它还没有活。白棋挡在这里，它就死了！', '!c10 *e9'],
        ['白棋却去补中间，走错了！黑棋赶快往外跑。', 'Ok10 Xe9 Oe8 Xf9 Of8 Xg9 Og8 Xh9 Oh8 Xj9 Oj10', 'fight'],
        ['连上了！打入的黑棋活了。', 'Xj8 !c10'],
        ['白棋吃住了这些黑子。黑棋弃掉它们，先去攻中间！', 'Oh6 Xe4 Oh5 !f3 !f5 !f7 !e4 !d2 !g2'],
        ['中间的白子也没有活！哪个蓝点能关住它？', 'Xl11 On10 !f12 !h12 !h10 *l10 *j12 ? Xl10'],
        ['关住了！七个白子，做不出两只眼。', '!f12 !h12 !h10 Ot4 Xt3 Ot5 Xn9 Os3 Xr3 Os2 Xm10 Om11 Xo10 On11'],
        ['两边都吃住了子。谁赢，就看官子了！', 'Xo11 Oo12 Xo9 Op10 Xp2 On3 Xo3 On1'],
        ['黑棋点进角里，白棋只好补活。这是先手官子！', 'Xb16 !b16 Oc18'],
        [
          '边界上，一步也不能让。',
          'Xr2 Os1 Xj5 Oj4 Xl4 Ok4 Xm4 Of14 Xg13 On4 Xn5 Oq5 Xp5 Ol3 Xd14 Od15 Xd13 Oe15 Xp8 Oq8 Xp11 Oq11 Xo7 Or7 Xn13 Oj7 Xk7 Oh7 Xa12 Of15 Xg15 Od16 Xm12 Oa16 Xp13 Oq13 Xa15 Oa17 Xc9 Ob8 Xp14 Oq15 Xp15 Or1 Xo13 Oq12 Xc12 Oa9 Xq1 Ot2=1 Xp1 Oo1 Xd9',
          'endgame',
        ],
        ['白棋关好左下角。大家都停一手，棋下完了。', 'Od3 X- O-'],
        ['拿走死子，再数一数。', '/f3 /f5 /f7 /e4 /d2 /g2 /f12 /h12 /h10 +'],
        ['黑棋一百八十四点，白棋一百七十七点，黑棋赢！', '+'],
      ],
    },
  ],
};
