import { StyleSheet } from 'react-native';
import { colours } from './colours';

/** Layout, size and text styles that screens combine with their own. Sizes are design units. */
export const appStyles = StyleSheet.create({
  flex: { flex: 1 },
  center: { flex: 1, justifyContent: 'center', alignItems: 'center' },
  transparent: { backgroundColor: 'transparent' },
  main_bg: { flex: 1, position: 'absolute', width: '100%' },
  row: { flexDirection: 'row' },
  rowHC: { flexDirection: 'row', alignItems: 'center' },
  columnHC: { flexDirection: 'column', alignItems: 'flex-start', justifyContent: 'space-between' },
  fullCenter: { justifyContent: 'center', alignItems: 'center' },
  rowHSpVC: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', width: '100%' },
  rowHStVc: { flexDirection: 'row', justifyContent: 'flex-start', alignItems: 'center', width: '100%' },
  fullH: { height: '100%' },
  fullW: { width: '100%' },
  fullWH: { width: '100%', height: '100%' },
  border: { borderWidth: 3, borderColor: '#ff0000' },

  title_font: { fontSize: 50, fontWeight: 'bold', color: colours.softInk },
  close_btn: { width: 112, height: 112 },
  page: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  start: { position: 'absolute', top: 0, left: 0 },
  /** keeps its content mounted, unseen */
  invisible: { position: 'absolute', left: 0, zIndex: -256, transform: [{ scale: 0 }] },

  btn_786_156: { width: 786, height: 156, justifyContent: 'center', alignItems: 'center' },
  btn_498_160: { width: 498, height: 160, justifyContent: 'center', alignItems: 'center' },
  btn_452_145: { width: 452, height: 145, justifyContent: 'center', alignItems: 'center' },
  title_bg_750_180: { width: 750, height: 180, justifyContent: 'center', alignItems: 'center' },
  btn_font: { fontSize: 55, fontWeight: 'bold', color: '#ffffff' },
  btn_584_161: { width: 584, height: 161, justifyContent: 'center', alignItems: 'center', marginTop: 30 },
  modalTitle: { fontWeight: 'bold', fontSize: 56, color: colours.softInk, bottom: '4%' },

  item_pannle: { flex: 1, height: 215, flexDirection: 'row' },
  item_bg_left: { height: 215, width: 70 },
  item_bg_center: { height: 215, flex: 1 },
  /** the left end's picture again, turned round to be a row's right end */
  item_bg_right: { height: 215, width: 70, transform: [{ rotateY: '180deg' }] },

  backTitleNoBanner: { fontSize: 70, fontWeight: 'bold', color: colours.lightInk },
  backTitleWithBanner: { fontSize: 60, fontWeight: 'bold', color: colours.softInk },
  back: { width: 167, height: 165 },
  font_color: { color: colours.ink },
  font_color_pro: { color: '#f87045' },
  font_comm: { color: colours.ink, fontSize: 45 },
  font_comm_pro: { color: '#f87045', fontSize: 45 },
  common_font: { color: '#FF5F28' },
  /** unlike `fullCenter`, fills its parent */
  fullcenter: { width: '100%', height: '100%', justifyContent: 'center', alignItems: 'center' },
});
