import { type ReplaySection, type ShapeVideos, techniqueTitles } from '@/school/videos';
import type { FilmName, GameFilm } from './lessonFilms';

/** The films of the libraries outside the lessons: title or name, and the film that plays there. */
type Entry = readonly [name: string, film: FilmName];

/** "对弈讲解21~20级 …" plays "game21". */
export const gameOfTitle = (title: string): GameFilm => `game${parseInt(title.replace(/^\D+/, ''))}`;

export const techniques: readonly Entry[] = techniqueTitles.map((title) => [title, gameOfTitle(title)]);

/** With each film its shape, as it lies along the lower side of a board of nine lines. */
export const shapes: readonly (readonly [...entry: Entry, diagram: string])[] = [
  ['两眼活棋', 'twoEyes', 'OOOO..... XXXXO.... .X.XO....'],
  ['真眼和假眼', 'eyes', '..XXX.... ..X.X....'],
  ['直三和弯三', 'threeEyes', '.OOOOO... OXXXXXO.. OX...XO..'],
  ['丁四和方四', 'fourDead', '..OOO.... .OXXXO... OXX.XXO.. OX...XO..'],
  ['直四和曲四', 'fourAlive', '.OOOOOO.. OXXXXXXO. OX....XO.'],
  ['刀把五和梅花五', 'fiveEyes', '..OOO.... .OXXXO... OXX.XXO.. OX...XO.. OXX.XXO..'],
  ['梅花六', 'sixEyes', '..OOO.... .OXXXO... OXX.XXO.. OX...XO.. OXX..XO..'],
  ['盘角曲四', 'bentFour', 'OO....... XXO...... .XOO..... OXXXO.... OO.XO....'],
  ['扩大和缩小眼位', 'eyeSpace', '.OOOOOO.. OXXXXXXO. OX.....O.'],
  ['二一路妙手', 'cornerVital', 'OOO...... XXXO..... X.XO..... ....O....'],
  ['双活', 'seki', '.OOXX.... OXXOX.... OX.OX.... OX.OX....'],
  ['金鸡独立', 'rooster', '...XXX... ..XOOOX.. ..XOXOX.. ..X...X..'],
  ['倒扑', 'snapback', '..XXX.... .XOOOX... .X..OX...'],
];

export const shapeVideos: ShapeVideos = {
  title: '死活常形',
  video: shapes.map(([title, , diagram]) => [diagram, title]),
};

/** Recorded live classes: course, subject, and the classes with the names of their films. */
const classes: readonly [course: string, subject: string, recordings: readonly [title: string, film: FilmName][]][] = [
  [
    '入门班',
    '吃子的方法',
    [
      ['征子', 'ladder'],
      ['枷吃', 'net'],
      ['接不归', 'connectAndDie'],
      ['倒扑', 'snapback'],
    ],
  ],
  [
    '初级班',
    '死活和对杀',
    [
      ['两眼活棋', 'twoEyes'],
      ['有眼杀无眼', 'eyeRace'],
      ['金鸡独立', 'rooster'],
      ['打劫', 'ko'],
    ],
  ],
  [
    '中级班',
    '布局和定式',
    [
      ['三连星和中国流', 'framework'],
      ['星定式', 'joseki.starKnight'],
      ['点三三定式', 'joseki.starInvasion'],
      ['打入和浅消', 'invasion'],
    ],
  ],
];

const nameOf = (section: number, film: FilmName) => `class${section + 1}_${film.replace('.', '_')}`;

export const replays: readonly Entry[] = classes.flatMap(([, , recordings], section) =>
  recordings.map(([, film]): Entry => [nameOf(section, film), film]),
);

export const replaySections: ReplaySection[] = classes.map(([course, subject, recordings], section) => ({
  title: `${course}-${subject}`,
  data: recordings.map(([txt, film]) => ({ txt, name: nameOf(section, film) })),
}));
