import { cat, type Drawings } from '../kit/index.ts';

const unit = 5.1;

/** Placed so that the decorations, drawn at half their size, lie on head, neck and feet. */
export default {
  x_cat_bg: cat({ mood: 'happy', viewBox: `${16 - 95 / unit} .6 ${206 / unit} ${228 / unit}` }),
} satisfies Drawings;
