import {
  bowl,
  button,
  cat,
  fit,
  inset,
  linedPlate,
  marker,
  owlHead,
  put,
  shield,
  sign,
  signButton,
  stone,
  sunnyMeadow,
  tabLabel,
  tickRing,
  tones,
  toolButton,
  track,
  versus,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

const barSign =
  (name: 'search' | 'menu'): Drawing =>
  (size) =>
    inset(fit(size), () => sign(name, { colour: '#fffdf4', shadow: '#9b4d0b', weight: 5 }));

export default {
  mainBg: sunnyMeadow(),
  backImg: signButton('back', { round: 0.36 }),
  slideBg: track,
  slideBtn: marker(),
  settingBtn: barSign('menu'),
  searchBtn: barSign('search'),
  vsList: tabLabel('对弈大厅', true),
  sVsList: tabLabel('对弈大厅', false),
  userList: tabLabel('棋手列表', true),
  sUserList: tabLabel('棋手列表', false),
  friends: tabLabel('好友列表', true),
  sFriends: tabLabel('好友列表', false),
  goClick: button(),
  aiPlay: toolButton('鸮博士', owlHead(), { colour: 'blue' }),
  refuseCircle: tickRing(),
  refuseGou: () => sign('tick', { colour: '#46b53a', shadow: '#237a1b', weight: 6.5 }),
  refreshO: button({ colour: 'green', round: 0.36 }),
  refreshI: () => sign('refresh', { shadow: tones.green.deep, weight: 5 }),
  itemBg: linedPlate('linear-gradient(#fffdf5,#fff1d3)', '#f0be76', 6, '40px'),
  whiteGo: stone(-1),
  blackGo: stone(1),
  vspk: versus,
  winBg: shield('胜', 'red'),
  failBg: shield('负', 'blue'),
  empty: ({ width, height }) =>
    put({
      x: width * 0.1,
      y: height * 0.84,
      width: width * 0.8,
      height: height * 0.13,
      style: 'border-radius:50%;background:#b8752a2e',
    }) +
    inset({ x: width * 0.14, y: 0, width: width * 0.46, height: height * 0.94 }, cat({ mood: 'glad' })) +
    inset({ x: width * 0.56, y: height * 0.48, width: width * 0.3, height: height * 0.46 }, bowl(0)),
  watch: button({ colour: 'green' }),
  challenge: button(),
  activeItemBg: linedPlate('linear-gradient(#fff0b0,#ffd877)', '#f08a2c', 6, '40px'),
} satisfies Drawings;
