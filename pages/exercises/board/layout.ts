/** Sizes and places that the exercise screens share with their boards, in design units. */
import { StyleSheet } from 'react-native';
import { isTablet } from '@/platform/device';

const tablet = isTablet();

/** around the board */
export const margin_w = 20;
export const margin_top = 10;
/** the column with the problem and the buttons */
export const left_w = tablet ? 775 : 1102;
export const title_h = 165;
/** a factor on the operation buttons */
export const btnCoef = tablet ? 1 : 1.2;

const center = { alignItems: 'center', justifyContent: 'center' } as const;
const number = { width: 161, height: 73, ...center };
const problemPanel = { width: left_w, height: 675 };
const tabletButtons = { width: 747, height: 540, ...center };

export const css = StyleSheet.create({
  title_bg: { height: title_h, flexDirection: 'row', alignItems: 'center' },
  back_btn: { width: 167, height: title_h },
  title_font: { fontSize: 60, fontWeight: 'bold' },
  content_pannle: { flexDirection: 'row', justifyContent: 'space-evenly' },

  tm_pannle: problemPanel,
  tm_pannle1: { ...problemPanel, height: 626 },
  tm_pannle_phone: problemPanel,
  tm_number: number,
  tm_num_font: { fontSize: 40 },
  tm_font: { fontSize: 45 },
  suc_icon: { width: 249, height: 71 },
  tick: { width: 81, height: 81 },
  star_pannle: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end' },
  star: { width: 58, height: 56 },

  operate_pannle: tabletButtons,
  operate_pannle1: { ...tabletButtons, height: 640 },
  operate_pannle_phont: { ...tabletButtons, width: 1076 },
  operate_pannle_view: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  operate_pannle_view1: { ...StyleSheet.absoluteFill, ...center },
  operate_btn_item: { margin: 10 },
  badeg_bg: { position: 'absolute', top: 0, right: 0, width: 54, height: 54, ...center },
  err_badge: { fontSize: 31, fontWeight: 'bold' },

  // The two links hold the panels together: each end reaches over the panel beside it.
  lin_pannle: { flexDirection: 'row', justifyContent: 'space-evenly', marginVertical: -80, zIndex: 1 },
  lin: { width: 47, height: 223 },

  board_pannle: { zIndex: 0 },
  // On phones the board reaches up beside the title.
  board_pannle_phone: { zIndex: 0, marginTop: -title_h },
  touch_view: { position: 'absolute', zIndex: 1 },
  tip_touch: { position: 'absolute', zIndex: 2 },
});

interface Space {
  width: number;
  height: number;
  /** the bottom edge that the system keeps */
  inset: number;
}

/** The side of the square board beside the left column. */
export function boardSide({ width, height, inset }: Space): number {
  const free = height - (tablet ? title_h : 0) - 2 * margin_top - inset;
  return Math.min(free, width - left_w - 2 * margin_w) - 10;
}
