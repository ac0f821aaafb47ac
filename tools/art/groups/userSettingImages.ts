import {
  avatarFrame,
  bowl,
  button,
  crossedOut,
  divider,
  emoji,
  field,
  fit,
  icon,
  inset,
  keyPictures,
  owlHead,
  panel,
  put,
  quietButton,
  ring,
  rowPart,
  sign,
  signed,
  signButton,
  stone,
  svg,
  swing,
  tab,
  titlePlate,
  tones,
  sunnyMeadow,
  words,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';
import avatars from './avatars.ts';

const PAPER = '#fffaf0';
/** What the left page's picture has of the right page, which begins beneath it. */
const BESIDE = 44;

/** A page of the book with its part of the wooden cover. */
const page =
  (side: 'left' | 'right' | 'middle'): Drawing =>
  ({ width, height }) => {
    const round = { left: '70px 0 0 70px', right: '0 70px 70px 0', middle: '0' }[side];
    const rims = { left: '18px 0 26px 18px', right: '18px 18px 26px 0', middle: '18px 0 26px 0' }[side];
    return put({
      x: 0,
      y: 0,
      width,
      height,
      style: `box-sizing:border-box;border-radius:${round};background:${PAPER} padding-box;border-style:solid;border-color:#e8a24a #e8a24a #c47a28;border-width:${rims}`,
    });
  };

/** The left page ends in a fold, over which rings hold it to the right one. */
const boundPage: Drawing = ({ width, height }) => {
  const [fold, top, high] = [width - BESIDE, 18, height - 44];
  const shade = (x: number, wide: number, style: string) => put({ x, y: top, width: wide, height: high, style });
  const size = { width: 34, height: 86 };
  const rings = 8;
  return (
    page('left')({ width, height }) +
    shade(fold - 70, 70, 'background:linear-gradient(90deg,#f0d9ac00,#f0d9ac90)') +
    shade(fold, 5, 'background:#d9a865') +
    shade(fold + 5, 24, 'background:linear-gradient(90deg,#e2c08a90,#e2c08a00)') +
    Array.from({ length: rings }, (_, index) =>
      inset(
        { x: fold - size.width / 2, y: top + ((index + 0.5) * high) / rings - size.height / 2, ...size, turn: 90 },
        ring,
      ),
    ).join('')
  );
};

const rowLook = { paper: '#fff1d2', line: '#f0c484', thick: 5 };

const toggle =
  (on: boolean): Drawing =>
  ({ width, height }) =>
    put(
      { x: 0, y: 0, width, height, style: `border-radius:${height / 2}px;background:${on ? '#8ed57d' : 'gray'}` },
      put({
        x: on ? width - height * 0.87 : height * 0.13,
        y: height * 0.13,
        width: height * 0.74,
        height: height * 0.74,
        style: 'border-radius:50%;background:#fff',
      }),
    );

/** A phone between the waves of its own trembling. */
const shaking: Drawing = (size) =>
  emoji('mobile-phone', { ...fit(size, 1, 0.1), turn: -12 }) +
  svg(
    '0 0 32 32',
    '<path d="M5.500 11Q2.500 16.500 5.500 22M2.500 8.500Q-1.500 16.500 2.500 24.500M26.500 10Q29.500 15.500 26.500 21M29.500 7.500Q33.500 15.500 29.500 23.500" fill="none" stroke="#f47b20" stroke-width="1.800" stroke-linecap="round"/>',
  );

export default {
  avatar: avatars.anonymousAvatar,
  avatarBg: avatarFrame({ round: false }),
  back: signButton('back', { round: 0.36 }),
  banner: titlePlate({ colour: 'honey' }),
  battleHistory: icon('crossed-swords'),
  beforeLearn: icon('television'),
  bg: sunnyMeadow({
    titles: 'brown',
    far: [
      ['houses', 0.045, 0.6, 0.2],
      ['deciduous-tree', 0.955, 0.6, 0.22],
      ['deciduous-tree', 0.905, 0.59, 0.14],
    ],
  }),
  whiteBox: swing([bowl(-1)], 0.56),
  blackBox: swing([bowl(1)], 0.56),
  bookBg: panel({ rim: 24, round: 80 }),
  collections: icon('star'),
  copy: quietButton,
  enter: () => sign('right', { colour: '#f08a2c', weight: 5.5 }),
  errorQuestion: keyPictures.corrections,
  exchangeAvatarBg: quietButton,
  exchangeGift: icon('wrapped-gift'),
  feedback: icon('closed-mailbox-with-raised-flag'),
  inGroup: keyPictures.chat,
  inviteCode: icon('admission-tickets'),
  luoziConfirm: signed(stone(1), 'tick', '#3fa535'),
  modify: icon('pencil'),
  music: icon('musical-notes'),
  nickSep: divider,
  personalise: icon('artist-palette'),
  privateProtocol: icon('locked'),
  questionRead: icon('megaphone'),
  refuseChallenge: crossedOut(icon('crossed-swords')),
  selected: tab({ chosen: true, colour: 'honey' }),
  settingItemBg: field({ round: 0.22, thick: 5, line: '#f0c484', paper: '#fff1d2' }),
  shock: shaking,
  simpleDuMiao: icon('stopwatch'),
  sound: icon('bell'),
  switchClose: toggle(false),
  switchOpen: toggle(true),
  teacherWechat: owlHead(),
  unSelected: tab(),
  unbind: quietButton,
  userProtocol: icon('scroll'),
  changeAccount: icon('counterclockwise-arrows-button'),
  refuseJoincls: crossedOut(icon('school')),
  bookLeft: boundPage,
  bookRightBorder: page('right'),
  bookRightCenter: page('middle'),
  itemBorder: rowPart('left', rowLook),
  itemCenter: rowPart('middle', rowLook),
  unreg_icon: icon('wastebasket'),
  lowDevice: (size) => emoji('battery', { ...fit(size), style: 'filter:saturate(1.6) brightness(.8)' }),
  lMark: button({
    colour: 'blue',
    extra: ({ height }) => words('i', { size: height * 0.74, shadow: tones.blue.deep }),
  }),
} satisfies Drawings;
