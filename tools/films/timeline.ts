import type { OwlLook } from '../art/kit/index.ts';
import { owlAt, READING, since, type Act } from './acting.ts';
import { namesIn, playScene, spoken, type Action, type Colour, type Film, type Point } from './script.ts';

/** What is to be seen at a moment. Two frames that are equal as JSON are one picture. */
export interface Frame {
  scene: number;
  words: string;
  /** up to which letter a pen has marked what he names */
  pen: number;
  owl: OwlLook;
  /** how large the question mark is, while he waits for an answer */
  question?: number;
  stones: { at: Point; colour: Colour; size: number; shown: number }[];
  /** those that were taken, in films in which that happens, and how far each has come on its way into the lid */
  taken?: { at: Point; colour: Colour; flown: number }[];
  marks: { kind: string; at: Point; shown: number }[];
  /** the stone played last */
  last?: Point;
  /** who passes just now */
  pass?: Colour;
}

export interface Sound {
  at: number;
  kind: 'stone' | 'taken' | 'end';
}

export interface Timeline {
  seconds: number;
  lines: number[];
  sounds: Sound[];
  frameAt(time: number): Frame;
}

interface Cue {
  at: number;
  action: Action;
}

interface Step {
  scene: number;
  words: string;
  from: number;
  until: number;
  cues: Cue[];
}

/** How many seconds a film may last, and a whole game. */
export const FILM = { shortest: 9, longest: 58 };
export const GAME = { shortest: 90, longest: 240 };

/** Seconds: before the first words, between two moves, after the last word of a step, until the end. */
const OPENING = 0.8;
const PACE = 0.95;
const PACES = { fight: 0.75, endgame: 0.2 };
/** For steps that name no pace: the more moves they have, the quicker these fall. */
const paceOf = (moves: number) => (moves > 12 ? 0.36 : moves > 6 ? 0.5 : PACE);
const PASSING = 1.4;
/** Then the game goes on. */
const CHEERING = 4;
/** between two chains that are taken off */
const CLEARING = 0.4;
const REST = 0.9;
const CLOSING = 1.6;
/** How long a child may guess, and how often the question mark grows meanwhile. */
const GUESSING = 3;
const PULSE = 1;
/** Marks begin while it still reads, and stay so long at least. */
const MARKS_AFTER = 0.6;
const MARKS_STAY = 2.4;
const FADE = 0.24;
/** Liberties come one by one, so that a child can count along, and then stay. */
const COUNTING = 0.45;
const COUNTED = 1.2;
/** A stone lands. What it takes lifts off a moment later, one after the other, and flies into the lid. */
const LANDING = 0.16;
const PAUSE = 0.2;
const APART = 0.09;
const FLIGHT = 0.85;

/** The stones that leave the board, and when each lifts off; the way of the first is the shortest. */
function liftsOf({ at: moment, action }: Cue): { at: Point; colour: Colour; moment: number }[] {
  if (action.kind !== 'stone' && action.kind !== 'removal') return [];
  const { kind, taken } = action;
  const [colour, first, apart] =
    kind === 'stone'
      ? [-action.colour as Colour, moment + LANDING + PAUSE, APART]
      : [action.colour, moment, CLEARING / taken.length];
  return taken
    .toSorted((a, b) => Math.hypot(...a) - Math.hypot(...b))
    .map((at, i) => ({ at, colour, moment: first + i * apart }));
}

/** What Dr. Owl does about the things that happen on the board. */
function actsOf({ words, from, until, cues }: Step, ours: Colour): Act[] {
  const isThoughtful = /[…？]$/.test(words);
  const shown = cues.find(({ action }) => action.kind === 'stone' || action.kind === 'mark');
  const text = spoken(words);
  return [
    { kind: 'speak', from, until: from + text.length / READING, words: text },
    ...(isThoughtful ? [{ kind: 'think', from, until } as const] : []),
    ...(shown ? [{ kind: 'point', from: shown.at, until: until - REST } as const] : []),
    ...cues.flatMap(({ at, action }): Act[] => {
      if (action.kind === 'question') return [{ kind: 'think', from: at, until: at + GUESSING }];
      if (action.kind === 'sorry') return [{ kind: 'sorry', from: at, until }];
      const isCapture = action.kind === 'stone' && action.colour === ours && action.taken.length;
      return isCapture && !isThoughtful
        ? [{ kind: 'cheer', from: at + LANDING, until: Math.min(until, at + CHEERING) }]
        : [];
    }),
  ];
}

function pulseAt(time: number, cues: Cue[]): number | undefined {
  const cue = cues.find(({ at, action }) => action.kind === 'question' && at <= time && time < at + GUESSING);
  return cue && Math.round(100 - 12 * Math.cos(((time - cue.at) / PULSE) * 2 * Math.PI)) / 100;
}

/** How fast a child counts so many liberties while they are to be seen. Those that were there before are not counted again. */
function countingPace({ from, until, cues }: Step, moment: number, count: number): number {
  if (moment < from) return 0;
  const next = cues.find(({ at, action }) => at > moment && action.kind === 'stone');
  return Math.min(COUNTING, ((next?.at ?? until) - moment - COUNTED) / count);
}

/** The pen goes along while he says a name, and rests at its end. */
function penAt(said: number, words: string): number {
  const [, until] = namesIn(words).findLast(([from]) => from < said) ?? [0, 0];
  return Math.round(Math.min(said, until) * 100) / 100;
}

export function timelineOf(film: Film): Timeline {
  const scenes = film.scenes.map((scene) => playScene(scene, film));
  const steps: Step[] = [];
  let now = OPENING;
  scenes.forEach(({ steps: played }, scene) => {
    for (const { words, actions, pace } of played) {
      const lasts: Record<Action['kind'], number> = {
        stone: pace ? PACES[pace] : paceOf(actions.filter(({ kind }) => kind === 'stone').length),
        pass: PASSING,
        removal: CLEARING,
        question: GUESSING,
        sorry: PACE,
        mark: 0,
      };
      const cues: Cue[] = [];
      // A mark that the next sentence needs too stays where it is.
      const before = steps.filter((step) => step.scene === scene).at(-1)?.cues ?? [];
      const isShownBefore = (action: Action) =>
        action.kind === 'mark' && before.some((cue) => JSON.stringify(cue.action) === JSON.stringify(action));
      const isRead = now + spoken(words).length / READING;
      let at = now + MARKS_AFTER;
      let end = isRead + 0.5;
      let isSeen = 0;
      for (const action of actions) {
        // Marks may come while the child still reads.
        if (action.kind === 'mark') isSeen = at + MARKS_STAY;
        else at = Math.max(at, isRead, action.kind === 'stone' ? isSeen : 0);
        cues.push({ at: isShownBefore(action) ? now - FADE : at, action });
        at += lasts[action.kind];
        end = Math.max(end, at, isSeen);
      }
      steps.push({ scene, words, from: now, until: end + REST, cues });
      now = end + REST;
    }
  });
  const end = now;
  const acts = steps.flatMap((step) => actsOf(step, film.asWhite ? -1 : 1));
  const isSorry = acts.some(({ kind, until }) => kind === 'sorry' && until === end);
  acts.push({ kind: isSorry ? 'sorry' : 'cheer', from: end, until: Infinity });
  const sounds = steps.flatMap(({ cues }) =>
    cues.flatMap((cue): Sound[] => [
      ...(cue.action.kind === 'stone' ? [{ at: cue.at + LANDING, kind: 'stone' } as const] : []),
      ...liftsOf(cue).map(({ moment }) => ({ at: moment + FLIGHT, kind: 'taken' }) as const),
    ]),
  );
  const takes = sounds.some(({ kind }) => kind === 'taken');

  const frameAt = (time: number): Frame => {
    const now = steps.findLast(({ from }) => from <= time) ?? steps[0]!;
    const stones = new Map<string, Frame['stones'][number]>();
    for (const { at, colour } of scenes[now.scene]!.stones) stones.set(String(at), { at, colour, size: 1, shown: 1 });
    let last: Point | undefined;
    const taken: Frame['taken'] = [];
    const take = (cue: Cue) => {
      for (const { at, colour, moment } of liftsOf(cue)) {
        stones.delete(String(at));
        if (String(at) === String(last)) last = undefined;
        taken.push({ at, colour, flown: since(time, moment, FLIGHT) });
      }
    };
    let pass: Colour | undefined;
    let marks: Frame['marks'] = [];
    let fallen = 0;
    for (const step of steps.filter(({ scene, from }) => scene === now.scene && from <= time)) {
      marks = [];
      for (const cue of step.cues) {
        const { at: moment, action } = cue;
        if (moment > time) continue;
        if (action.kind === 'mark') {
          const { mark, points } = action;
          const before = marks.filter(({ kind }) => kind === mark).length;
          const apart = mark === 'liberty' ? countingPace(step, moment, before + points.length) : 0;
          const shown = (i: number) => since(time, moment + (before + i) * apart, FADE);
          marks.push(...points.map((at, i) => ({ kind: mark, at, shown: shown(i) })));
          fallen = 0;
        }
        if (action.kind === 'removal') take(cue);
        if (action.kind === 'pass' && time < moment + PASSING) pass = action.colour;
        if (action.kind !== 'stone') continue;
        // The game goes on, and leaves behind what was pointed out: first the point that is played, and stones taken.
        const gone = new Set([action.at, ...action.taken].map(String));
        marks = ++fallen > 1 ? [] : marks.filter(({ at }) => !gone.has(String(at)));
        const landed = since(time, moment, LANDING);
        stones.set(String(action.at), {
          at: action.at,
          colour: action.colour,
          size: 1.3 - 0.3 * landed,
          shown: Math.min(1, 0.3 + landed),
        });
        last = action.at;
        take(cue);
      }
    }
    return {
      scene: now.scene,
      words: time < now.from ? '' : now.words,
      pen: penAt((time - now.from) * READING, now.words),
      owl: owlAt(time, acts),
      question: pulseAt(time, now.cues),
      stones: [...stones.values()],
      taken: takes ? taken : undefined,
      marks,
      last,
      pass,
    };
  };
  return {
    seconds: end + CLOSING,
    lines: scenes.map(({ lines }) => lines),
    sounds: [...sounds, { at: end, kind: 'end' }],
    frameAt,
  };
}
