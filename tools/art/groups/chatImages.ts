import { divider, marker, tones, words, type Drawing, type Drawings } from '../kit/index.ts';

const label =
  (text: string, chosen: boolean): Drawing =>
  ({ height }) =>
    words(
      text,
      chosen ? { size: height * 0.5, shadow: tones.orange.deep } : { size: height * 0.46, colour: '#9b4d0b' },
    );

export default {
  iconS: label('表情', true),
  iconUS: label('表情', false),
  txtS: label('短语', true),
  txtUS: label('短语', false),
  slider: marker(),
  separator: divider,
} satisfies Drawings;
