import { inset, owl, put, words, type Drawings } from '../kit/index.ts';

export default {
  none: (size) =>
    put({
      x: 0,
      y: 0,
      ...size,
      style: 'box-sizing:border-box;border-radius:56px;background:#fff;border:8px dashed #f3c078',
    }) +
    inset({ x: 170, y: 70, width: 350, height: 400 }, owl({ eyes: 'think' })) +
    put({ x: 0, y: 490, width: size.width, height: 130 }, words('还没有设置二维码', { size: 66, colour: '#9b4d0b' })),
} satisfies Drawings;
