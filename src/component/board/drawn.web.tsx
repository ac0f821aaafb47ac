/**
 * One plain element each. React Native's Image makes three in the browser, on a layer of their own, and draws itself
 * three times until its picture is there: with 200 stones on a board, a move would take several frames.
 */
import { Asset } from 'expo-asset';
import type { CSSProperties } from 'react';
import type { PatchProps, PictureProps, WordProps } from './drawn.types';

const backgrounds = new Map<number, string>();

function backgroundOf(img: number): string {
  const known = backgrounds.get(img);
  if (known) return known;
  const background = `url("${Asset.fromModule(img).uri}") center / 100% 100% no-repeat`;
  backgrounds.set(img, background);
  return background;
}

export function Picture({ img, tint, opacity, place, testID }: PictureProps) {
  const background = backgroundOf(img);
  const look = tint ? { backgroundColor: tint, mask: background } : { background };
  return <div style={{ ...place, ...look, opacity }} data-testid={testID} />;
}

export function Word({ text, color, place, fontSize = place.height / 2, bold }: WordProps) {
  const font = { color, fontSize, fontWeight: bold ? 'bold' : undefined, lineHeight: `${place.height}px` };
  return <div style={{ ...word, ...place, ...font }}>{text}</div>;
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
