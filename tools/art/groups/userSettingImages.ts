import {
  avatarFrame,
  bowl,
  button,
  crossedOut,
  divider,
  field,
  icon,
  iconTile,
  owlHead,
  panel,
  put,
  rowPart,
  sign,
  signButton,
  stone,
  tab,
  titlePlate,
  tones,
  sunnyMeadow,
  words,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';
import avatars from './avatars.ts';

const page =
  (side: 'left' | 'right' | 'middle'): Drawing =>
  ({ width, height }) => {
    const round = { left: '70px 26px 26px 70px', right: '0 70px 70px 0', middle: '0' }[side];
    const shade = side === 'left' ? 'linear-gradient(90deg,#fffaf0 86%,#f0d9ac)' : '#fffaf0';
    const rims = { left: '18px 6px 26px 18px', right: '18px 18px 26px 0', middle: '18px 0 26px 0' }[side];
    return put({
      x: 0,
      y: 0,
      width,
      height,
      style: `box-sizing:border-box;border-radius:${round};background:${shade} padding-box;border-style:solid;border-color:#e8a24a #e8a24a #c47a28;border-width:${rims}`,
    });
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

export default {
  avatar: avatars.anonymousAvatar,
  avatarBg: avatarFrame({ round: false }),
  back: signButton('back', { round: 0.36 }),
  banner: titlePlate({ colour: 'honey' }),
  battleHistory: iconTile('scroll', 'blue'),
  beforeLearn: iconTile('television', 'green'),
  bg: sunnyMeadow({
    titles: 'brown',
    far: [
      ['houses', 0.045, 0.6, 0.2],
      ['deciduous-tree', 0.955, 0.6, 0.22],
      ['deciduous-tree', 0.905, 0.59, 0.14],
    ],
  }),
  whiteBox: bowl(-1),
  blackBox: bowl(1),
  bookBg: panel({ rim: 24, round: 80 }),
  collections: iconTile('star', 'purple'),
  copy: button({ colour: 'green' }),
  enter: () => sign('right', { colour: '#f08a2c', weight: 5.5 }),
  errorQuestion: iconTile('notebook', 'red'),
  exchangeAvatarBg: button(),
  exchangeGift: iconTile('wrapped-gift', 'pink'),
  feedback: iconTile('envelope', 'blue'),
  inGroup: iconTile('speech-balloon', 'green'),
  inviteCode: iconTile('ticket', 'orange'),
  luoziConfirm: iconTile(stone(1), 'orange'),
  modify: icon('pencil'),
  music: iconTile('musical-note', 'purple'),
  nickSep: divider,
  personalise: iconTile('artist-palette', 'teal'),
  privateProtocol: iconTile('locked', 'blue'),
  questionRead: iconTile('loudspeaker', 'pink'),
  refuseChallenge: iconTile(crossedOut(icon('crossed-swords')), 'yellow'),
  selected: tab({ chosen: true, colour: 'honey' }),
  settingItemBg: field({ round: 0.22, thick: 5, line: '#f0c484', paper: '#fff1d2' }),
  shock: iconTile('vibration-mode', 'yellow'),
  simpleDuMiao: iconTile('stopwatch', 'teal'),
  sound: iconTile('speaker-high-volume', 'blue'),
  switchClose: toggle(false),
  switchOpen: toggle(true),
  teacherWechat: iconTile(owlHead(), 'green'),
  unSelected: tab(),
  unbind: button({ colour: 'red' }),
  userProtocol: iconTile('page-facing-up', 'orange'),
  changeAccount: iconTile('counterclockwise-arrows-button', 'teal'),
  refuseJoincls: iconTile(crossedOut(icon('school')), 'yellow'),
  bookLeft: page('left'),
  bookRightBorder: page('right'),
  bookRightCenter: page('middle'),
  itemBorder: rowPart('left', rowLook),
  itemCenter: rowPart('middle', rowLook),
  unreg_icon: iconTile('wastebasket', 'red'),
  lowDevice: iconTile('battery', 'green'),
  lMark: button({
    colour: 'blue',
    extra: ({ height }) => words('i', { size: height * 0.74, shadow: tones.blue.deep }),
  }),
} satisfies Drawings;
