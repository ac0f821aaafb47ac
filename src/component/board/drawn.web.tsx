/** One plain element each, without the system's part in it: there may be 200 stones on a board. */
import type { CSSProperties } from 'react';
import type { ImageURISource } from 'react-native';
import { pictureStyle } from '../Image/pictureStyle';
import { layerOf } from '../Image/standIns';
import { type CollageProps, DISC, type PatchProps, type PictureProps, type WordProps } from './drawn.types';

export function Picture({ img, tint, opacity, place, testID }: PictureProps) {
  const { uri } = img as ImageURISource;
  return <div style={{ ...place, ...pictureStyle(uri!, 'stretch', tint), opacity }} data-testid={testID} />;
}

/** Many still pictures in a single element, for lists that show some in each row. */
export function Collage({ pictures, width, height, color, round }: CollageProps) {
  const layers = pictures.map(({ img, place }) => {
    const corner = `${place.left}px ${height - place.bottom - place.height}px`;
    return `${layerOf((img as ImageURISource).uri!)} ${corner} / ${place.width}px ${place.height}px no-repeat`;
  });
  return <div style={{ width, height, borderRadius: round, background: [...layers.reverse(), color].join() }} />;
}

export function Word({ text, color, place, fontSize = place.height / 2, bold, disc }: WordProps) {
  const font = { color, fontSize, fontWeight: bold ? 'bold' : undefined, lineHeight: `${place.height}px` };
  const ground = disc && `radial-gradient(closest-side, ${disc} ${100 * DISC - 3}%, transparent ${100 * DISC}%)`;
  return <div style={{ ...word, ...place, ...font, backgroundImage: ground }}>{text}</div>;
}

export function Patch({ place, color, isRound, testID, children }: PatchProps) {
  const look = { backgroundColor: color, borderRadius: isRound ? place.height / 2 : undefined };
  return (
    <div style={{ ...apart, ...place, ...look }} data-testid={testID}>
      {children}
    </div>
  );
}

/** What changes inside is laid out alone, without the screen around it. */
const apart: CSSProperties = { contain: 'size layout' };
const word: CSSProperties = { ...apart, textAlign: 'center', whiteSpace: 'nowrap', fontFamily: 'sans-serif' };
