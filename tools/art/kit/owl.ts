/*
 * Builds the owl as SVG markup by cutting the emoji's list of elements into index ranges and
 * slipping new eyes, beak, wings and cap between them. owlBody joins the pieces in paint order,
 * and owl and owlHead wrap its result in a viewBox that fits the chosen look. The list is read
 * once, when the module loads, and the ranges hold only as long as its elements keep their order;
 * a changed emoji drawing means new numbers.
 */
import { emojiBody, emojiElements } from './emoji.ts';
import { linear, svg, uniqueId, type Drawing } from './paper.ts';

/**
 * Dr. Owl, the school's teacher, mascot and computer player. Drawn in units of the owl emoji (a box of 32 by 32), with
 * his doctor's cap above it and room for his wings at the sides.
 */
export interface OwlLook {
  eyes?: 'open' | 'closed' | 'happy' | 'sad' | 'wink' | 'stars' | 'think' | 'none';
  /**
   * Only 'open' adds anything; 'shut' and no value both leave the emoji's own beak as it is.
   */
  beak?: 'shut' | 'open';
  /** how far the wings are lifted, in degrees: 0 hangs, 90 points aside, 140 waves */
  left?: number;
  /**
   * Above 90 this also moves the held emoji up, see owlBody.
   */
  right?: number;
  /**
   * Left out means yes: only an explicit false takes the cap off, and without the head there is no
   * cap either.
   */
  cap?: boolean;
  /**
   * Has no effect unless the head is among the parts.
   */
  tears?: boolean;
  /**
   * Left out means all three. The order in the list doesn't matter, as owlBody paints feet, body
   * and head in its own order.
   */
  parts?: ('feet' | 'body' | 'head')[];
  /** what the right wing holds: an emoji */
  holds?: string;
  /**
   * Read by owl and owlHead only; owlBody gives bare markup and leaves the cut to its caller.
   */
  viewBox?: string;
}

const parts = emojiElements('owl');
/**
 * Both ends count: pick(14, 18) gives five elements.
 */
const pick = (from: number, to: number) => parts.slice(from, to + 1).join('');
/**
 * The list's last element goes into every result, whichever parts are shown.
 */
const defs = parts.at(-1) ?? '';

/**
 * x is the middle of the dark ring, and inward shifts the iris towards the beak: the left one
 * lands at 10.94, the right one at 21.56.
 */
const eyePlaces = [
  { x: 10.5, inward: 0.44 },
  { x: 22.02, inward: -0.46 },
];

/**
 * Gives both eyes for a mood. 'open' keeps the emoji's own elements and adds a glint to each eye;
 * the other moods leave elements 24 to 31 out and draw the eyes anew at the same places.
 */
function eyes(mood: NonNullable<OwlLook['eyes']>): string {
  if (mood === 'open')
    return (
      pick(24, 31) +
      eyePlaces.map(({ x, inward }) => `<circle cx="${x + inward + 0.75}" cy="8.900" r=".62" fill="#fff"/>`).join('')
    );
  return eyePlaces
    .map(({ x, inward }, index) => {
      const cx = x + inward;
      const ring = `<circle cx="${x}" cy="9.190" r="3.970" fill="#2E2A31"/>`;
      // A shut eye: a brown disc takes the place of the yellow iris, and the path is the line of
      // the lashes.
      const lid = (path: string) =>
        `${ring}<circle cx="${cx}" cy="9.700" r="3.280" fill="#a06a48"/><path d="${path}" fill="none" stroke="#3b1d14" stroke-width=".95" stroke-linecap="round"/>`;
      // y grows downwards, so the control point at 7.5 bends this line up, to 9.05 in its middle;
      // arcDown sags to 10.45.
      const arcUp = `M${cx - 1.9} 10.600Q${cx} 7.500 ${cx + 1.9} 10.600`;
      const arcDown = `M${cx - 1.9} 9.400Q${cx} 11.500 ${cx + 1.9} 9.400`;
      const open = (pupil: string) => `${ring}<circle cx="${cx}" cy="9.700" r="3.280" fill="#F8D41E"/>${pupil}`;
      // The glint moves along with the pupil, so a shifted look keeps its light at the upper
      // right.
      const ball = (dx: number, dy: number) =>
        `<circle cx="${cx + dx}" cy="${9.7 + dy}" r="2.020" fill="#3a2d3a"/><circle cx="${cx + dx + 0.7}" cy="${8.9 + dy}" r=".62" fill="#fff"/>`;
      switch (mood) {
        case 'closed':
          return lid(arcDown);
        case 'happy':
          return lid(arcUp);
        case 'wink':
          // Index 0 is the eye on the picture's left; it stays open while the other one winks.
          return index ? lid(arcUp) : open(ball(0, 0));
        case 'none':
          return ring;
        case 'think':
          // Both pupils get the same shift, not a mirrored one, so the two eyes look at one point,
          // up and to the right.
          return open(ball(0.7, -0.95));
        case 'stars':
          return open(
            `<path transform="translate(${cx} 9.700) scale(.27)" d="M0 -9L2.600 -3.300L8.800 -2.700L4.200 1.500L5.500 7.600L0 4.500L-5.500 7.600L-4.200 1.500L-8.800 -2.700L-2.600 -3.300Z" fill="#ff7a1a"/>`,
          );
        case 'sad': {
          // Mirrors the slant so that both lids droop outwards: on the left eye the lid's edge
          // falls from 6.9 at the beak to 9.7 at the outer side.
          const slant = index ? 1 : -1;
          // Ids hold for a whole page. With a shared one, the second eye or another owl would be
          // clipped by the first circle, which lies elsewhere.
          const id = uniqueId();
          // The lid's shape is a little wider and higher than the ring, and the clip trims it to
          // the ring's round edge.
          return `<clipPath id="${id}"><circle cx="${x}" cy="9.190" r="3.970"/></clipPath>${open(ball(0, 0.5))}<path clip-path="url(#${id})" d="M${x - 4} ${8.3 + slant * -1.4}Q${x} ${6.4} ${x + 4} ${8.3 + slant * 1.4}L${x + 4} 4.600H${x - 4}Z" fill="#7a4c38"/>`;
        }
      }
    })
    .join('');
}

const openBeak = `<path d="M14.300 13.100Q16.100 17 17.900 13.100Z" fill="#8f2436"/><path d="M15.100 14.100Q16.100 15.700 17.100 14.100Q16.100 13.700 15.100 14.100Z" fill="#ff8fa0"/>`;

/** One wing, lifted by so many degrees. */
export function wing(side: 'left' | 'right', lift: number): string {
  // A hanging wing needs no drawing: the body then stays as the emoji has it.
  if (!lift) return '';
  const feathers = linear([
    [0, '#9c6a4c'],
    [0.6, '#6d4032'],
    [1, '#4d2a2b'],
  ]);
  // SVG applies the rotation first and the mirror after it, so the same positive lift swings
  // either wing outwards. The mirror sends x to 32.2 - x, which puts the right shoulder at 25.2
  // opposite the left one at 7.
  const mirror = side === 'left' ? '' : 'translate(32.200 0) scale(-1 1)';
  return `<defs>${feathers.defs}</defs><g transform="${mirror} rotate(${lift} 7 16.500)">
    <path d="M8.600 14.600C4.600 15 3.600 20 4.300 24.200C4.500 25.500 5.600 25.600 6 24.600C6.200 26.300 7.500 26.400 7.900 25.100C8.300 26.400 9.700 26.100 9.800 24.700C10.800 21 11.800 15.400 8.600 14.600Z" fill="${feathers.fill}"/>
    <path d="M6 17.500Q5.200 20.500 5.600 23.200" stroke="#b98a6a" stroke-opacity=".7" stroke-width=".5" fill="none" stroke-linecap="round"/></g>`;
}

/** The whole owl or some of his parts; `viewBox` cuts out what a picture needs. */
export function owlBody(look: OwlLook = {}): string {
  const shown = look.parts ?? ['feet', 'body', 'head'];
  const has = (part: (typeof shown)[number]) => shown.includes(part);
  // The held emoji doesn't follow the wing's angle; it has two places, high for a lift above 90
  // and low up to and including 90. It is drawn with the body, so a head alone holds nothing.
  const held = look.holds
    ? `<svg x="24.500" y="${(look.right ?? 0) > 90 ? 3 : 15}" width="9" height="9" viewBox="0 0 32 32">${emojiBody(look.holds)}</svg>`
    : '';
  // Later pieces cover earlier ones: raised wings and the held emoji pass behind the head, and the
  // cap sits over it. The open beak has to come before elements 19 to 23, which are painted over
  // it.
  return [
    has('feet') ? pick(0, 4) : '',
    has('body') ? pick(5, 13) + wing('left', look.left ?? 0) + wing('right', look.right ?? 0) + held : '',
    has('head')
      ? pick(14, 18) + (look.beak === 'open' ? openBeak : '') + pick(19, 23) + eyes(look.eyes ?? 'open') + pick(32, 33)
      : '',
    has('head') && look.tears
      ? '<path d="M8 13.500Q5.900 17 8 18.200Q10.100 17 8 13.500ZM24.500 13.500Q22.400 17 24.500 18.200Q26.600 17 24.500 13.500Z" fill="#6fc3ff"/>'
      : '',
    has('head') && look.cap !== false
      ? `<svg x="7.500" y="-9.200" width="17" height="17" viewBox="0 0 32 32">${emojiBody('graduation-cap')}</svg>`
      : '',
    defs,
  ].join('');
}

/** Dr. Owl from cap to feet, as large as the picture allows. */
export const owl =
  (look: OwlLook = {}): Drawing =>
  () =>
    svg(
      look.viewBox ??
        ((look.left ?? 0) + (look.right ?? 0) + (look.holds ? 1 : 0) > 0
          ? '-3.500 -7.400 39.200 37.700'
          : '4 -7.400 24.200 37.700'),
      owlBody(look),
    );

/** His head alone, for avatars. */
export const owlHead = (look: OwlLook = {}): Drawing =>
  owl({ ...look, parts: ['head'], viewBox: look.viewBox ?? '4 -7.600 24.200 24.200' });
