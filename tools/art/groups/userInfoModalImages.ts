import {
  avatarFrame,
  button,
  coin,
  icon,
  owlHead,
  panel,
  sign,
  signButton,
  stone,
  type Drawings,
} from '../kit/index.ts';

export default {
  bg: panel({ rim: 24, round: 90 }),
  avatar: stone(1),
  catHeader: owlHead(),
  avatarBg: avatarFrame({ round: false }),
  close: signButton('cross', { colour: 'red' }),
  tag: icon('label', 0.02),
  coin: coin(),
  winRate: icon('bar-chart', 0.02),
  history: icon('scroll', 0.02),
  gotoHistory: () => sign('right', { colour: '#f08a2c', weight: 5.5 }),
  add: button({ colour: 'green' }),
  challenge: button(),
} satisfies Drawings;
