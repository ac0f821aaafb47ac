// Written by tools/art/tables.ts from tools/pictures.txt.
import bg from '@assets/race/bg.webp';
import raceNotice from '@assets/race/raceNotice.png';
import startRace from '@assets/race/startRace.png';
import firstMedal from '@assets/race/firstMedal.png';
import menu from '@assets/race/menu.png';
import mark from '@assets/race/mark.png';
import podium from '@assets/race/podium.png';
import firstStep from '@assets/race/firstStep.png';
import secondStep from '@assets/race/secondStep.png';
import thirdStep from '@assets/race/thirdStep.png';
import laurel from '@assets/race/laurel.png';
import crown from '@assets/race/crown.png';
import pointRaceBg from '@assets/race/pointRaceBg.png';
import pointRacePodium from '@assets/race/pointRacePodium.png';
import first from '@assets/race/first.png';
import second from '@assets/race/second.png';
import secondMedal from '@assets/race/secondMedal.png';
import third from '@assets/race/third.png';
import thirdMedal from '@assets/race/thirdMedal.png';
import titleBg from '@assets/race/titleBg.png';
import confirm from '@assets/race/confirm.png';
import bigBanner from '@assets/race/bigBanner.png';
import numsBg from '@assets/race/numsBg.png';
import listRank from '@assets/race/listRank.png';
import listAvatar from '@assets/race/listAvatar.png';
import listNick from '@assets/race/listNick.png';
import listStatus from '@assets/race/listStatus.png';
import listPoint from '@assets/race/listPoint.png';
import menuBg from '@assets/race/menuBg.png';
import latestWeekData from '@assets/race/latestWeekData.png';
import knockOutTitlebg from '@assets/race/knockOutTitlebg.png';
import bgUP from '@assets/race/bgUP.png';
import bgMiddle from '@assets/race/bgMiddle.png';
import bgDown from '@assets/race/bgDown.png';
import knockItemBg from '@assets/race/knockItemBg.png';
import ruleModalBg from '@assets/race/ruleModalBg.png';
import finRace from '@assets/race/knockout/finRace.png';
import g66 from '@assets/race/knockout/g66.png';
import g44 from '@assets/race/knockout/g44.png';
import g56 from '@assets/race/knockout/g56.png';
import g46 from '@assets/race/knockout/g46.png';
import fail from '@assets/race/knockout/fail.png';
import win from '@assets/race/knockout/win.png';
import picture_in from '@assets/race/knockout/in.png';
import out from '@assets/race/knockout/out.png';
import half from '@assets/race/knockout/half.png';
import vs from '@assets/race/knockout/vs.png';
import g7 from '@assets/race/knockout/g7.png';
import g13 from '@assets/race/knockout/g13.png';
import g25 from '@assets/race/knockout/g25.png';

/** The race screens, the race rules and race menu popups, and the trumpet `raceNotice` of the notice bar. */
export const raceImages = {
  bg,
  raceNotice,
  startRace,
  firstMedal,
  menu,
  mark,
  podium,
  firstStep,
  secondStep,
  thirdStep,
  laurel,
  crown,
  pointRaceBg,
  pointRacePodium,
  first,
  second,
  secondMedal,
  third,
  thirdMedal,
  titleBg,
  confirm,
  bigBanner,
  numsBg,
  listRank,
  listAvatar,
  listNick,
  listStatus,
  listPoint,
  menuBg,
  latestWeekData,
  knockOutTitlebg,
  bgUP,
  bgMiddle,
  bgDown,
  knockItemBg,
  ruleModalBg,
  finRace,
  g66,
  g44,
  g56,
  g46,
  fail,
  win,
  in: picture_in,
  out,
  half,
  vs,
  g7,
  g13,
  g25,
};
