// Written by tools/art/tables.ts from tools/pictures.txt.
import answer from '@assets/exercises/answer.png';
import answer_gray from '@assets/exercises/answer_gray.png';
import back from '@assets/exercises/back.png';
import back_gray from '@assets/exercises/back_gray.png';
import badge_bg from '@assets/exercises/badge_bg.png';
import big_coin from '@assets/exercises/big_coin.png';
import cancel_favorite from '@assets/exercises/cancel_favorite.png';
import cancel_shixia from '@assets/exercises/cancel_shixia.png';
import cheer from '@assets/exercises/cheer.png';
import coin_title from '@assets/exercises/coin_title.png';
import conten_bg from '@assets/exercises/conten_bg.png';
import copy from '@assets/exercises/copy.png';
import err_text from '@assets/exercises/err_text.png';
import error_serial from '@assets/exercises/error_serial.png';
import errors_btn from '@assets/exercises/errors_btn.png';
import favorite from '@assets/exercises/favorite.png';
import gxgg from '@assets/exercises/gxgg.png';
import help from '@assets/exercises/help.png';
import ligh1 from '@assets/exercises/ligh1.png';
import lin from '@assets/exercises/lin.png';
import operate_bg from '@assets/exercises/operate_bg.png';
import operate_bg_phone from '@assets/exercises/operate_bg_phone.png';
import owl_asks from '@assets/exercises/owl_asks.png';
import owl_body from '@assets/exercises/owl_body.png';
import owl_glad from '@assets/exercises/owl_glad.png';
import owl_thinks from '@assets/exercises/owl_thinks.png';
import remark_bg from '@assets/exercises/remark_bg.png';
import right_serial from '@assets/exercises/right_serial.png';
import shixia from '@assets/exercises/shixia.png';
import small_coin from '@assets/exercises/small_coin.png';
import star1 from '@assets/exercises/star1.png';
import star2 from '@assets/exercises/star2.png';
import star3 from '@assets/exercises/star3.png';
import star_cg from '@assets/exercises/star_cg.png';
import suc_icon from '@assets/exercises/suc_icon.png';
import switch_black from '@assets/exercises/switch_black.png';
import switch_gray from '@assets/exercises/switch_gray.png';
import switch_white from '@assets/exercises/switch_white.png';
import teacher_video from '@assets/exercises/teacher_video.png';
import title_1 from '@assets/exercises/title_1.png';
import tm_bg from '@assets/exercises/tm_bg.png';
import tm_bg_phone from '@assets/exercises/tm_bg_phone.png';
import tm_num from '@assets/exercises/tm_num.png';
import victory_title from '@assets/exercises/victory_title.png';
import ygg from '@assets/exercises/ygg.png';

/** Exercise screens and results. */
export const exerciseImages = {
  answer,
  answer_gray,
  back,
  back_gray,
  badge_bg,
  big_coin,
  cancel_favorite,
  cancel_shixia,
  cheer,
  coin_title,
  conten_bg,
  copy,
  err_text,
  error_serial,
  errors_btn,
  favorite,
  gxgg,
  help,
  ligh1,
  lin,
  operate_bg,
  operate_bg_phone,
  owl_asks,
  owl_body,
  owl_glad,
  owl_thinks,
  remark_bg,
  right_serial,
  shixia,
  small_coin,
  star1,
  star2,
  star3,
  star_cg,
  suc_icon,
  switch_black,
  switch_gray,
  switch_white,
  teacher_video,
  title_1,
  tm_bg,
  tm_bg_phone,
  tm_num,
  victory_title,
  ygg,
};
