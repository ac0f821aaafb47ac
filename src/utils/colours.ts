/** The colours that several rooms share, by what they are for. One that a single screen has stands in that screen. */
export const colours = {
  /** words to be read */
  ink: '#781600',
  /** titles, small notes, and what is drawn beside them */
  softInk: '#9b4d0b',
  /** words and lines on a picture or a deep colour */
  lightInk: '#fff7e1',
  /** letters and digits at the edge of a board */
  onWood: '#5d2f0c',
  /** panels and pages */
  paper: '#fff7e1',
  /** a room until its picture has come, under brown titles and under cream ones */
  meadow: '#bfe8a4',
  deepSky: '#2565b3',
  /** the same where memory is short */
  plainRoom: '#e5963a',
  /** the band above a table or card, and the edges of panels */
  band: '#fed377',
  /** thin lines: around a field or card, and between rows */
  line: '#f3c77a',
  /** the wooden rim of panels that stand in a room */
  rim: '#e0953a',
  /** a lighter ground on a panel */
  sheet: '#fffdf6',
  /** every second row of a table, and fields that lie flat on paper */
  shade: '#ffecc4',
  /** what stands out in a line: a number that a child is proud of or has to pay, a name, a link */
  accent: '#d04a02',
  /** what is right, done or there */
  right: '#1f7a1f',
  /** what is wrong or gets lost, and words that nobody should overlook */
  warning: '#c8200f',
  /** what a field shows until something is written */
  hint: '#80694d',
  /** the way of a slider, a ring or a row of tabs */
  track: '#f3e1b8',
  /** how far a slider or a ring has come */
  passed: '#ffa42e',
  /** what is chosen, or today's */
  chosen: '#f7862a',
  /** lies on the meadow under cards and notes */
  haze: '#ffffff8c',
};
