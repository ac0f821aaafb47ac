// Written by tools/art/tables.ts from tools/pictures.txt.
import mainBg from '@assets/onlineList/mainBg.webp';
import backImg from '@assets/onlineList/fanhui.png';
import slideBg from '@assets/onlineList/tab_di.png';
import slideBtn from '@assets/onlineList/tab_an.png';
import settingBtn from '@assets/onlineList/settingBtn.png';
import searchBtn from '@assets/onlineList/tjhy.png';
import vsList from '@assets/onlineList/xz_dydt.png';
import sVsList from '@assets/onlineList/wxz_dydt.png';
import userList from '@assets/onlineList/xz_qslb.png';
import sUserList from '@assets/onlineList/wxz_qslb.png';
import friends from '@assets/onlineList/xz_hylb.png';
import sFriends from '@assets/onlineList/wxz_hylb.png';
import goClick from '@assets/onlineList/wyxqan.png';
import aiPlay from '@assets/onlineList/aiPlay.png';
import refuseCircle from '@assets/onlineList/yuan.png';
import refuseGou from '@assets/onlineList/gou.png';
import refreshO from '@assets/onlineList/refreshO.png';
import refreshI from '@assets/onlineList/refreshI.png';
import itemBg from '@assets/onlineList/duanlan.png';
import whiteGo from '@assets/onlineList/xbq.png';
import blackGo from '@assets/onlineList/xhq.png';
import vspk from '@assets/onlineList/vspk.png';
import winBg from '@assets/onlineList/sheng.png';
import failBg from '@assets/onlineList/failBg.png';
import empty from '@assets/common/empt_bg.png';
import watch from '@assets/onlineList/watch.png';
import challenge from '@assets/onlineList/challenge.png';
import activeItemBg from '@assets/onlineList/activeItemBg.png';

/** The play lobby and its lists, friend search, the review list, class record and member lists; `empty` is the picture of the empty-state widget everywhere. */
export const onlineListImages = {
  mainBg,
  backImg,
  slideBg,
  slideBtn,
  settingBtn,
  searchBtn,
  vsList,
  sVsList,
  userList,
  sUserList,
  friends,
  sFriends,
  goClick,
  aiPlay,
  refuseCircle,
  refuseGou,
  refreshO,
  refreshI,
  itemBg,
  whiteGo,
  blackGo,
  vspk,
  winBg,
  failBg,
  empty,
  watch,
  challenge,
  activeItemBg,
};
