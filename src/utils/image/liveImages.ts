// Written by tools/art/tables.ts from tools/pictures.txt.
import bg from '@assets/live/bg.webp';
import listBg from '@assets/live/listBg.webp';
import tool_numbers from '@assets/live/tool_numbers.png';
import tool_clear from '@assets/live/tool_clear.png';
import tool_blackFirst from '@assets/live/tool_blackFirst.png';
import tool_whiteFirst from '@assets/live/tool_whiteFirst.png';
import tool_white from '@assets/live/tool_white.png';
import tool_black from '@assets/live/tool_black.png';
import tool_digits from '@assets/live/tool_digits.png';
import tool_letters from '@assets/live/tool_letters.png';
import tool_circle from '@assets/live/tool_circle.png';
import tool_square from '@assets/live/tool_square.png';
import tool_triangle from '@assets/live/tool_triangle.png';
import tool_pen from '@assets/live/tool_pen.png';
import tool_ruler from '@assets/live/tool_ruler.png';
import tool_size from '@assets/live/tool_size.png';
import scrollBg from '@assets/live/scrollBg.png';
import slate from '@assets/live/slate.webp';
import waitCard from '@assets/live/waitCard.png';
import creator_icon from '@assets/live/creator_icon.png';
import speak_right from '@assets/live/speak_right.png';
import put_right from '@assets/live/put_right.png';
import handup from '@assets/live/handup.png';
import icon_js from '@assets/live/icon_js.png';
import dialog from '@assets/live/dialog.png';
import dialogTitle from '@assets/live/dialogTitle.png';
import menu from '@assets/live/menu.png';
import refresh from '@assets/live/refresh.png';
import playback from '@assets/live/playback.png';
import liveIcon from '@assets/live/liveIcon.png';
import clock from '@assets/live/clock.png';
import photoLabel from '@assets/live/photoLabel.png';
import lock from '@assets/live/lock.png';
import choiceOn from '@assets/live/choiceOn.png';
import choice from '@assets/live/choice.png';

/** Live lessons: the room, its tools and the lobby. */
export const liveImages = {
  bg,
  listBg,
  tool_numbers,
  tool_clear,
  tool_blackFirst,
  tool_whiteFirst,
  tool_white,
  tool_black,
  tool_digits,
  tool_letters,
  tool_circle,
  tool_square,
  tool_triangle,
  tool_pen,
  tool_ruler,
  tool_size,
  scrollBg,
  slate,
  waitCard,
  creator_icon,
  speak_right,
  put_right,
  handup,
  icon_js,
  dialog,
  dialogTitle,
  menu,
  refresh,
  playback,
  liveIcon,
  clock,
  photoLabel,
  lock,
  choiceOn,
  choice,
};
