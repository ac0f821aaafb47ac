import { type ReplaySection, type ShapeVideos, techniqueTitles } from '@/school/videos';
import type { FilmName, GameFilm } from './lessonFilms';

/** The films of the libraries outside the lessons: title or name, and the film that plays there. */
type Entry = readonly [name: string, film: FilmName];

/** "对弈讲解21~20级 …" plays "game21". */
export const gameOfTitle = (title: string): GameFilm => `game${parseInt(title.replace(/^\D+/, ''))}`;

export const techniques: readonly Entry[] = techniqueTitles.map((title) => [title, gameOfTitle(title)]);

export const shapes: readonly Entry[] = [
  ['两眼活棋', 'twoEyes'],
  ['真眼和假眼', 'eyes'],
  ['直三和弯三', 'threeEyes'],
  ['丁四和方四', 'fourDead'],
  ['直四和曲四', 'fourAlive'],
  ['刀把五和梅花五', 'fiveEyes'],
  ['梅花六', 'sixEyes'],
  ['盘角曲四', 'bentFour'],
  ['扩大和缩小眼位', 'eyeSpace'],
  ['二一路妙手', 'cornerVital'],
  ['双活', 'seki'],
  ['金鸡独立', 'rooster'],
  ['倒扑', 'snapback'],
];

export const shapeVideos: ShapeVideos = { title: '死活常形', video: shapes.map(([title]) => title) };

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
