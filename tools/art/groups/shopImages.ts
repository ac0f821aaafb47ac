import { owl, signButton, type Drawings } from '../kit/index.ts';

export default {
  cv: owl({ right: 140, eyes: 'happy', beak: 'open' }),
  close: signButton('cross', { colour: 'red' }),
} satisfies Drawings;
