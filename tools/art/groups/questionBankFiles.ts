import { panel, sign, tones, toolButton, type Drawings } from '../kit/index.ts';
import exercises from './exerciseImages.ts';

export default {
  next_btn: toolButton('下一题', () => sign('right', { colour: tones.green.edge }), { colour: 'green' }),
  up_btn: toolButton('上一题', () => sign('left', { colour: tones.green.edge }), { colour: 'green' }),
  operate_bg: panel({ rim: 16, round: 60 }),
  tm_bg: exercises.tm_bg,
} satisfies Drawings;
