// Written by tools/art/tables.ts from tools/pictures.txt.
import btn_220_110 from '@assets/common/btn_220_110.png';
import btn_348_139 from '@assets/common/btn_348_139.png';
import btn_bule_390_120 from '@assets/common/btn_bule_390_120.png';
import btn_gray_498_160 from '@assets/common/btn_gray_498_160.png';
import btn_orange_390_128 from '@assets/common/btn_orange_390_128.png';
import btn_orange_498_160 from '@assets/common/btn_orange_498_160.png';
import btn_red_498_160 from '@assets/common/btn_red_498_160.png';
import cat from '@assets/common/cat.png';
import close_btn from '@assets/common/close_btn.png';
import err_icon from '@assets/common/err_icon.png';
import main_bg3 from '@assets/common/main_bg3.webp';
import knock from '@assets/common/knock.png';
import main_bg from '@assets/common/main_bg.webp';
import owl from '@assets/common/owl.png';
import next_btn from '@assets/common/next_btn.png';
import pannle_bg6 from '@assets/common/pannle_bg6.png';
import tick_40_40 from '@assets/common/tick_40_40.png';
import tick_40_40_gray from '@assets/common/tick_40_40_gray.png';
import title_bg1 from '@assets/common/title_bg1.png';
import up_btn from '@assets/common/up_btn.png';
import progress_icon from '@assets/loadingAnimation/progress_icon.png';
import xian from '@assets/common/xian.png';
import pannle_bg from '@assets/common/pannle_bg.png';
import btn_blue_498_160 from '@assets/common/btn_blue_498_160.png';

/** Shared by screens that name the file. */
export const commonFiles = {
  btn_220_110,
  btn_348_139,
  btn_bule_390_120,
  btn_gray_498_160,
  btn_orange_390_128,
  btn_orange_498_160,
  btn_red_498_160,
  cat,
  close_btn,
  err_icon,
  main_bg3,
  knock,
  main_bg,
  owl,
  next_btn,
  pannle_bg6,
  tick_40_40,
  tick_40_40_gray,
  title_bg1,
  up_btn,
  progress_icon,
  xian,
  pannle_bg,
  btn_blue_498_160,
};
