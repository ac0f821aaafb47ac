// Written by tools/art/tables.ts from tools/pictures.txt.
import bg from '@assets/noviceBattle/bg.webp';
import petPlays from '@assets/noviceBattle/petPlays.png';
import owlPlays from '@assets/noviceBattle/owlPlays.png';
import floatAvatarBg from '@assets/noviceBattle/floatAvatarBg.png';
import phoneFloatAvatarBg from '@assets/noviceBattle/phoneFloatAvatarBg.png';
import pad9 from '@assets/noviceBattle/pad9.png';
import pad13c from '@assets/noviceBattle/pad13c.png';
import pad13x from '@assets/noviceBattle/pad13x.png';
import pad19x from '@assets/noviceBattle/pad19x.png';
import phone9 from '@assets/noviceBattle/phone9.png';
import phone13c from '@assets/noviceBattle/phone13c.png';
import phone13x from '@assets/noviceBattle/phone13x.png';
import phone19x from '@assets/noviceBattle/phone19x.png';
import back from '@assets/noviceBattle/back.png';
import fail from '@assets/noviceBattle/fail.png';
import win from '@assets/noviceBattle/win.png';
import mark from '@assets/noviceBattle/mark.png';
import rule from '@assets/noviceBattle/rule.png';
import ruleBg from '@assets/noviceBattle/ruleBg.png';
import ruleClose from '@assets/noviceBattle/ruleClose.png';
import avatarBg from '@assets/noviceBattle/avatarBg.png';
import level from '@assets/noviceBattle/level.png';
import rank from '@assets/noviceBattle/rank.png';
import startMatch from '@assets/noviceBattle/startMatch.png';
import phoneStartMatch from '@assets/noviceBattle/phoneStartMatch.png';
import rankBg from '@assets/noviceBattle/rankBg.png';
import rankBanner from '@assets/noviceBattle/rankBanner.png';
import rankClose from '@assets/noviceBattle/rankClose.png';
import rank1 from '@assets/noviceBattle/rank1.png';
import rank2 from '@assets/noviceBattle/rank2.png';
import rank3 from '@assets/noviceBattle/rank3.png';
import rankMyBg from '@assets/noviceBattle/rankMyBg.png';
import sideSelected from '@assets/noviceBattle/sideSelected.png';
import unSideSelected from '@assets/noviceBattle/unSideSelected.png';
import rankMySep from '@assets/noviceBattle/rankMySep.png';
import rankSep from '@assets/noviceBattle/rankSep.png';
import rankAvatarBg from '@assets/noviceBattle/rankAvatarBg.png';
import rankNumBg from '@assets/noviceBattle/rankNumBg.png';
import blinkAvatar from '@assets/noviceBattle/blinkAvatar.png';
import enter from '@assets/noviceBattle/enter.png';
import lock from '@assets/noviceBattle/lock.png';

/** The novice war screen with its tablet (`pad`. */
export const noviceBattleImages = {
  bg,
  petPlays,
  owlPlays,
  floatAvatarBg,
  phoneFloatAvatarBg,
  pad9,
  pad13c,
  pad13x,
  pad19x,
  phone9,
  phone13c,
  phone13x,
  phone19x,
  back,
  fail,
  win,
  mark,
  rule,
  ruleBg,
  ruleClose,
  avatarBg,
  level,
  rank,
  startMatch,
  phoneStartMatch,
  rankBg,
  rankBanner,
  rankClose,
  rank1,
  rank2,
  rank3,
  rankMyBg,
  sideSelected,
  unSideSelected,
  rankMySep,
  rankSep,
  rankAvatarBg,
  rankNumBg,
  blinkAvatar,
  enter,
  lock,
};
