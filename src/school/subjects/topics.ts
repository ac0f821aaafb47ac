import type { ProblemTag } from '../themes';

type Topic = [words: RegExp, ...tags: ProblemTag[]];

const TRICKS: ProblemTag[] = ['net', 'snapback', 'connectAndDie', 'cut', 'connect'];
const CATCHING: ProblemTag[] = ['capture1', 'capture2', 'doubleAtari', 'ladder', 'net', 'snapback', 'connectAndDie'];

const joseki: Topic[] = [
  [/星.*(小飞应|一间跳)/, 'joseki.starKnight'],
  [/点三三/, 'joseki.starInvasion', 'lifeDeath.starCorner'],
  [/倚盖/, 'joseki.starAttach'],
  [/双飞燕|脱先/, 'joseki.starDouble', 'joseki.drawBackLater'],
  [/星.*一间.夹/, 'joseki.starPincer', 'joseki.starWidePincer'],
  [/星.*夹/, 'joseki.starWidePincer', 'joseki.starPincer'],
  [/星.*高挂/, 'joseki.starHigh', 'joseki.starLarge'],
  [/托退/, 'joseki.drawBack', 'joseki.drawBackTiger'],
  [/定式后/, 'joseki.drawBackLater', 'joseki.starFriends'],
  [/定式选择/, 'opening.direction', 'joseki'],
  [/目外|大斜/, 'joseki.threeFive'],
  [/高目/, 'joseki.fourFive', 'joseki.fourFiveCover'],
  [/三三/, 'joseki.threeThree'],
  [/外靠/, 'joseki.outside'],
  [/雪崩/, 'joseki.largeAvalanche', 'joseki.smallAvalanche'],
  [/妖刀|二间.夹/, 'joseki.sword', 'joseki.widePincer'],
  [/夹/, 'joseki.pincer', 'joseki.pincerFight', 'joseki.widePincer'],
  [/小飞挂/, 'joseki.diagonal', 'joseki.knight'],
  [/大飞挂|高挂/, 'joseki.large', 'joseki.highKnight'],
  [/./, 'joseki'],
];

/** The first row whose words a name holds says what its problems train. */
const topics: Topic[] = [
  // The endgame.
  [/逆收/, 'endgame.reverse'],
  [/先手官子/, 'endgame.sente'],
  [/一路扳粘|扳和立/, 'endgame.firstLine', 'endgame.secondLine'],
  [/二路扳粘/, 'endgame.secondLine'],
  [/仙鹤/, 'endgame.monkeyJump'],
  [/形势判断/, 'territory.lead', 'territory.count'],
  [/单官/, 'territory.count', 'endgame.size'],
  [/官子手筋/, 'endgame'],
  [/官子|收官|目数|收束/, 'endgame.size'],

  // The opening and the middle game.
  [/治孤/, 'connect.weak', 'escape.weak', 'lifeDeath.weak', 'invasion.run'],
  [/打入后|弱棋|孤棋/, 'invasion.run', 'opening.base', 'escape'],
  [/无忧角旁/, 'invasion.beside'],
  [/单关角/, 'lifeDeath.jumpCorner'],
  [/大飞角/, 'joseki.starEnclosed'],
  [/小飞守角的打入/, 'lifeDeath.knightCorner', 'joseki.starFriends'],
  [/打入/, 'invasion.side'],
  [/[浅侵]消|对付三连星|对付中国流/, 'invasion.reduce'],
  [/占角/, 'opening.corner', 'opening.cornerPoint'],
  [/守角与挂角/, 'opening.enclosure', 'opening.approach'],
  [/守角|无忧角$/, 'opening.enclosure'],
  [/高挂和低挂/, 'opening.approach'],
  [/挂角的应对|夹攻|拆兼夹|高低配合/, 'opening.pincer', 'opening.pincerName'],
  [/拆|分投/, 'opening.extension', 'opening.wall', 'opening.base'],
  [/三连星|二连星/, 'opening.threeStars'],
  [/星小目/, 'opening.starAndSmall'],
  [/中国流/, 'opening.chinese'],
  [/厚势与实地/, 'opening.aim', 'opening.thickness'],
  [/厚势|攻击/, 'opening.thickness', 'opening.attack'],
  [/模样/, 'opening.framework'],
  [/方向/, 'opening.direction', 'opening.framework'],
  [/大场|脱先|双方的要点|先后手/, 'opening.urgent', 'opening.big'],
  [/布局|构思/, 'opening'],
  [/中盘|次一手/, 'invasion', 'cut', 'race', 'connect'],

  // Life and death, and races.
  [/劫材/, 'koRule.threat', 'koRule.take'],
  [/打劫求活/, 'ko.live'],
  [/打劫杀/, 'ko.kill'],
  [/对杀——劫/, 'ko.race'],
  [/劫/, 'ko'],
  [/双活/, 'seki'],
  [/倒脱靴/, 'underStones'],
  [/金鸡独立|不入气|立$|立的/, 'lifeDeath.rooster', 'lifeDeath.widen'],
  [/有眼杀无眼|大眼与小眼/, 'race.eye'],
  [/公气/, 'race.shared'],
  [/手筋与对杀/, 'race', ...TRICKS],
  [/对杀|黄莺扑蝶/, 'race'],
  [/真眼与假眼/, 'eyeShape.real', 'eyeShape.false'],
  [/两眼活棋/, 'eyes.live'],
  [/破眼/, 'eyes.kill'],
  [/直三/, 'eyeSpace.three'],
  [/丁四/, 'eyeSpace.pyramid'],
  [/刀把五/, 'eyeSpace.bulky'],
  [/梅花/, 'eyeSpace.crossed', 'eyeSpace.flower'],
  [/盘角曲四/, 'eyeSpace.cornerFour', 'ko.cornerFour'],
  [/扩大眼位/, 'lifeDeath.widen'],
  [/缩小眼位/, 'lifeDeath.narrow'],
  [/二一路|老鼠偷油/, 'lifeDeath.twoOne'],
  [/杀棋——扑/, 'lifeDeath.throwIn'],
  [/——点|盲点/, 'lifeDeath.placement'],
  [/综合死活|实战死活/, 'lifeDeath', 'eyeSpace', 'ko'],
  [/角上死活|角部/, 'lifeDeath.corner'],
  [/边上死活|边部/, 'lifeDeath.side'],
  [/做活|做眼|胀牯牛/, 'lifeDeath.live'],
  [/杀棋/, 'lifeDeath.kill'],

  // Catching and saving stones.
  [/逃子与吃子|吃子与逃子/, 'escape', 'connect', ...CATCHING],
  [/提子/, 'capture1'],
  [/双打吃/, 'doubleAtari'],
  [/打吃/, 'atari'],
  [/门吃/, 'capture2.gate', 'capture2.hug'],
  [/引征/, 'shape.breaker', 'ladder.breaker'],
  [/征子/, 'ladder'],
  [/枷/, 'net'],
  [/倒扑/, 'snapback'],
  [/接不归/, 'connectAndDie'],
  [/滚打包收|大头鬼/, 'connectAndDie.squeeze'],
  [/扑|弃子/, 'snapback', 'connectAndDie.throwIn', 'connectAndDie.squeeze'],
  [/棋筋/, 'shape.tendon', 'cut.tendon', 'net.tendon'],
  [/连接与切断/, 'join', 'cut.short'],
  [/渡过/, 'connect.under'],
  [/虎/, 'connect.tiger', 'connect.bamboo'],
  [/连接/, 'connect'],
  [/挖/, 'cut.wedge', 'doubleAtari.wedge'],
  [/断/, 'cut'],
  [/逃子|腾挪|出头/, 'escape'],
  [/吃子/, ...CATCHING],
  [/手筋|实战/, ...TRICKS],
];

/** What the problems of a subject train, by its name; nothing for a name like "综合训练3". */
export function tagsOfTopic(name: string): ProblemTag[] | undefined {
  const table = /定式|间.夹——变化|骗着/.test(name) ? joseki : topics;
  const [, ...tags] = table.find(([words]) => words.test(name)) ?? [];
  return tags.length > 0 ? tags : undefined;
}
