/**
 * Makes the lessons' films: `npm --prefix tools/films run make` makes them all, with names behind `--` only those, and
 * with "--look" a sheet of each film's scenes in tools/out instead. Needs Chromium and ffmpeg.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { cpus } from 'node:os';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { chromium, type Page } from 'playwright-core';
import sharp from 'sharp';
import { rate } from '../sound/synth.ts';
import { camera } from './camera.ts';
import { games } from './films/games/index.ts';
import { films } from './films/index.ts';
import { checkGame } from './game.ts';
import { css, height, width } from './picture.ts';
import type { Film } from './script.ts';
import { soundOf } from './sound.ts';
import { FILM, GAME, timelineOf } from './timeline.ts';

const out = fileURLToPath(new URL('../out/', import.meta.url));
const target = fileURLToPath(new URL('../../server/videos/films/', import.meta.url));
const FRAMES_PER_SECOND = 25;
const raw = { width, height, channels: 4 } as const;

const wanted = process.argv.slice(2).filter((word) => !word.startsWith('--'));
const onlyLook = process.argv.includes('--look');

const words = (options: string) => options.split(' ');

async function record(page: Page, name: string, film: Film): Promise<void> {
  const timeline = timelineOf(film);
  const shoot = camera(page, film, timeline);
  const folder = `${out}film-${name}/`;
  mkdirSync(folder, { recursive: true });
  writeFileSync(`${folder}sound`, new Uint8Array(soundOf(timeline).buffer));

  const frames = Math.ceil(timeline.seconds * FRAMES_PER_SECOND);
  const changes: number[] = [];
  for (let i = 0; i < frames; i++) {
    const { picture, isNew } = await shoot(i / FRAMES_PER_SECOND);
    if (!isNew) continue;
    changes.push(i);
    await sharp(picture, { raw }).jpeg({ quality: 95 }).toFile(`${folder}${i}.jpg`);
  }
  const shown = changes.map((from, i) => {
    const until = changes[i + 1] ?? frames - 1;
    return `file ${from}.jpg\nduration ${(until - from) / FRAMES_PER_SECOND}`;
  });
  // The last picture comes once more: its time only counts when something follows.
  writeFileSync(`${folder}pictures`, ['ffconcat version 1.0', ...shown, `file ${changes.at(-1)}.jpg`].join('\n'));

  const options = [
    ...words('-y -loglevel error -f concat -i'),
    `${folder}pictures`,
    ...words(`-f f32le -ar ${rate} -ac 1 -i`),
    `${folder}sound`,
    // Only what changes is stored. So one whole picture is enough: the way from there to any moment is short.
    ...words(`-vsync vfr -t ${frames / FRAMES_PER_SECOND} -g 1000`),
    ...words('-vf scale=out_range=tv:out_color_matrix=bt709,format=yuv420p'),
    ...words('-colorspace bt709 -color_primaries bt709 -color_trc bt709'),
    // Few reference frames: the decoders of cheap phones take no more.
    ...words('-c:v libx264 -profile:v main -level 3.2 -preset slow -tune animation -refs 4 -crf'),
    // Hundreds of stones fall in a game on a large board; a little less sharp, its film still loads quickly.
    name in games && film.lines === 19 ? '35' : '29',
    ...words('-c:a aac -b:a 16k -ar 24000 -movflags +faststart -fflags +bitexact -map_metadata -1'),
    `${target}${name}.mp4`,
  ];
  const [code] = await once(spawn('ffmpeg', options, { stdio: ['ignore', 'inherit', 'inherit'] }), 'close');
  rmSync(folder, { recursive: true });
  if (code) throw new Error(`ffmpeg gave up on ${name}`);
}

/** Side by side the last moment of each step, and of marks that the game leaves behind: to look a film over. */
async function look(page: Page, name: string, film: Film): Promise<void> {
  const timeline = timelineOf(film);
  const shoot = camera(page, film, timeline);
  const moments: number[] = [];
  let before = timeline.frameAt(1);
  for (let time = 1; time < timeline.seconds; time += 0.1) {
    const frame = timeline.frameAt(time);
    if (frame.words !== before.words || frame.marks.length < before.marks.length) moments.push(time - 0.15);
    before = frame;
  }
  moments.push(timeline.seconds - 0.1);
  const pictures = [];
  for (const time of moments)
    pictures.push(
      await sharp((await shoot(time)).picture, { raw })
        .resize(640)
        .jpeg()
        .toBuffer(),
    );
  const columns = 3;
  await sharp({
    create: {
      width: 640 * columns,
      height: 360 * Math.ceil(pictures.length / columns),
      channels: 4,
      background: '#fff',
    },
  })
    .composite(pictures.map((input, i) => ({ input, left: (i % columns) * 640, top: Math.floor(i / columns) * 360 })))
    .jpeg({ quality: 85 })
    .toFile(`${out}film-${name}.jpg`);
}

async function make(): Promise<void> {
  mkdirSync(out, { recursive: true });
  mkdirSync(target, { recursive: true });
  const list = Object.entries(films).filter(([name]) => !wanted.length || wanted.includes(name));
  for (const [name, film] of list) {
    try {
      const { seconds } = timelineOf(film);
      const { shortest, longest } = name in games ? GAME : FILM;
      if (name in games) checkGame(name, film);
      if (seconds < shortest || seconds > longest) throw new Error(`lasts ${seconds.toFixed(1)} seconds`);
    } catch (error) {
      throw new Error(`"${name}": ${(error as Error).message}`, { cause: error });
    }
  }
  const sheet = `${out}film${process.pid}.html`;
  writeFileSync(sheet, `<!doctype html><meta charset="utf-8"><style>${css}</style>`);
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--no-sandbox', '--allow-file-access-from-files'],
  });
  const work = async () => {
    const page = await browser.newPage({ viewport: { width, height } });
    await page.goto(pathToFileURL(sheet).href);
    for (let next = list.shift(); next; next = list.shift()) {
      await (onlyLook ? look : record)(page, ...next);
      console.log(next[0]);
    }
  };
  await Promise.all(Array.from({ length: Math.max(1, cpus().length / 2) }, work));
  await browser.close();
  rmSync(sheet, { force: true });
}

await make();
