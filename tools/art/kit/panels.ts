/*
 * Draws the screens' containers, from framed panels and title plates to ribbons, tabs, bubbles and
 * sliders, mostly as nested boxes from put, with svg for outlines a box can't have. Apart from
 * track, the exported builders take a look first and return a Drawing, so measures are worked out
 * only once the size is known. Plates and panels gain thickness from a darker box that shows below
 * a lighter one of the same size. Text on plates, ribbons, tabs and column titles gets the smaller
 * of a share of the height and the size at which widthOf says it still fits, so long words shrink.
 */
import { cream, tones, type Colour, type Tone } from './colours.ts';
import { lettering, widthOf } from './letters.ts';
import { put, svg, type Drawing, type Size } from './paper.ts';

/**
 * Lengths here are in the picture's own units, except plateWidth, which is a share.
 */
export interface PanelLook {
  frame?: Colour;
  /** colour of the paper */
  paper?: string;
  /** words on a plate at the top edge; an empty text gives an empty plate */
  title?: string;
  /**
   * Without a title there is no plate, and this and the plate's measures have no effect.
   */
  plate?: Colour;
  /** width of the plate as a share of the panel's */
  plateWidth?: number;
  /**
   * Left out, it is 17 percent of the panel's height, but at most 150.
   */
  plateHeight?: number;
  /**
   * Radius of the outer corners; left out, it is 12 percent of the shorter side, but at most 70.
   * The paper's corners are derived from it.
   */
  round?: number;
  /** thickness of the frame */
  rim?: number;
  /** more drawing on the paper */
  extra?: (paper: Size) => string;
}

/** A cream sheet in a wooden frame, perhaps with a title plate on its upper edge. */
export const panel =
  ({
    frame = 'orange',
    paper = cream,
    title,
    plate = 'orange',
    plateWidth,
    plateHeight,
    round,
    rim,
    extra,
  }: PanelLook = {}): Drawing =>
  ({ width, height }) => {
    // An orange frame has wood tones of its own, while an orange plate takes the ones from tones,
    // so a change there reaches the plate but not this frame.
    const tone =
      frame === 'orange' ? { top: '#efab4c', bottom: '#e0953a', edge: '#b96d1f', deep: '#9b4d0b' } : tones[frame];
    // The appended 8c is an alpha of about 55 percent, which works only while the tone is a colour
    // of six hex digits.
    const seam = frame === 'orange' ? '#ffd99a' : `${tone.top}8c`;
    const short = Math.min(width, height);
    // Three percent of the shorter side, held between 5 and 22: a side of 400 gives 12, one of 100
    // gives 5 and one of 1000 gives 22.
    const edge = rim ?? Math.min(22, Math.max(5, short * 0.03));
    const radius = round ?? Math.min(70, short * 0.12);
    // How far the dark lower box shows below the sheet.
    const depth = edge * 0.9;
    // Tests for undefined and not for emptiness, because an empty title still gets a plate and its
    // room.
    const plateHigh = title === undefined ? 0 : (plateHeight ?? Math.min(150, height * 0.17));
    // The sheet starts 42 percent down the plate, so the plate straddles its edge. A panel 600
    // high has a plate of 102 and a sheet that begins at 42.84.
    const top = plateHigh * 0.42;
    // Top, body and depth add up to the full height, so the dark box, which lies lower by depth,
    // ends exactly at the picture's edge.
    const body = height - top - depth;
    // The size of the paper inside the frame. It is what extra receives, and whatever extra draws
    // beyond it is cut off by the paper's hidden overflow.
    const inner = { width: width - 2 * edge, height: body - 2 * edge };
    return (
      put({ x: 0, y: top + depth, width, height: body, style: `border-radius:${radius}px;background:${tone.edge}` }) +
      put(
        {
          x: 0,
          y: top,
          width,
          height: body,
          style: `border-radius:${radius}px;background:linear-gradient(${tone.top},${tone.bottom})`,
        },
        put(
          {
            x: edge,
            y: edge,
            ...inner,
            style: `border-radius:${radius - edge * 0.8}px;overflow:hidden;background:${paper};box-shadow:inset 0 0 0 ${edge * 0.45}px ${seam}`,
          },
          extra?.(inner) ?? '',
        ),
      ) +
      (title === undefined
        ? ''
        : ((wide) =>
            put(
              { x: (width - wide) / 2, y: 0, width: wide, height: plateHigh },
              titlePlate({ colour: plate, words: title })({ width: wide, height: plateHigh }),
            ))(
            width * (plateWidth ?? Math.min(0.7, Math.max(0.35, ((widthOf(title) + 2.2) * plateHigh * 0.46) / width))),
          ))
    );
  };

/** The plate that carries a title: cream rim, coloured face. */
export const titlePlate =
  ({
    colour = 'orange',
    words = '',
    letters = 0.46,
  }: { colour?: Colour; words?: string; letters?: number } = {}): Drawing =>
  ({ width, height }) => {
    const tone = tones[colour];
    const rim = height * 0.07;
    // Together with the lower box's offset of 6 percent this fills the height exactly.
    const body = height * 0.94;
    const radius = height * 0.36;
    // On a plate of 400 by 100, words 10 units wide get min(46, 349.6 / 10), about 35. The floor
    // of 1 keeps empty words from dividing by zero. panel works out its plate's width with the
    // same 0.46, so a new default for letters has to be carried over there, or titles no longer
    // match their plates.
    const size = Math.min(height * letters, (width - radius * 1.4) / Math.max(1, widthOf(words)));
    return (
      put({ x: 0, y: height * 0.06, width, height: body, style: `border-radius:${radius}px;background:${tone.edge}` }) +
      put(
        { x: 0, y: 0, width, height: body, style: `border-radius:${radius}px;background:${cream}` },
        put(
          {
            x: rim,
            y: rim,
            width: width - 2 * rim,
            height: body - 2 * rim,
            style: `border-radius:${radius - rim}px;background:linear-gradient(${tone.top},${tone.bottom});box-shadow:inset 0 ${height * 0.025}px 0 #ffffff70`,
          },
          words
            ? `<div class="box fill middle">${lettering(words, { size, shadow: tone.deep, spacing: size * 0.05 })}</div>`
            : '',
        ),
      )
    );
  };

/** A tone for small white words. */
const darker = ({ bottom, edge, deep }: Tone): Tone => ({
  top: `color-mix(in srgb,${bottom} 45%,${edge})`,
  bottom: edge,
  edge: `color-mix(in srgb,${edge} 50%,${deep})`,
  deep: `color-mix(in srgb,${deep} 75%,#000)`,
});

/** A ribbon with folded ends, for winners and headings; a dark one carries a screen's small words. */
export const banner =
  ({
    colour = 'red',
    words = '',
    letters = 0.42,
    dark = false,
  }: { colour?: Colour; words?: string; letters?: number; dark?: boolean } = {}): Drawing =>
  ({ width, height }) => {
    const tone = dark ? darker(tones[colour]) : tones[colour];
    // Width of the ribbon's end beside the face; the bound by height keeps the ends of a long, low
    // ribbon from growing out of proportion.
    const tail = Math.min(width * 0.13, height * 0.9);
    // The end reaches this much further in, behind the face, so no gap opens between them.
    const fold = tail * 0.45;
    const face = height * 0.76;
    // The ends hang lower than the face by this much: at a height of 100 the face covers 0 to 76
    // and the ends 24 to 100.
    const drop = height - face;
    // Draws the left end with its notch, and the dark triangle below the face that reads as the
    // fold. The right end is the same markup mirrored, and both must come before the face, which
    // covers their inner parts.
    const end = (mirror: string) =>
      `<g ${mirror}><path d="M0 ${drop}H${tail + fold}V${height}H0L${tail * 0.42} ${drop + face / 2}Z" fill="${tone.edge}"/>
       <path d="M${tail} ${face}H${tail + fold}V${height}Z" fill="${tone.deep}"/></g>`;
    // Leaves out both ends and one fold as margin. At 600 by 100 the ends are 78 and the fold
    // 35.1, so 408.9 remains, and words 12 units wide get about 34 instead of 42.
    const size = Math.min(height * letters, (width - 2 * tail - fold) / Math.max(1, widthOf(words)));
    const gradient = `linear-gradient(${tone.top},${tone.bottom})`;
    return (
      svg(`0 0 ${width} ${height}`, end('') + end(`transform="translate(${width} 0) scale(-1 1)"`)) +
      put(
        {
          x: tail,
          y: 0,
          width: width - 2 * tail,
          height: face,
          style: `border-radius:${height * 0.08}px;background:${gradient};box-shadow:inset 0 ${height * 0.03}px 0 #ffffff70,inset 0 ${-height * 0.03}px 0 ${tone.edge}80`,
        },
        words
          ? `<div class="box fill middle">${lettering(words, { size, shadow: tone.deep, spacing: size * 0.05 })}</div>`
          : '',
      )
    );
  };

/** A tab of a bar: the chosen one stands out, the other lies back. */
export const tab =
  ({
    words = '',
    chosen = false,
    colour = 'orange',
    round = 0.32,
  }: { words?: string; chosen?: boolean; colour?: Colour; round?: number } = {}): Drawing =>
  ({ width, height }) => {
    // The colour counts only for the chosen tab; the others share one pale set, whose deep brown
    // serves as their text colour instead of as a shadow.
    const tone = chosen ? tones[colour] : { top: '#ffeecb', bottom: '#f8d79c', edge: '#dba75c', deep: '#9b4d0b' };
    const rim = Math.max(2, height * 0.045);
    const radius = Math.min(width, height) * round;
    // lettering changes to its clear face below a size of 66, so tabs less than about 157 high
    // never show the playful one.
    const size = Math.min(height * 0.42, (width - radius) / Math.max(1, widthOf(words)));
    return put(
      { x: 0, y: 0, width, height, style: `border-radius:${radius}px;background:${chosen ? cream : tone.edge}` },
      put(
        {
          x: rim,
          y: rim,
          width: width - 2 * rim,
          height: height - 2 * rim,
          style: `border-radius:${radius - rim}px;background:linear-gradient(${tone.top},${tone.bottom});box-shadow:inset 0 ${rim * 0.7}px 0 #ffffff80`,
        },
        words
          ? `<div class="box fill middle">${lettering(words, chosen ? { size, shadow: tone.deep } : { size, colour: tone.deep })}</div>`
          : '',
      ),
    );
  };

/** A flat field for text or a list's row. */
export const field =
  ({
    paper = '#fffdf5',
    line = '#e8bd78',
    round = 0.3,
    thick,
  }: { paper?: string; line?: string; round?: number; thick?: number } = {}): Drawing =>
  ({ width, height }) =>
    put({
      x: 0,
      y: 0,
      width,
      height,
      style: `box-sizing:border-box;border:${thick ?? Math.max(2, Math.min(width, height) * 0.03)}px solid ${line};border-radius:${Math.min(width, height) * round}px;background:${paper}`,
    });

/** A speech bubble whose tip points down, up, left or right. */
export const bubble =
  ({
    tip = 'down',
    at = 0.3,
    paper = '#fffdf5',
    line = '#e0953a',
  }: { tip?: 'down' | 'up' | 'left' | 'right'; at?: number; paper?: string; line?: string } = {}): Drawing =>
  ({ width, height }) => {
    // The outline is worked out once, with its tip down, in a frame of w by h, and turned into
    // place afterwards. For a tip at the side the two measures swap, so that w is the edge the tip
    // stands on.
    const flat = tip === 'left' || tip === 'right';
    const [w, h] = flat ? [height, width] : [width, height];
    // Length of the tip, taken off the bubble's body; its base is 1.6 times as wide.
    const t = Math.min(h * 0.18, 60);
    const s = Math.max(3, Math.min(w, h) * 0.025);
    // For tips up and down, at counts from the left. The turns below make it count from the top
    // for a left tip and from the bottom for a right one.
    const x = w * at;
    // The corners give way to the tip: at 400 by 200 and at 0.3 the radius is about 36, but at 0.1
    // only 6.2 is left between the edge and the tip's base. The tip has to stay at least 0.8 t + s
    // away from both ends, or the radius turns negative.
    const r = Math.min(Math.min(w, h - t) * 0.22, x - t * 0.8 - s, w - x - t * 0.8 - s);
    // Runs clockwise from the upper left corner and is inset by s, so the stroke, half of which
    // lies outside the path, stays within the picture.
    const path = `M${r + s} ${s}H${w - r - s}A${r} ${r} 0 0 1 ${w - s} ${r + s}V${h - t - r - s}A${r} ${r} 0 0 1 ${w - r - s} ${h - t - s}H${x + t * 0.8}L${x} ${h - s * 1.5}L${x - t * 0.8} ${h - t - s}H${r + s}A${r} ${r} 0 0 1 ${s} ${h - t - r - s}V${r + s}A${r} ${r} 0 0 1 ${r + s} ${s}Z`;
    // Up is a flip and not a half turn, which keeps the tip at the same distance from the left.
    // The sideways turns need their shift because rotating about the origin carries the shape out
    // of the picture.
    const turn = {
      down: '',
      up: `translate(0 ${h}) scale(1 -1)`,
      left: `translate(${h} 0) rotate(90)`,
      right: `translate(0 ${w}) rotate(-90)`,
    }[tip];
    return svg(
      `0 0 ${width} ${height}`,
      `<path transform="${turn}" d="${path}" fill="${paper}" stroke="${line}" stroke-width="${s}" stroke-linejoin="round"/>`,
    );
  };

/** The ring of a tick box, and a strip in which a marker slides under the chosen label. */
export const tickRing =
  (line = '#c98232'): Drawing =>
  ({ width, height }) =>
    put({
      x: 0,
      y: 0,
      width,
      height,
      style: `box-sizing:border-box;border:${width * 0.085}px solid ${line};border-radius:50%;background:#fffdf5`,
    });

/**
 * Needs no look, so it is a Drawing itself: pass track, not track().
 */
export const track: Drawing = ({ width, height }) =>
  put({
    x: 0,
    y: 0,
    width,
    height,
    style: `box-sizing:border-box;border-radius:${height / 2}px;background:#ffe6b3;border:4px solid #e9b76b;box-shadow:inset 0 5px 8px #b7752a40`,
  });

/**
 * Lies 3 units inside its box on all sides. The radius is more than half of the reduced height,
 * and CSS scales it down to fit, so the ends stay fully round.
 */
export const marker =
  (colour: Colour = 'orange'): Drawing =>
  ({ width, height }) =>
    put({
      x: 3,
      y: 3,
      width: width - 6,
      height: height - 6,
      style: `border-radius:${height / 2}px;background:linear-gradient(${tones[colour].top},${tones[colour].bottom});box-shadow:inset 0 0 0 5px ${cream},inset 0 -10px 0 ${tones[colour].edge}50`,
    });

/** Words in brown, as headings of a list's columns. */
export const columnTitle =
  (text: string, colour = '#9b4d0b'): Drawing =>
  ({ width, height }) =>
    `<div class="box fill middle">${lettering(text, { size: Math.min(height * 0.68, (width * 0.96) / widthOf(text)), colour })}</div>`;

/** A frame around a round or square avatar. */
export const avatarFrame =
  ({ round = true, colour = 'orange' }: { round?: boolean; colour?: Colour } = {}): Drawing =>
  ({ width, height }) =>
    put(
      {
        x: 0,
        y: 0,
        width,
        height,
        style: `border-radius:${round ? '50%' : `${width * 0.2}px`};background:linear-gradient(${tones[colour].top},${tones[colour].edge})`,
      },
      put({
        x: width * 0.04,
        y: width * 0.04,
        width: width * 0.92,
        height: height * 0.92,
        style: `border-radius:${round ? '50%' : `${width * 0.17}px`};background:${cream}`,
      }),
    );
