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
import { films } from './films/index.ts';
import { background, css, foreground, height, width } from './picture.ts';
import type { Film } from './script.ts';
import { soundOf } from './sound.ts';
import { LONGEST, SHORTEST, timelineOf, type Timeline } from './timeline.ts';

const out = fileURLToPath(new URL('../out/', import.meta.url));
const target = fileURLToPath(new URL('../../server/videos/films/', import.meta.url));
const FRAMES_PER_SECOND = 25;

const wanted = process.argv.slice(2).filter((word) => !word.startsWith('--'));
const onlyLook = process.argv.includes('--look');

const words = (options: string) => options.split(' ');

/** Draws the frames of one film; equal frames are drawn once. */
function camera(page: Page, name: string, film: Film, { lines, frameAt }: Timeline) {
  const file = `${out}film-${name}.html`;
  const drawn = new Map<string, Buffer>();
  let scene = -1;
  return async (time: number) => {
    const frame = frameAt(time);
    const key = JSON.stringify(frame);
    const known = drawn.get(key);
    if (known) return known;
    const size = lines[frame.scene]!;
    if (frame.scene !== scene) {
      scene = frame.scene;
      writeFileSync(
        file,
        `<!doctype html><meta charset="utf-8"><style>${css}</style><body>${background(film, size)}<div id="play"></div>`,
      );
      await page.goto(pathToFileURL(file).href);
    }
    await page.evaluate(
      async (html) => {
        document.getElementById('play')!.innerHTML = html;
        await document.fonts.ready;
      },
      foreground(frame, size, film.corner),
    );
    const picture = await page.screenshot({ type: 'jpeg', quality: 95 });
    drawn.set(key, picture);
    return picture;
  };
}

async function record(page: Page, name: string, film: Film): Promise<void> {
  const timeline = timelineOf(film);
  const shoot = camera(page, name, film, timeline);
  const sound = `${out}film-${name}.f32`;
  writeFileSync(sound, new Uint8Array(soundOf(timeline).buffer));
  const options = [
    ...words(`-y -loglevel error -f image2pipe -c:v mjpeg -framerate ${FRAMES_PER_SECOND} -i -`),
    ...words(`-f f32le -ar ${rate} -ac 1 -i`),
    sound,
    ...words('-vf scale=out_range=tv:out_color_matrix=bt709,format=yuv420p'),
    ...words('-colorspace bt709 -color_primaries bt709 -color_trc bt709'),
    // Few reference frames: the decoders of cheap phones take no more. One whole picture every 20 seconds saves a quarter.
    ...words('-c:v libx264 -profile:v main -level 3.2 -preset slow -tune animation -refs 4 -crf 28 -g 500'),
    ...words('-c:a aac -b:a 16k -ar 24000 -movflags +faststart -fflags +bitexact -map_metadata -1'),
    `${target}${name}.mp4`,
  ];
  const ffmpeg = spawn('ffmpeg', options, { stdio: ['pipe', 'inherit', 'inherit'] });
  for (let i = 0; i < timeline.seconds * FRAMES_PER_SECOND; i++) {
    if (!ffmpeg.stdin.write(await shoot(i / FRAMES_PER_SECOND))) await once(ffmpeg.stdin, 'drain');
  }
  ffmpeg.stdin.end();
  const [code] = await once(ffmpeg, 'close');
  rmSync(sound);
  if (code) throw new Error(`ffmpeg gave up on ${name}`);
}

/** The last moment of each step side by side, to look a film over. */
async function look(page: Page, name: string, film: Film): Promise<void> {
  const timeline = timelineOf(film);
  const shoot = camera(page, name, film, timeline);
  const moments: number[] = [];
  for (let time = 0.1; time < timeline.seconds; time += 0.1) {
    if (timeline.frameAt(time).words !== timeline.frameAt(time - 0.1).words && time > 1) moments.push(time - 0.15);
  }
  moments.push(timeline.seconds - 0.1);
  const pictures = [];
  for (const time of moments)
    pictures.push(
      await sharp(await shoot(time))
        .resize(640)
        .toBuffer(),
    );
  const columns = 3;
  await sharp({
    create: {
      width: 640 * columns,
      height: 360 * Math.ceil(pictures.length / columns),
      channels: 3,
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
      if (seconds < SHORTEST || seconds > LONGEST) throw new Error(`lasts ${seconds.toFixed(1)} seconds`);
    } catch (error) {
      throw new Error(`"${name}": ${(error as Error).message}`, { cause: error });
    }
  }
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--no-sandbox', '--allow-file-access-from-files'],
  });
  const work = async () => {
    const page = await browser.newPage({ viewport: { width, height } });
    for (let next = list.shift(); next; next = list.shift()) {
      await (onlyLook ? look : record)(page, ...next);
      rmSync(`${out}film-${next[0]}.html`);
      console.log(next[0]);
    }
  };
  await Promise.all(Array.from({ length: Math.max(1, cpus().length / 2) }, work));
  await browser.close();
}

await make();
