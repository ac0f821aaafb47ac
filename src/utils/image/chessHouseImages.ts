// Written by tools/art/tables.ts from tools/pictures.txt.
import addIcon from '@assets/chesshouse/addIcon.png';
import chuiBg from '@assets/chesshouse/chuiBg.png';
import addMember from '@assets/chesshouse/addMember.png';
import addTM from '@assets/chesshouse/addTM.png';
import addTeacher from '@assets/chesshouse/addTeacher.png';
import bg from '@assets/chesshouse/bg.webp';
import bjDesk from '@assets/chesshouse/bjDesk.png';
import chahao from '@assets/chesshouse/chahao.png';
import changeClass from '@assets/chesshouse/changeClass.png';
import className from '@assets/chesshouse/className.png';
import create from '@assets/chesshouse/create.png';
import dayAct from '@assets/chesshouse/dayAct.png';
import deleteMember from '@assets/chesshouse/deleteMember.png';
import detailBgCommon from '@assets/chesshouse/detailBgCommon.png';
import detailClick from '@assets/chesshouse/detailClick.png';
import exitClass from '@assets/chesshouse/exitClass.png';
import girl from '@assets/chesshouse/girl.png';
import inactiveTag from '@assets/chesshouse/inactiveTag.png';
import lastWeekAct from '@assets/chesshouse/lastWeekAct.png';
import lastWeekInact from '@assets/chesshouse/lastWeekInact.png';
import learnProgress from '@assets/chesshouse/learnProgress.png';
import man from '@assets/chesshouse/man.png';
import member from '@assets/chesshouse/member.png';
import memberBanner from '@assets/chesshouse/memberBanner.png';
import memeberCommon from '@assets/chesshouse/memeberCommon.png';
import menu from '@assets/chesshouse/menu.png';
import menuBg from '@assets/chesshouse/menuBg.png';
import modify from '@assets/chesshouse/modify.png';
import msgHeader from '@assets/chesshouse/msgHeader.png';
import myRankBg from '@assets/chesshouse/myRankBg.png';
import noDesk from '@assets/chesshouse/noDesk.png';
import noClass from '@assets/chesshouse/noClass.png';
import noticeScroll from '@assets/chesshouse/noticeScroll.png';
import pointerWeek from '@assets/chesshouse/pointerWeek.png';
import rank from '@assets/chesshouse/rank.png';
import rankBg from '@assets/chesshouse/rankBg.png';
import rankClose from '@assets/chesshouse/rankClose.png';
import rankNumBg from '@assets/chesshouse/rankNumBg.png';
import record from '@assets/chesshouse/record.png';
import recordItem from '@assets/chesshouse/recordItem.png';
import recordListCommon from '@assets/chesshouse/recordListCommon.png';
import rule from '@assets/chesshouse/rule.png';
import selected from '@assets/chesshouse/selected.png';
import smallTB from '@assets/chesshouse/smallTB.png';
import stool from '@assets/chesshouse/stool.png';
import tabBg from '@assets/chesshouse/tabBg.png';
import tabSlider from '@assets/chesshouse/tabSlider.png';
import title from '@assets/chesshouse/title.png';
import titleBanner from '@assets/chesshouse/titleBanner.png';
import todayAct from '@assets/chesshouse/todayAct.png';
import todayInAct from '@assets/chesshouse/todayInAct.png';
import topClass from '@assets/chesshouse/topClass.png';
import totalPlay from '@assets/chesshouse/totalPlay.png';
import trend from '@assets/chesshouse/trend.png';
import trumpet from '@assets/chesshouse/trumpet.png';
import unselected from '@assets/chesshouse/unselected.png';
import userInfoBg1 from '@assets/chesshouse/userInfoBg1.png';
import vpDesk from '@assets/chesshouse/vpDesk.png';
import weekAct from '@assets/chesshouse/weekAct.png';
import weekBg from '@assets/chesshouse/weekBg.png';
import weekInact from '@assets/chesshouse/weekInact.png';
import winRate from '@assets/chesshouse/winRate.png';
import yesterdayAct from '@assets/chesshouse/yesterdayAct.png';
import yesterdayInAct from '@assets/chesshouse/yesterdayInAct.png';
import tattered from '@assets/chesshouse/tattered.png';
import specifyAvatar from '@assets/chesshouse/specifyAvatar.png';
import freeAvatar from '@assets/chesshouse/freeAvatar.png';
import side from '@assets/questionBank/category_icon.png';
import clickSet from '@assets/chesshouse/ClickSet.png';
import setting from '@assets/chesshouse/setting.png';

/** The class screen and its popups. */
export const chessHouseImages = {
  addIcon,
  chuiBg,
  addMember,
  addTM,
  addTeacher,
  bg,
  bjDesk,
  chahao,
  changeClass,
  className,
  create,
  dayAct,
  deleteMember,
  detailBgCommon,
  detailClick,
  exitClass,
  girl,
  inactiveTag,
  lastWeekAct,
  lastWeekInact,
  learnProgress,
  man,
  member,
  memberBanner,
  memeberCommon,
  menu,
  menuBg,
  modify,
  msgHeader,
  myRankBg,
  noDesk,
  noClass,
  noticeScroll,
  pointerWeek,
  rank,
  rankBg,
  rankClose,
  rankNumBg,
  record,
  recordItem,
  recordListCommon,
  rule,
  selected,
  smallTB,
  stool,
  tabBg,
  tabSlider,
  title,
  titleBanner,
  todayAct,
  todayInAct,
  topClass,
  totalPlay,
  trend,
  trumpet,
  unselected,
  userInfoBg1,
  vpDesk,
  weekAct,
  weekBg,
  weekInact,
  winRate,
  yesterdayAct,
  yesterdayInAct,
  tattered,
  specifyAvatar,
  freeAvatar,
  side,
  clickSet,
  setting,
};
