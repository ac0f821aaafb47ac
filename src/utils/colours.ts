/** The colours that several rooms share, by what they are for. One that a single screen has stands in that screen. */
export const colours = {
  /** words to be read */
  ink: '#781600',
  /** titles, small notes, and what is drawn beside them */
  softInk: '#9b4d0b',
  /** words and lines on a picture or a deep colour */
  lightInk: '#fff7e1',
  /** panels and pages */
  paper: '#fff7e1',
  /** a room until its picture has come, under brown titles and under cream ones */
  meadow: '#bfe8a4',
  deepSky: '#2565b3',
  /** the band above a table or card, and the edges of panels */
  band: '#fed377',
  /** every second row of a table, and fields that lie flat on paper */
  shade: '#ffecc4',
  /** numbers that a child is proud of or has to pay */
  figure: '#f0701d',
  /** words that nobody should overlook: what takes something away */
  warning: '#c8200f',
  /** what is chosen, or today's */
  chosen: '#f7862a',
};
