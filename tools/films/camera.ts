import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { inset } from '../art/kit/index.ts';
import { height, spritesOf, width, type Sprite } from './picture.ts';
import type { Film } from './script.ts';
import type { Timeline } from './timeline.ts';

/** What has been drawn for any film. */
const drawn = new Map<string, Promise<Buffer>>();

/** Chromium draws each sprite once. Its pixels have four bytes each, row by row. */
function pixelsOf(page: Page, { name, place, draw, once }: Sprite): Promise<Buffer> {
  const size = { width: Math.round(place.width), height: Math.round(place.height) };
  const shoot = async () => {
    await page.evaluate(
      async (html) => {
        document.body.innerHTML = html;
        await document.fonts.ready;
      },
      inset({ x: 0, y: 0, ...size }, draw),
    );
    const picture = await page.screenshot({ clip: { x: 0, y: 0, ...size }, omitBackground: true });
    return sharp(picture).ensureAlpha().raw().toBuffer();
  };
  if (once) return shoot();
  const key = `${name} ${size.width} ${size.height}`;
  const pixels = drawn.get(key) ?? shoot();
  drawn.set(key, pixels);
  return pixels;
}

function paint(picture: Uint8Array, pixels: Uint8Array, { place, shown }: Sprite): void {
  const [left, top, wide] = [place.x, place.y, place.width].map(Math.round) as [number, number, number];
  const rows = pixels.length / 4 / wide;
  for (let row = 0; row < rows; row++) {
    let from = row * wide * 4;
    let to = ((top + row) * width + left) * 4;
    for (const end = from + wide * 4; from < end; from += 4, to += 4) {
      const alpha = pixels[from + 3]!;
      if (!alpha) continue;
      const share = (alpha / 255) * shown;
      picture[to]! += (pixels[from]! - picture[to]!) * share;
      picture[to + 1]! += (pixels[from + 1]! - picture[to + 1]!) * share;
      picture[to + 2]! += (pixels[from + 2]! - picture[to + 2]!) * share;
    }
  }
}

/** Takes the pictures of one film, each on the same sheet as the one before. */
export function camera(page: Page, film: Film, { lines, frameAt }: Timeline) {
  const picture = new Uint8Array(width * height * 4);
  let shown = '';
  return async (time: number): Promise<{ picture: Uint8Array; isNew: boolean }> => {
    const frame = frameAt(time);
    const now = JSON.stringify(frame);
    if (now === shown) return { picture, isNew: false };
    shown = now;
    const [ground, ...sprites] = spritesOf(frame, film, lines[frame.scene]!);
    picture.set(await pixelsOf(page, ground!));
    for (const sprite of sprites) paint(picture, await pixelsOf(page, sprite), sprite);
    return { picture, isNew: true };
  };
}
