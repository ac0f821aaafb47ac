/** What the keys of the practice and the game room show: plain shapes with a dark line, clear in the size of a fingertip. */
import { stone } from './board.ts';
import { owlBody } from './owl.ts';
import { inset, svg, type Drawing } from './paper.ts';

/**
 * The size a Drawing is called with is ignored here: the body is laid out in a box of 100 by 100,
 * so coordinates and stroke widths passed in count in hundredths of the picture's side.
 */
const drawn =
  (body: string): Drawing =>
  () =>
    svg('0 0 100 100', body);

/**
 * Round caps lengthen a stroke by half its width at both ends, so paths must stop that much
 * earlier. The bulb's left ray runs from x 4 to 11 with width 6 and therefore covers 1 to 14.
 */
const ROUND = 'stroke-linecap="round" stroke-linejoin="round"';
/**
 * One path may hold several separate strokes, each begun by its own M. Without fill="none", SVG
 * would fill the area between the points of a bent stroke with black.
 */
const line = (path: string, colour: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" ${ROUND}/>`;

/**
 * The cuff comes last because it hides the straight lower edge of the glove, which closes at y 92,
 * inside the cuff's span from 84 to 99. The creases share the outline's colour and width, so the
 * fingers look cut from one piece.
 */
export const hand = drawn(
  `<g stroke="#b56a12" stroke-width="3.500" stroke-linejoin="round"><path d="M31 92V78Q17 66 11 52Q8 44 15 42Q21 41 25 48L30 56V24Q30 16 36.500 16Q43 16 43 24V14Q43 6 50 6Q57 6 57 14V20Q58 13 64 13Q70.500 13 70.500 21V31Q71 25 77 25Q83 25 83 33V62Q83 74 73 80V92Z" fill="#ffcf4a"/></g>` +
    line('M43 24V48M57 20V47M70.500 30V49', '#b56a12', 3.5) +
    '<rect x="27" y="84" width="50" height="15" rx="5" fill="#2f86e0" stroke="#174a85" stroke-width="3.500"/>',
);

/** White until the problem is a favourite, then golden. */
export const favourite = (isKept: boolean): Drawing =>
  drawn(
    `<path d="M50 10L62 36L90 40L69 60L74 88L50 74L26 88L31 60L10 40L38 36Z" fill="${isKept ? '#ffcf3d' : '#fff'}" stroke="#bb3a5b" stroke-width="7" stroke-linejoin="round"/>`,
  );

/**
 * The glass ends at y 76 and the socket begins at 78, but their outlines are 4 wide and reach 2
 * further, so they overlap and no gap shows between them.
 */
export const bulb = drawn(
  line('M50 3V9M16 14L21 19M84 14L79 19M4 44H11M96 44H89', '#f49a12', 6) +
    '<path d="M50 15C32 15 20 28 20 44C20 57 29 62 34 71V76H66V71C71 62 80 57 80 44C80 28 68 15 50 15Z" fill="#ffdf3d" stroke="#b56a12" stroke-width="4"/>' +
    line('M33 43Q34 30 47 27', '#fff', 6) +
    line('M42 74V54L50 61L58 54V74', '#e0850f', 4) +
    '<path d="M36 78H64V89Q64 95 57 95H43Q36 95 36 89Z" fill="#9aa3b5" stroke="#596275" stroke-width="4"/>',
);

/**
 * The clip is painted after the board so that it covers the board's upper edge at y 14. With its
 * outline it ends at y 26, just where the white sheet begins.
 */
export const notes = drawn(
  '<rect x="18" y="14" width="64" height="80" rx="9" fill="#8a58e0" stroke="#472284" stroke-width="4"/><rect x="27" y="26" width="46" height="58" rx="3" fill="#fff"/><rect x="35" y="6" width="30" height="18" rx="6" fill="#ffcf4a" stroke="#b56a12" stroke-width="4"/>' +
    line('M36 42H64M36 55H64M36 68H54', '#b9a2e0', 5),
);

/** An open book with a cross and a tick. */
export const corrections = drawn(
  '<path d="M6 22Q28 12 50 24Q72 12 94 22V84Q72 74 50 86Q28 74 6 84Z" fill="#b02418" stroke="#7f150d" stroke-width="4" stroke-linejoin="round"/><path d="M12 20Q32 12 50 24V78Q32 67 12 75ZM88 20Q68 12 50 24V78Q68 67 88 75Z" fill="#fffdf5" stroke="#d8b894" stroke-width="2.500"/>' +
    line('M23 37L38 52M38 37L23 52', '#e8402f', 8) +
    line('M61 45L68 52L80 36', '#3fa535', 8),
);

/**
 * The dots stand 21 apart around x 50, the middle of the bubble, which leaves 8 units between
 * their rims.
 */
export const chat = drawn(
  '<path d="M50 12C23 12 6 27 6 46C6 58 13 67 24 73L19 92L42 79Q46 79.500 50 79.500C77 79.500 94 65 94 46C94 27 77 12 50 12Z" fill="#fff" stroke="#bb3a5b" stroke-width="7" stroke-linejoin="round"/><g fill="#bb3a5b"><circle cx="29" cy="46" r="6.500"/><circle cx="50" cy="46" r="6.500"/><circle cx="71" cy="46" r="6.500"/></g>',
);

/**
 * The cloth is painted over the pole: its outline, 3 units to either side of x 25, overlaps the
 * pole's right edge at 24.5 and so hides the seam.
 */
export const whiteFlag = drawn(
  line('M20 10V96', '#7a4a20', 9) +
    '<path d="M25 12Q42 4 58 13T92 13V57Q76 66 58 57T25 57Z" fill="#fff" stroke="#b02418" stroke-width="6" stroke-linejoin="round"/>',
);

/**
 * The arc's ends lie 42 apart, more than a radius of 20 can span, so SVG enlarges it to an exact
 * half circle of radius 21. The turn thus reaches x 81, or 88.5 with half the stroke.
 */
export const takeBack = drawn(line('M34 18L13 39L34 60M16 39H60A20 20 0 0 1 60 81H38', '#d9650f', 15));

/** Dr. Owl on a screen that can be started. */
export const lesson = drawn(
  `<rect x="5" y="10" width="90" height="70" rx="10" fill="#2c7c27" stroke="#1d5c1b" stroke-width="4"/><rect x="14" y="19" width="72" height="52" rx="4" fill="#fffdf5"/><svg x="15" y="20" width="52" height="51" viewBox="3 -8 26 25.500">${owlBody({ parts: ['head'] })}</svg><path d="M67 40L82 49L67 58Z" fill="#f47b20" stroke="#c25a0c" stroke-width="3" stroke-linejoin="round"/>${line('M34 92H66', '#1d5c1b', 8)}`,
);

/**
 * Gives a square box: x is a share of the width, y of the height, but both sides come from the
 * width alone. On a key of 200 by 200, part(size, 0.5, 0.48, 0.5) starts at 100, 96 and is 100
 * wide and high. In a picture much wider than high, such squares run past the lower edge.
 */
const part = (size: { width: number; height: number }, x: number, y: number, side: number) => ({
  x: size.width * x,
  y: size.height * y,
  width: size.width * side,
  height: size.width * side,
});

/**
 * The same strokes are painted twice, white 36 wide and then red 22 wide, which leaves a white rim
 * of 7 that parts the cross from the stone behind it. The ends at 18 and 82 plus a cap of 18 touch
 * the box's edges exactly, so a wider stroke would need shorter lines.
 */
const cross = drawn(line('M18 18L82 82M82 18L18 82', '#fff', 36) + line('M18 18L82 82M82 18L18 82', '#e8402f', 22));

/** A stone, and a place for the next one; a cross ends it. */
export const tryOut =
  (end: boolean): Drawing =>
  (size) =>
    inset(part(size, 0, 0, 0.58), stone(1)) +
    (end
      ? inset(part(size, 0.5, 0.48, 0.5), cross)
      : inset(
          part(size, 0.4, 0.38, 0.6),
          drawn(
            '<circle cx="50" cy="50" r="42" fill="#ffffffd8" stroke="#1f63ae" stroke-width="9" stroke-dasharray="18 11.500"/>',
          ),
        ));

/** The colour of the next stone lies in front. */
export const changeColour =
  (colour: 1 | -1): Drawing =>
  (size) =>
    inset(part(size, 0.46, 0.46, 0.5), stone(colour === 1 ? -1 : 1)) +
    inset(part(size, 0, 0.04, 0.64), stone(colour)) +
    inset(
      { x: 0, y: 0, ...size },
      drawn(
        line('M70 12Q90 14 88 36M78 29L88 38L97 27', '#fff', 14) +
          line('M70 12Q90 14 88 36M78 29L88 38L97 27', '#157a70', 7),
      ),
    );
