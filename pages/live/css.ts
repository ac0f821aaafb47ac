/** The sizes of the room that differ between tablets and phones. */
import { StyleSheet } from 'react-native';
import { isTablet } from '@/platform/device';

const [small, large] = isTablet() ? [1, 1] : [1.4, 1.6];

const icon = (width: number, height: number) => ({ width: width * small, height: height * small });

export const css = StyleSheet.create({
  right_bg: { width: 650 * large },
  blackBoardView: { height: 220 * large },
  scrollView: { height: 60 * large },
  greenBtn: icon(230, 89),
  topBtnView: { height: 270 * small },
  markView: { width: 265 * small },
  markBtn: icon(92, 92),
  operateBtn_new1: { paddingHorizontal: 5 * small, paddingVertical: 12 * small },
  operateBtn_new: { paddingVertical: 12 * small },
  list_item_photo: { ...icon(60, 60), borderRadius: 30 * small },
  creator_icon: icon(45, 46),
  speak_right: icon(30, 50),
  put_right: { width: 58, height: 51 },
  handup: icon(44, 48),
  icon_js: icon(46, 46),
});
