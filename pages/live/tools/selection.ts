/** The teacher chooses one thing at a time: how the next stones are coloured, or a mark tool. */
import type { MarkTool, MoveColor } from '@/live';

/** Alternating from black, alternating from white, white only, black only. */
type ColourMode = 2 | 3 | -1 | 1;

export type Selection = ColourMode | MarkTool | '';

export const isMarkTool = (selection: Selection): selection is MarkTool => typeof selection === 'string' && !!selection;

/** The mode in which a board is. */
export function moveColor({ color, is_alternate }: MoveColor): ColourMode {
  if (color === 1) return is_alternate ? 2 : 1;
  return is_alternate ? 3 : -1;
}

/** No selection stands for alternating from black. */
export const pairOf = (mode: ColourMode | ''): MoveColor => ({
  is_alternate: mode !== 1 && mode !== -1,
  color: mode === 3 || mode === -1 ? -1 : 1,
});

interface Selections {
  selectMark: Selection;
  lastMarkType: Selection;
}

/** A second tap on the lit button goes back to what was chosen before. */
export const afterTap = ({ selectMark, lastMarkType }: Selections, tapped: Selection): Selections => ({
  selectMark: tapped === selectMark ? lastMarkType : tapped,
  lastMarkType: selectMark,
});
