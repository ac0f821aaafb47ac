import { PixelRatio, StyleSheet, useWindowDimensions } from 'react-native';

const pixelRatio = PixelRatio.get();

const measures = new Set([
  ...['width', 'height', 'top', 'right', 'bottom', 'left', 'fontSize', 'lineHeight'],
  ...['marginTop', 'marginBottom', 'marginLeft', 'marginRight', 'marginVertical', 'marginHorizontal'],
  ...['paddingTop', 'paddingRight', 'paddingBottom', 'paddingLeft'],
]);

/** Half pixels to points; texts such as "50%" stay. */
export const dp2px = <Size extends number | string>(size: Size): Size =>
  typeof size === 'number' ? (((size * 2) / pixelRatio) as Size) : size;

/** A style sheet written in half pixels, for what is drawn outside the canvas. */
export const MyStyleSheet = {
  dp2px,
  create<Styles extends Record<string, object>>(styles: Styles): Styles {
    const inPoints = (style: object) =>
      Object.fromEntries(Object.entries(style).map(([key, size]) => [key, measures.has(key) ? dp2px(size) : size]));
    const sheet = Object.entries(styles).map(([name, style]) => [name, inPoints(style)]);
    return StyleSheet.create(Object.fromEntries(sheet)) as Styles;
  },
};

/** The window's shorter side. */
export function useMinBetWidthAndHeight(): number {
  const { width, height } = useWindowDimensions();
  return Math.min(width, height);
}
