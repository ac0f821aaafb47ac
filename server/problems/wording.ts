/** What a problem asks, written for black to move. */
import type { ProblemTag, ProblemTheme } from '@/school';

/** `own`: the question is about the learner's stones, `enemy`: about the opponent's. */
type Task = string | { own: string; enemy: string };

const LIFE = { own: '黑先，怎样做活{黑棋}？', enemy: '黑先，怎样杀掉{白棋}？' };
const EYES = { own: '黑先，怎样做出两只眼？', enemy: '黑先，怎样不让{白棋}做出两只眼？' };

/** By kind, or else by theme. "点出来" asks for marks, not for moves; stones in braces are marked where others could be meant. */
const TASKS: Partial<Record<ProblemTag, Task>> = {
  'board.place': '轮到黑棋了。把棋子下在带三角的点上。',
  'board.colour': '把棋盘上的黑棋都点出来。',
  'board.stars': '棋盘上的小圆点叫星位。把还空着的星位都点出来。',
  'board.centre': '轮到黑棋了。把棋子下在正中间的天元上。',
  liberties: '带三角的黑棋有几口气？把它的气都点出来。',
  atari: '黑先，打吃{白棋}，让它只剩一口气。',
  join: '黑先，把带三角的两块黑棋连成一块。',
  'tigerMouth.find': '黑棋的虎口在哪里？把虎口都点出来。',
  'tigerMouth.make': '黑先，再下一个子，用三个黑子做出一个虎口。',
  'forbidden.find': '黑棋不能下在哪里？把黑棋的禁入点都点出来。',
  'forbidden.take': '能提子的点不是禁入点。黑先，一步提掉{白棋}。',
  'koRule.take': '黑先，找到劫，把它提掉。',
  'koRule.fill': '黑棋提了劫，白棋去下了别处。黑先，把劫粘上。',
  'koRule.threat': '带三角的白子刚提了劫。黑先，先在别处打吃找劫材，再把劫提回来。',
  'eyeShape.find': '黑棋的眼在哪里？把眼都点出来。',
  'eyeShape.make': '黑先，再下一个子，围出一只眼。',
  'eyeShape.real': '黑棋的哪一只眼是真眼？把它点出来。',
  'eyeShape.false': '黑棋的哪一只眼是假眼？把它点出来。',
  'territory.close': '黑棋的边界有一个缺口。黑先，把它堵上，围住最多的地盘。',
  'territory.find': '黑棋的地盘在哪里？把黑棋围住的空点都点出来。',
  'territory.count': '数一数：黑棋的子和地盘一共有多少点？',
  'territory.lead': '数一数双方的子和地盘，谁赢了？',

  capture1: '黑先，怎样一步吃掉{白棋}？',
  capture2: '黑先，从哪边打吃才能吃掉{白棋}？',
  escape: '黑先，怎样救出{黑棋}？',
  'escape.weak': '{黑棋}快被包围了。黑先，怎样冲出去？',
  doubleAtari: '黑先，怎样双打吃？再马上提掉其中一块白棋。',
  ladder: '黑先，怎样征吃{白棋}？',
  'ladder.breaker': '小心征子路上的白棋。黑先，怎样征吃{白棋}？',
  net: '黑先，怎样枷吃{白棋}？',
  'net.tendon': '{白棋}切断了黑棋。黑先，怎样枷吃它？',
  snapback: '黑先，怎样用倒扑吃掉{白棋}？',
  connectAndDie: '黑先，怎样让{白棋}接不归？',
  'connectAndDie.squeeze': '黑先，怎样把{白棋}打成一团，再吃掉它？',
  'connectAndDie.crane': '乌龟不出头：黑先，怎样吃掉{白棋}？',
  connect: '黑先，怎样连接才能救出{黑棋}？',
  'connect.weak': '{黑棋}很孤单。黑先，怎样和自己的棋连上？',
  'connect.under': '黑先，怎样从一路渡过，救出{黑棋}？',
  cut: '黑先，怎样切断并吃掉{白棋}？',
  'cut.tendon': '{白棋}切断了黑棋。黑先，怎样吃住它？',

  race: '对杀：黑先，怎样吃掉{白棋}？',
  'race.tesuji': '对杀：直接紧气不行。黑先，哪一步最妙？',
  eyes: EYES,
  eyeSpace: LIFE,
  lifeDeath: LIFE,
  'lifeDeath.weak': '{黑棋}被包围了，没有路可以跑。黑先，怎样就地做活？',
  underStones: { own: '黑先，怎样用倒脱靴做活{黑棋}？', enemy: '黑先，怎样用倒脱靴吃掉{白棋}？' },
  seki: '黑先，怎样下成双活，救出{黑棋}？',
  ko: { own: '黑先，怎样用打劫救出{黑棋}？', enemy: '黑先，怎样打劫杀{白棋}？' },
};

const CATCH = '黑先，怎样吃掉{白棋}？';
const SAVE = '黑先，怎样救出{黑棋}？';

/** For sets in which the learner has to find out which trick it takes. */
const UNTOLD: Partial<Record<ProblemTheme, string>> = {
  capture2: CATCH,
  ladder: CATCH,
  net: CATCH,
  snapback: CATCH,
  connectAndDie: CATCH,
  cut: CATCH,
  connect: SAVE,
};

/** What a table holds for one of a problem's kinds, or else for its theme. */
export function byKind<T>(
  table: Partial<Record<ProblemTag, T>>,
  theme: ProblemTheme,
  kinds: readonly string[],
): T | undefined {
  return kinds.map((kind) => table[`${theme}.${kind}` as ProblemTag]).find(Boolean) ?? table[theme];
}

export interface Wording {
  text: string;
  /** it speaks of triangles */
  points: boolean;
  asksForMarks: boolean;
}

interface Asked {
  theme: ProblemTheme;
  kinds: readonly string[];
  /** about the learner's stones */
  own: boolean;
  couldMeanOthers: boolean;
  keepsSecret: boolean;
}

export function wordingOf({ theme, kinds, own, couldMeanOthers, keepsSecret }: Asked): Wording {
  const task = (keepsSecret ? UNTOLD[theme] : undefined) ?? byKind(TASKS, theme, kinds)!;
  const plain = typeof task === 'string' ? task : task[own ? 'own' : 'enemy'];
  const text = plain.replace(/\{(.+?)\}/, couldMeanOthers ? '带三角的$1' : '$1');
  return { text, points: text.includes('带三角'), asksForMarks: text.includes('点出来') };
}
