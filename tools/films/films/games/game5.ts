import type { Film } from '../../script.ts';

/** Black spreads out from the Chinese opening, loses some stones and hunts down six. */
export const game5: Film = {
  lines: 19,
  handicap: 2,
  scenes: [
    {
      steps: [
        ['黑棋先摆两个星位。白棋先下，占住左上角。', '!d4 !q16 Od16'],
        ['黑棋占小目。左下角是小飞挂定式。', 'Xq3 Oc6 Xf3 Ob4 Xc3 Oc9'],
        ['轮到黑棋。再占住右边，就是中国流！', 'Xr9 !q16 !r9 !q3'],
        ['白棋占上边，黑棋占下边，模样更大了。', 'Oo17 Xq14 Ok17 Xk4'],
        ['白棋打入，在右边安了家。黑棋守住下边。', 'Oq5 Xo4 Or3 Xr2 Or4 Xp2 Or7'],
        ['黑棋也到左上角去，在角里做活了。', 'Xc14 Of16 Xb16 Oc12 Xc17 Oc15 Xb15 Od14 Xf18 Ob14 Xe17'],
        [
          '白棋从上边走到中间，黑棋在下边围地。',
          'Oq18 Xr17 Oo14 Xe6 Op12 Xr18 Oo6 Xm4 Oc13=1 Xp9 Oh16 Xq12 Oo11 Xf8 Oq11 Xn9 Or11 Xf10 Ol11 Xp18 Oo18 Xq17 Oh11 Xf12 Og13 Xb3 Os2 Xh18',
        ],
        [
          '角上和边上，双方都在守地。',
          'Os13 Xb5 Ob6 Xs15 Oc5 Xh8 Oj18 Xm6 Ol9 Xl7 Or1 Xq2 Oa3 Xg12 Oh12 Xo19 On19 Xp19 Om18 Xa2 Oa4 Xp13 Oo13 Xf13 Of14 Xs8 Os7 Xp17 Ob2 Xo16 On16 Xo15 On15 Xc2 Od17 Xd18',
        ],
        [
          '白棋冲进来，要切断右边的黑子……',
          '!p9 !r9 Oo8 Xn8 Oo9 Xp10 Os10 Xp11 Oo12 Xo10 On10 Xm10 On11 Xo7 Op8 Xp7 Oq8 Xb1=1 Om9',
        ],
        ['这几个黑子死了，右边归白棋。', '!p9 !r9 !s8 Xr12 Os12 Xp6 Oo5 Xp5'],
        ['白棋又想切断中间。黑棋从外面包围它！', 'Of11 Xg11 Oq6 Xh13 Og14 Xj12 Oj11 Xh10 Oc18 Xb18 Oe11'],
        ['这里的白棋没有连好。黑棋怎么切断？', '!h11 !l11 ? Xk11'],
        ['白棋越跑，子越多。黑棋紧紧跟着。', 'Oj10 Xk10 Oj9 Xk9 Oh9 Xg9'],
        ['六个白子跑不掉了。黑棋提掉它们！', '!h11 Ok12 Xj8=6 Ok13 Xj13 Ol10 Xk8'],
        [
          '现在黑棋领先。下边的地盘真大！',
          'Or14 Xr15 Op15 Xp16 Op14 Xq15 Oq13=1 Xc4 Oa5=1 Xd5 Oj14 Xe16 Op4 Xq4 On7 Xp3=1 Om8=2 Xn6 Oe15 Xh14 Oh15 Xk14 Oj15 Xl12 Ol13 Xd8 Oc8 Xd9',
        ],
        [
          '黑棋在上边，又吃掉两个白子。',
          'Od10 Xj19 Of17 Xe18 Ok19 Xa14 Oa13 Xs3 Os4 Xg17 Oa15=1 Xj17 Oh19=1 Xh17 Og19 Xg18 Od7 Xg16 Oe7 Xg15 Ok15 Xf15=2',
        ],
        [
          '最后收官，边界都要关好。',
          'Oe14 Xf7 Oe9 Xe8 Oe10 Xl14 Om13 Xk16 Ol15 Xl17 Ok18 Xl18 Ol19 Xn17 Om17 Xn18=2 Oj16 Xn5=2 Ol16=3 Xa16 Om19 Xf19 Oe12 Xj19=2 Oh19=1 Xg19 Oj19 Xe13 Of9 Xg10 Os14 Xd6 Oc7 Xd13 Oc16 Xc19=1 Ot15 Xt16 Ot14 Xd12 Od11 Xs16 Om7 Xl8 Oq1 Xp1 Os1 Xa14=1 Oq7 Xa15 O- X-',
        ],
        ['拿走死子，再数一数。', '/q18 /k14 /l12 /q12 /p11 /m10 /r9 /s8 /s3 +'],
        ['黑棋一百九十点，白棋一百七十一点，黑棋赢！', '+'],
      ],
    },
  ],
};
