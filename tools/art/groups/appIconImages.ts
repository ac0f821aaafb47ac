import { fit, flat, inset, layers, owl, owlHead, put, stone, type Drawing, type Drawings } from '../kit/index.ts';

const ground: Drawing = flat('background:radial-gradient(circle at 50% 38%,#fffdf6,#ffe6b0)');

/** Dr. Owl behind a black and a white stone; `margin` keeps clear of the round cuts that devices make. */
const emblem =
  (margin: number): Drawing =>
  (size) => {
    const place = fit(size, 1, margin);
    const side = place.width;
    return (
      inset({ x: place.x + side * 0.1, y: place.y - side * 0.06, width: side * 0.8, height: side * 0.8 }, owlHead()) +
      inset({ x: place.x + side * 0.23, y: place.y + side * 0.76, width: side * 0.26, height: side * 0.26 }, stone(1)) +
      inset({ x: place.x + side * 0.51, y: place.y + side * 0.76, width: side * 0.26, height: side * 0.26 }, stone(-1))
    );
  };

export default {
  icon: layers(ground, emblem(0.1)),
  adaptiveIcon: emblem(0.23),
  splash: owl({ right: 140, eyes: 'happy', beak: 'open' }),
  favicon: layers(
    (size) =>
      put({ x: 0, y: 0, ...size, style: `overflow:hidden;border-radius:${size.width * 0.22}px;background:#ffe6b0` }),
    (size) => inset(fit(size, 1, 0.04), owlHead()),
  ),
} satisfies Drawings;
