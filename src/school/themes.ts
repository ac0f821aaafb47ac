/**
 * What problems train: the themes, and in each the finer kinds that a lesson may ask for. Of several that a problem has, the last
 * says best what it is about.
 */
const kinds = {
  // The rules, one at a time.
  board: ['place', 'colour', 'stars', 'centre'],
  liberties: ['alone', 'touched'],
  atari: [],
  join: [],
  tigerMouth: ['find', 'make'],
  forbidden: ['find', 'take'],
  koRule: ['take', 'fill', 'threat'],
  eyeShape: ['find', 'make', 'real', 'false'],
  territory: ['close', 'find', 'count', 'lead'],

  // Catching and saving stones in the open.
  capture1: ['mouth'],
  capture2: ['short', 'gate', 'hug', 'edge', 'drive'],
  escape: ['extend', 'capture', 'direction', 'counter', 'weak'],
  doubleAtari: ['wedge'],
  ladder: ['plain', 'breaker'],
  net: ['close', 'tendon'],
  snapback: ['whole'],
  connectAndDie: ['plain', 'throwIn', 'squeeze', 'crane'],
  connect: ['weak', 'solid', 'tiger', 'bamboo', 'under'],
  cut: ['short', 'wedge', 'tendon'],

  // Groups that are shut in.
  race: ['plain', 'shared', 'eye', 'tesuji'],
  eyes: ['live', 'kill'],
  eyeSpace: ['three', 'pyramid', 'four', 'bulky', 'crossed', 'flower', 'cornerFour'],
  lifeDeath: [
    ...(['corner', 'side', 'weak', 'starCorner', 'knightCorner', 'jumpCorner'] as const),
    ...(['live', 'kill', 'widen', 'narrow', 'placement', 'throwIn', 'twoOne', 'rooster'] as const),
  ],
  underStones: [],
  seki: [],
  ko: ['cornerFour', 'live', 'kill', 'throwIn', 'race'],

  // Choices between lettered points.
  shape: ['step', 'good', 'tendon', 'breaker'],
  smallGame: [],
  opening: [
    ...(['corner', 'cornerPoint', 'enclosure', 'approach', 'extension', 'wall', 'pincer', 'pincerName'] as const),
    ...(['big', 'base', 'thickness', 'threeStars', 'chinese', 'starAndSmall'] as const),
    ...(['aim', 'urgent', 'attack', 'framework', 'direction'] as const),
  ],
  invasion: ['side', 'beside', 'reduce', 'run'],
  endgame: ['firstLine', 'secondLine', 'monkeyJump', 'size', 'sente', 'gote', 'reverse'],
  joseki: [
    ...(['starKnight', 'starInvasion', 'starAttach', 'starPincer', 'starWidePincer', 'starHigh'] as const),
    ...(['starLarge', 'starDouble', 'starFriends', 'starEnclosed'] as const),
    ...(['drawBack', 'drawBackTiger', 'drawBackLater', 'outside', 'highKnight', 'sword'] as const),
    ...([
      'smallAvalanche',
      'largeAvalanche',
      'diagonal',
      'knight',
      'large',
      'pincer',
      'pincerFight',
      'widePincer',
    ] as const),
    ...(['threeFive', 'fourFive', 'fourFiveCover', 'threeThree'] as const),
  ],
} as const;

export type ProblemTheme = keyof typeof kinds;

/** A whole theme, or one kind of it: "race", "race.eye". */
export type ProblemTag = ProblemTheme | { [T in ProblemTheme]: `${T}.${(typeof kinds)[T][number]}` }[ProblemTheme];

export const problemThemes = Object.keys(kinds) as ProblemTheme[];

export const themeOfTag = (tag: ProblemTag) => tag.split('.')[0] as ProblemTheme;

export const tagsOfTheme = (theme: ProblemTheme) => kinds[theme].map((kind) => `${theme}.${kind}` as ProblemTag);
