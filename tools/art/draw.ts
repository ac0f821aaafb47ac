/**
 * Draws the app's pictures: `npm run draw` draws them all, `npm run draw -- roomImages accountImages.title` some groups
 * or keys. What has no drawing yet gets a plain picture that names its key.
 */
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { pathToFileURL } from 'node:url';
import { chromium } from 'playwright-core';
import sharp from 'sharp';
import { loadDrawings } from './drawings.ts';
import { lettersCss } from './kit/letters.ts';
import { readGroups, root, type Picture } from './list.ts';
import { plainPicture } from './plain.ts';

const wanted = process.argv.slice(2);
const isWanted = ({ group, key }: Picture) =>
  !wanted.length || wanted.includes(group) || wanted.includes(`${group}.${key}`);

interface Item {
  picture: Picture;
  html: string;
  /** number of the frame, for a picture that moves */
  frame: number;
}
interface Spot extends Item {
  x: number;
  y: number;
}

const pageWidth = 4096;
const pageHeight = 2048;
const gap = 8;
/** Drawn twice as large and averaged: the browser alone leaves ragged edges where a drawing has filters. */
const fine = 2;

/** Puts pictures side by side on as few pages as a simple shelf needs. */
function shelve(items: Item[]): Spot[][] {
  const pages: Spot[][] = [];
  let [x, y, shelf] = [0, pageHeight, 0];
  for (const item of [...items].sort((a, b) => b.picture.height - a.picture.height)) {
    const { width, height } = item.picture;
    if (x + width > pageWidth) [x, y, shelf] = [0, y + shelf + gap, 0];
    if (!pages.length || y + height > pageHeight) {
      pages.push([]);
      [x, y, shelf] = [0, 0, 0];
    }
    pages.at(-1)?.push({ ...item, x, y });
    x += width + gap;
    shelf = Math.max(shelf, height);
  }
  return pages;
}

const css = `${lettersCss}
*{margin:0;padding:0}body{background:transparent}
.box{position:absolute;display:block}.fill{left:0;top:0;width:100%;height:100%}
.middle{display:flex;align-items:center;justify-content:center;text-align:center}
.letters{font-family:"ZCOOL KuaiLe","Noto Sans CJK SC";line-height:1.1;white-space:nowrap;paint-order:stroke fill}
.composed{display:inline-block;width:1em;position:relative;white-space:nowrap}
.composed i{font-style:normal;display:inline-block;width:.49em;transform:scale(.54,.95);transform-origin:0 50%;-webkit-text-stroke:.07em}
svg{overflow:visible}`;

/** A picture out of the fine page, at its true size: every pixel is the mean of four. */
function cut(page: Buffer, { picture: { width, height }, x, y }: Spot): sharp.Sharp {
  const row = pageWidth * fine * 4;
  const out = new Uint8Array(width * height * 4);
  for (let line = 0, to = 0; line < height; line++) {
    let from = (y + line) * fine * row + x * fine * 4;
    for (let column = 0; column < width; column++, from += 8, to += 4) {
      const corners = [from, from + 4, from + row, from + row + 4];
      let [red, green, blue, alpha] = [0, 0, 0, 0];
      for (const at of corners) {
        const weight = page[at + 3]!;
        red += page[at]! * weight;
        green += page[at + 1]! * weight;
        blue += page[at + 2]! * weight;
        alpha += weight;
      }
      if (!alpha) continue;
      out[to] = Math.round(red / alpha);
      out[to + 1] = Math.round(green / alpha);
      out[to + 2] = Math.round(blue / alpha);
      out[to + 3] = Math.round(alpha / 4);
    }
  }
  return sharp(out, { raw: { width, height, channels: 4 } });
}

/** Small files: palette PNG, or WebP for the large pictures that the list names so. Unchanged pictures stay as they are. */
async function save(picture: Picture, image: sharp.Sharp): Promise<void> {
  const target = root + picture.file;
  const flat = /\.(jpg|webp)$/.test(picture.file)
    ? image.webp({ quality: 90, alphaQuality: 95, smartSubsample: true, effort: 5 })
    : image.png({ palette: true, quality: 100, effort: 7, dither: 0.8 });
  const bytes = await (
    picture.file.endsWith('.jpg') ? image.flatten({ background: '#fff7e1' }).jpeg({ quality: 84, mozjpeg: true }) : flat
  ).toBuffer();
  if (existsSync(target) && readFileSync(target).equals(bytes)) return;
  mkdirSync(dirname(target), { recursive: true });
  writeFileSync(target, bytes);
}

async function draw(): Promise<void> {
  const drawn: Item[] = [];
  const delays = new Map<Picture, number>();
  const frames = new Map<Picture, Buffer[]>();
  const plain: Picture[] = [];
  for (const group of readGroups()) {
    const pictures = group.pictures.filter((picture) => !picture.sameAs && isWanted(picture));
    if (!pictures.length) continue;
    const drawings = await loadDrawings(group.name);
    for (const picture of pictures) {
      const drawing = drawings[picture.key];
      const size = { width: picture.width, height: picture.height };
      if (typeof drawing === 'function') drawn.push({ picture, html: drawing(size), frame: 0 });
      else if (drawing) {
        delays.set(picture, drawing.delay);
        drawing.frames.forEach((draw, frame) => drawn.push({ picture, html: draw(size), frame }));
      } else plain.push(picture);
    }
  }
  await Promise.all(plain.map((picture) => save(picture, plainPicture(picture))));

  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--no-sandbox', '--allow-file-access-from-files'],
  });
  const page = await browser.newPage({
    viewport: { width: pageWidth, height: pageHeight },
    deviceScaleFactor: fine,
  });
  mkdirSync(`${root}tools/out`, { recursive: true });
  const file = `${root}tools/out/page-${process.pid}.html`;
  for (const spots of shelve(drawn)) {
    const boxes = spots.map(
      ({ picture, html, x, y }) =>
        `<div class="box" style="left:${x}px;top:${y}px;width:${picture.width}px;height:${picture.height}px;overflow:hidden">${html}</div>`,
    );
    writeFileSync(file, `<!doctype html><meta charset="utf-8"><style>${css}</style>${boxes.join('\n')}`);
    await page.goto(pathToFileURL(file).href);
    await page.evaluate(() => document.fonts.ready);
    const sheet = await sharp(await page.screenshot({ omitBackground: true }))
      .ensureAlpha()
      .raw()
      .toBuffer();
    await Promise.all(
      spots.map(async (spot) => {
        const { picture, frame } = spot;
        const image = cut(sheet, spot);
        if (!delays.has(picture)) return save(picture, image);
        const all = frames.get(picture) ?? [];
        frames.set(picture, all);
        all[frame] = await image.png().toBuffer();
      }),
    );
  }
  await browser.close();
  rmSync(file, { force: true });
  for (const [picture, all] of frames) {
    const film = await sharp(all, { join: { animated: true } })
      .webp({ quality: 78, delay: all.map(() => delays.get(picture) ?? 80), loop: 0 })
      .toBuffer();
    writeFileSync(root + picture.file, film);
  }
  console.log(`${new Set(drawn.map(({ picture }) => picture)).size} drawn, ${plain.length} plain`);
}

await draw();
await import('./descriptions.ts');
