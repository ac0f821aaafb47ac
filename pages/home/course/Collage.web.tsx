import type { CSSProperties } from 'react';
import type { ImageURISource } from 'react-native';
import { layerOf } from '@/component/Image/standIns';
import type { CollageProps } from './Collage';

/** One element, as the path has hundreds of these. */
export function Collage({ pictures, style }: CollageProps) {
  const front = [...pictures].reverse();
  const look: CSSProperties = {
    backgroundImage: front.map(({ source }) => layerOf((source as ImageURISource).uri!)).join(),
    backgroundPosition: front.map(({ left, top }) => `${left}px ${top}px`).join(),
    backgroundSize: front.map(({ width, height }) => `${width}px ${height}px`).join(),
    backgroundRepeat: 'no-repeat',
  };
  return <div style={{ ...(style as CSSProperties), ...look }} />;
}
