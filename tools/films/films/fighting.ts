import type { Film } from '../script.ts';

/** Ko, and groups that fight each other for their liberties. */
export const fighting = {
  ko: {
    scenes: [
      {
        diagram: `
          ...XO....
          ..X1aO...
          .X.XO....
          .cX......
          bAO......
          .O.......`,
        steps: [
          ['黑棋提掉一个白子。白棋能马上提回来吗？', 'Xa=1 ?'],
          ['不能！要先在别处下一步。', '-O1'],
          ['白棋打吃这里，黑棋逃走。', 'Ob Xc'],
          ['现在可以提回来了。这就是打劫。', 'O1=1'],
          ['黑棋要是不管，白棋把劫粘上，劫就打完了。', 'Xg7 Oa :('],
        ],
      },
    ],
  },
  koFight: {
    scenes: [
      {
        diagram: `
          ......X..
          .....XOd.
          OOO..fe..
          XXO......
          cXOO.....
          OXXO.....
          abXO.....`,
        steps: [
          ['黑棋做不出两只眼，就扑进去打劫。', '? Xa Ob=1'],
          ['打吃这里找劫材，再把劫提回来。', 'Xd Oe Xa=1'],
          ['打赢这个劫，黑棋就活了。', 'Of Xc=1'],
        ],
      },
      {
        diagram: `
          XXXX.....
          OOOXX....
          cbOOX....
          Oa.OX....`,
        steps: [['杀不死对方的时候，也可以做成打劫。', 'Xa Ob Xc=1']],
      },
    ],
  },
  race: {
    scenes: [
      {
        diagram: `
          .OOXX....
          OAA11X...
          .bdca....`,
        steps: [
          ['黑白都被围住了，各有两口气。', '!A !1'],
          ['谁先紧气，谁就赢。黑棋先下！', '? Xa ~1'],
          ['白棋也来紧气……', 'Ob ~A'],
          ['黑棋快一步，吃掉白棋。', 'Xc=2'],
        ],
      },
    ],
  },
  sharedLiberties: {
    scenes: [
      {
        diagram: `
          .OOOXXXX.
          .OXXOOOX.
          OOXXOOaX.
          ObXcOXXX.`,
        steps: [
          ['黑白互相包围，比谁的气长，叫对杀。'],
          ['两边共用的气，叫公气。', '*c'],
          ['只属于一边的气，叫外气。', '*a *b'],
          ['黑棋先紧哪一口？', '*a *c ?'],
          ['先紧外气，后紧公气，黑棋赢了。', 'Xa Ob Xc=6'],
        ],
      },
      {
        diagram: `
          .OOOXXXX.
          .OXXOOOX.
          OOXXOOaX.
          ObXcOXXX.`,
        steps: [['要是先紧公气，自己的气也少了，反而被吃。', 'Xc Ob=6 :(']],
      },
    ],
  },
  eyeRace: {
    scenes: [
      {
        diagram: `
          OOXdX....
          AA11X....
          eAc1X....`,
        steps: [
          ['黑棋有一只眼，白棋没有眼。', '*e'],
          ['黑棋先紧外面的气。', '? Xd'],
          ['白棋这里不能下，那里也不能下。', '-Oc -Oe'],
          ['黑棋提掉白棋，有眼的赢了！', 'Xc=3'],
        ],
      },
    ],
  },
  rooster: {
    scenes: [
      {
        diagram: `
          ...XXX...
          ..X111X..
          ..X1A1X..
          ..XbacX..`,
        steps: [
          ['黑子只剩一口气，怎么办？', '!A ?'],
          ['站到边上来，像一只大公鸡，单脚站着。', 'Xa'],
          ['白棋从哪边过来，自己都会没气。', 'Ob ~1'],
          ['黑棋吃掉六个子！', 'Xc=6'],
        ],
      },
    ],
  },
  seki: {
    scenes: [
      {
        diagram: `
          .OOXX....
          OXXOX....
          OXaOX....
          OXbOX....`,
        steps: [
          ['黑白都没有眼，中间有两口公气。谁敢先下？', '*a *b ?'],
          ['黑棋先下，就被白棋吃掉。', 'Xa Ob=5 :('],
        ],
      },
      {
        diagram: `
          .OOXX....
          OXXOX....
          OXaOX....
          OXbOX....`,
        steps: [['白棋先下，就被黑棋吃掉。', 'Oa Xb=4']],
      },
      {
        diagram: `
          .OOXX....
          OXXOX....
          OXaOX....
          OXbOX....`,
        steps: [['谁也不下，大家都活着，这叫双活。', '*a *b']],
      },
    ],
  },
} satisfies Record<string, Film>;
