import { panel, svg, tones, words, put, type Colour, type Drawing, type Drawings } from '../kit/index.ts';

/** A pennant that hangs from a player's card; it keeps to the right, clear of the name. */
const flag =
  (word: string, colour: Colour): Drawing =>
  ({ width, height }) =>
    svg(
      '0 0 152 143',
      `<path d="M48 0H150V143L99 119L48 143Z" fill="${tones[colour].edge}"/><path d="M48 0H150V135L99 111L48 135Z" fill="${tones[colour].bottom}"/><path d="M57 0V120M141 0V120" stroke="#fff7e1" stroke-opacity=".8" stroke-width="4"/>`,
    ) +
    put(
      { x: 46, y: 0, width: width - 46, height: height * 0.76 },
      words(word, { size: height * 0.46, shadow: tones[colour].deep }),
    );

export default {
  failBg: panel({ frame: 'grey', rim: 10, round: 60, paper: 'linear-gradient(#f6f4ef,#dfdcd5)' }),
  failFlag: flag('负', 'blue'),
  failMB: panel({ frame: 'grey', rim: 8, round: 52, paper: 'linear-gradient(#ffffff,#ece9e2)' }),
  peaceFlag: flag('和', 'green'),
  winBg: panel({ frame: 'yellow', rim: 10, round: 60, paper: 'linear-gradient(#fffbd9,#ffe08a)' }),
  winFlag: flag('胜', 'red'),
  winMB: panel({ frame: 'yellow', rim: 8, round: 52, paper: 'linear-gradient(#fffef0,#fff0b8)' }),
} satisfies Drawings;
