import { avatarGround, icon, type Drawings } from '../kit/index.ts';

const animals: [name: string, inner: string, outer: string][] = [
  ['panda', '#d9f6c5', '#8fd06a'],
  ['fox', '#d7f0ff', '#79c1ef'],
  ['rabbit-face', '#ffe1ea', '#f59ab4'],
  ['bear', '#fff1c4', '#ffc94d'],
  ['koala', '#e4dcff', '#a78ee8'],
  ['tiger-face', '#d4f5ea', '#6ccdb2'],
  ['lion', '#cfeaff', '#6fb4ea'],
  ['frog', '#fff0cf', '#ffbf6b'],
  ['pig-face', '#e2f7c9', '#a2d765'],
  ['monkey-face', '#d9f3ff', '#84cdee'],
  ['dog-face', '#ffe7d3', '#ffab73'],
  ['mouse-face', '#fff6c8', '#ffd84f'],
  ['cow-face', '#d8f7d6', '#7fcf8b'],
  ['hamster', '#d5e6ff', '#86a9ee'],
  ['wolf', '#ffe9ef', '#f7a8bf'],
  ['penguin', '#fff0c9', '#ffc562'],
  ['polar-bear', '#cdeeff', '#65bdeb'],
  ['hatching-chick', '#e1f5ff', '#8ad0f2'],
];

const portrait = ([name, inner, outer]: (typeof animals)[number]) => avatarGround(inner, outer, icon(name, 0.16));

export default Object.fromEntries(animals.map((animal, index) => [index, portrait(animal)])) as Drawings;
