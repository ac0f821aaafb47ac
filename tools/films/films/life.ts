import type { Film } from '../script.ts';

/** Eyes, and which shapes live. */
export const life = {
  oneEye: {
    scenes: [
      {
        diagram: `
          ...XXX...
          ...XaX...
          ...XbX...
          .........
          .........
          .........`,
        steps: [
          ['再下一步，就围住了一个空点。', '? Xb'],
          ['这个空点，叫做眼。白棋不能下进去。', '-Oa'],
        ],
      },
      {
        diagram: `
          XX..XXX..
          aX..XbX..`,
        steps: [
          ['角上和边上，也可以做眼。', '*a *b'],
          ['角上做眼，用的子最少。', '*a'],
        ],
      },
    ],
  },
  eyes: {
    scenes: [
      {
        diagram: `
          ..XXX....
          ..XaX....`,
        steps: [['黑棋牢牢围住的空点，是真眼。白棋不能下。', '-Oa']],
      },
      {
        diagram: `
          ...1XX...
          ..bAaX...`,
        steps: [
          ['这只眼看起来一样，是真眼吗？', '*a ?'],
          ['可是，眼的斜对角是白棋。', '!1'],
          ['白棋一打吃，黑棋只好把眼填上。', 'Ob Xa'],
          ['眼没有了。这种是假眼。', ':('],
        ],
      },
    ],
  },
  twoEyes: {
    scenes: [
      {
        diagram: `
          OOOO.....
          XXXXO....
          aXXXO....`,
        steps: [
          ['黑棋被围住了，只有一只眼。', '*a'],
          ['白棋下进去，就把它整块吃掉。', 'Oa=7 :('],
        ],
      },
      {
        diagram: `
          OOOO.....
          XXXXO....
          aXbXO....`,
        steps: [
          ['现在有两只眼。白棋还吃得掉吗？', '*a *b ?'],
          ['这里不能下，那里也不能下，永远吃不掉它！', '-Oa -Ob'],
        ],
      },
    ],
  },
  threeEyes: {
    scenes: [
      {
        diagram: `
          .OOOOO...
          OXXXXXO..
          OXabcXO..`,
        steps: [
          ['三个空点排成一行，叫直三。黑棋下哪里？', '*a *b *c ?'],
          ['下在中间，就有两只眼，活了！', 'Xb *a *c'],
        ],
      },
      {
        diagram: `
          .OOOOO...
          OXXXXXO..
          OXabcXO..`,
        steps: [['白棋先占中间，黑棋只有一只眼。', 'Ob :(']],
      },
      {
        diagram: `
          OOO......
          XXO......
          cXXO.....
          baXO.....`,
        steps: [['弯三也一样，拐弯的地方是要点。', 'Xb *a *c']],
      },
    ],
  },
  fourAlive: {
    scenes: [
      {
        diagram: `
          .OOOOOO..
          OXXXXXXO.
          OXabcdXO.`,
        steps: [
          ['四个空点排成一行，叫直四。', '*a *b *c *d'],
          ['白棋点进来，黑棋一挡，还是两只眼。', 'Ob ? Xc'],
        ],
      },
      {
        diagram: `
          ...OOO...
          .OOXXXO..
          OXXXdXO..
          OXabcXO..`,
        steps: [
          ['拐一个弯，叫曲四。', '*a *b *c *d'],
          ['白棋点，黑棋挡，也是活棋。', 'Ob Xc'],
        ],
      },
    ],
  },
  fourDead: {
    scenes: [
      {
        diagram: `
          ..OOO....
          .OXXXO...
          OXXdXXO..
          OXabcXO..`,
        steps: [
          ['四个空点像丁字，叫丁四。要点在哪里？', '*a *b *c *d ?'],
          ['在中间！白棋先点，黑棋就死了。', 'Ob :('],
        ],
      },
      {
        diagram: `
          .OOOO....
          OXXXXO...
          OXcdXO...
          OXabXO...`,
        steps: [
          ['四个空点像方块，叫方四。', '*a *b *c *d'],
          ['黑棋自己先下，白棋一点，也是死棋。', 'Xa Od :('],
        ],
      },
    ],
  },
  fiveEyes: {
    scenes: [
      {
        diagram: `
          .OOOO....
          OXXXXO...
          OXdeXXO..
          OXabcXO..`,
        steps: [
          ['五个空点像一把刀，叫刀把五。要点在哪里？', '*a *b *c *d *e ?'],
          ['在这里！白棋先点，黑棋就死了。', 'Ob :('],
        ],
      },
      {
        diagram: `
          ..OOO....
          .OXXXO...
          OXXaXXO..
          OXbcdXO..
          OXXeXXO..`,
        steps: [
          ['五个空点像一朵花，叫梅花五。', '*a *b *c *d *e'],
          ['花心就是要点。', 'Oc'],
        ],
      },
    ],
  },
  sixEyes: {
    scenes: [
      {
        diagram: `
          ..OOO....
          .OXXXO...
          OXXaXXO..
          OXbcdXO..
          OXXefXO..`,
        steps: [
          ['六个空点，花上多了一片叶子，叫梅花六。', '*a *b *c *d *e *f'],
          ['白棋先点花心，黑棋只有一只眼。', 'Oc :('],
        ],
      },
      {
        diagram: `
          ..OOO....
          .OXXXO...
          OXXaXXO..
          OXbcdXO..
          OXXefXO..`,
        steps: [
          ['要是黑棋先下呢？', '?'],
          ['也下花心，就活得很舒服！', 'Xc'],
        ],
      },
    ],
  },
  bentFour: {
    scenes: [
      {
        diagram: `
          OO.......
          XXO......
          aXOO.....
          1XXXO....
          11bXO....`,
        steps: [
          ['角里有三个白子，黑棋动不了它们。', '!1'],
          ['黑棋一紧气，就被白棋吃掉了。', 'Xb Oa=8 :('],
        ],
      },
      {
        diagram: `
          OO.......
          XXO......
          aXOO.....
          1XXXO....
          11bXO....`,
        steps: [
          ['白棋想动手的时候，先送四个子……', 'Ob Xa=4'],
          ['再点在要害上，就成了打劫。', '? O1 Xa1 Oa2=1'],
          ['白棋先把劫材都补好，黑棋就死了。这叫劫尽棋亡！', '-Xa1 :('],
        ],
      },
    ],
  },
  eyeSpace: {
    scenes: [
      {
        diagram: `
          .OOOOOO..
          OXXXXXXO.
          OXcdefaO.`,
        steps: [
          ['白棋先下，就把地方缩小。', 'Oa Xf'],
          ['只剩三个空点，再点中间，黑棋就死了。', 'Od :('],
        ],
      },
      {
        diagram: `
          .OOOOOO..
          OXXXXXXO.
          OXcdefaO.`,
        steps: [
          ['要是黑棋先下呢？', '?'],
          ['把地方扩大，有四个空点，活了！', 'Xa *c *d *e *f'],
        ],
      },
    ],
  },
  killing: {
    scenes: [
      {
        diagram: `
          ..XXXXX..
          .XXOOOXX.
          .XOO.OOX.
          .XO.a.OX.`,
        steps: [
          ['杀棋，先找对方 最想下的地方。', '?'],
          ['点在那里，白棋就只有一只眼。', 'Xa'],
        ],
      },
      {
        diagram: `
          XXXXXX...
          OOOOXXX..
          .ObaO.X..`,
        steps: [
          ['还可以扑，送一个子给白棋吃。', 'Xa Ob=1'],
          ['提子的地方是假眼，白棋还是死了。', '*a'],
        ],
      },
    ],
  },
  cornerVital: {
    scenes: [
      {
        diagram: `
          OOO......
          XXXO.....
          XbXO.....
          dacfO....`,
        steps: [
          ['黑棋要在角上 做出两只眼。', '?'],
          ['妙手在二一路！两只眼做好了。', 'Xa *b *d'],
        ],
      },
      {
        diagram: `
          OOO......
          XXXO.....
          XbXO.....
          dacfO....`,
        steps: [['要是被白棋占了，黑棋就死了。', 'Oa :(']],
      },
    ],
  },
} satisfies Record<string, Film>;
