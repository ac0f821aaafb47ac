import {
  avatarGround,
  cat,
  catHead,
  fit,
  icon,
  inset,
  owl,
  owlHead,
  rays,
  sparkles,
  type CatMood,
  type Drawing,
  type Drawings,
  type OwlLook,
} from '../kit/index.ts';

const grounds: [inner: string, outer: string][] = [
  ['#d9f6c5', '#8fd06a'],
  ['#d7f0ff', '#79c1ef'],
  ['#ffe1ea', '#f59ab4'],
  ['#fff1c4', '#ffc94d'],
  ['#e4dcff', '#a78ee8'],
  ['#d4f5ea', '#6ccdb2'],
  ['#ffe7d3', '#ffab73'],
];
const ground = (index: number, who?: Drawing) => avatarGround(...grounds[index % grounds.length]!, who);
const pet: Drawing = (size) => inset(fit(size, 1, 0.12), catHead('happy'));
const portrait = (name: string, index: number) => ground(index, name === 'pet' ? pet : icon(name, 0.15));

const free = (
  'hamster rabbit-face mouse-face pet dog-face panda koala bear polar-bear tiger-face lion fox wolf cow-face pig-face frog monkey-face chicken penguin hatching-chick ' +
  'front-facing-baby-chick unicorn horse-face dragon-face raccoon hedgehog otter sloth giraffe elephant kangaroo hippopotamus duck flamingo parrot peacock turtle crocodile octopus whale dolphin tropical-fish'
).split(' ');
const more = (
  'sun-with-face full-moon-face snowman ghost robot alien jack-o-lantern honeybee lady-beetle butterfly snail crab lobster shark blowfish seal sauropod t-rex ' +
  'sunflower tulip hibiscus mushroom cactus strawberry watermelon pineapple peach avocado cupcake doughnut ice-cream lollipop balloon rocket teddy-bear soccer-ball rainbow'
).split(' ');

/** What costs coins: Dr. Owl and the cat in all their moods, on a shining ground. */
const precious =
  (who: Drawing, index: number): Drawing =>
  (size) =>
    ground(index)(size) +
    inset(
      {
        x: -size.width * 0.25,
        y: -size.height * 0.25,
        width: size.width * 1.5,
        height: size.height * 1.5,
        style: 'opacity:.75',
      },
      rays({ colour: '#fff6c0', count: 14 }),
    ) +
    inset(fit(size, 1, 0.08), who) +
    sparkles(
      [
        [0.12, 0.16, 0.07],
        [0.88, 0.22, 0.055],
        [0.86, 0.86, 0.06],
      ],
      '#fffdf0',
    )(size);

const owls: OwlLook[] = [
  { eyes: 'happy', beak: 'open' },
  { eyes: 'wink' },
  { eyes: 'stars' },
  { eyes: 'think' },
  { eyes: 'closed' },
];
const cats: CatMood[] = ['glad', 'happy', 'laughing', 'loving', 'kissing', 'sly', 'cross', 'shocked'];
const coins: Drawing[] = [
  ...owls.map((look) => owlHead(look)),
  ...cats.map((mood) => catHead(mood)),
  ...['trophy', 'books', 'rocket', 'wrapped-gift'].map((holds) => owl({ eyes: 'happy', right: 80, holds })),
  ...['balloon', 'trophy', 'ice-cream', 'kite'].map((holds) => cat({ mood: 'happy', right: 90, holds })),
  ...['top-hat', 'crown', 'graduation-cap', 'billed-cap'].map((hat) => cat({ mood: 'glad', hat })),
  owl({ eyes: 'happy', left: 140, right: 140 }),
  owl({ left: 60, right: 140, beak: 'open' }),
  cat({ mood: 'loving', left: 115, right: 115 }),
];

export default Object.fromEntries([
  ...free.map((name, index) => [`free${index + 1}`, portrait(name, index)]),
  ...more.map((name, index) => [`more${index + 1}`, portrait(name, index + 3)]),
  ...coins.map((who, index) => [`coin${index + 1}`, precious(who, index)]),
]) as Drawings;
