import type { OwlLook } from '../art/kit/index.ts';
import { owlAt, READING, since, type Act } from './acting.ts';
import { playScene, spoken, type Action, type Colour, type Film, type Point } from './script.ts';

/** What is to be seen at a moment. Two frames that are equal as JSON are one picture. */
export interface Frame {
  scene: number;
  words: string;
  owl: OwlLook;
  /** how large the question mark is, while he waits for an answer */
  question?: number;
  stones: { at: Point; colour: Colour; size: number; shown: number }[];
  marks: { kind: string; points: Point[]; shown: number }[];
  /** the stone played last */
  last?: Point;
  /** who passes just now */
  pass?: Colour;
}

export interface Sound {
  at: number;
  kind: 'stone' | 'taken' | 'end';
  count: number;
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
const LANDING = 0.16;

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
    cues.flatMap(({ at, action }): Sound[] => {
      if (action.kind === 'removal') return [{ at, kind: 'taken', count: action.taken.length }];
      if (action.kind !== 'stone') return [];
      const stone: Sound = { at: at + LANDING, kind: 'stone', count: 1 };
      return action.taken.length
        ? [stone, { at: at + LANDING + 0.25, kind: 'taken', count: action.taken.length }]
        : [stone];
    }),
  );

  const frameAt = (time: number): Frame => {
    const step = steps.findLast(({ from }) => from <= time) ?? steps[0]!;
    const stones = new Map<string, Frame['stones'][number]>();
    for (const { at, colour } of scenes[step.scene]!.stones) stones.set(String(at), { at, colour, size: 1, shown: 1 });
    let last: Point | undefined;
    const take = (points: Point[], moment: number) => {
      const gone = since(time, moment, FADE);
      for (const point of points) {
        const stone = stones.get(String(point))!;
        if (gone === 1) stones.delete(String(point));
        else stones.set(String(point), { ...stone, size: 1 + gone * 0.15, shown: 1 - gone });
        if (String(point) === String(last)) last = undefined;
      }
    };
    let pass: Colour | undefined;
    let marks: Frame['marks'] = [];
    let fallen = 0;
    for (const { scene, from, cues } of steps) {
      if (scene !== step.scene || from > time) continue;
      marks = [];
      for (const { at: moment, action } of cues) {
        if (moment > time) continue;
        if (action.kind === 'mark') {
          marks.push({ kind: action.mark, points: action.points, shown: since(time, moment, FADE) });
          fallen = 0;
        }
        if (action.kind === 'removal') take(action.taken, moment);
        if (action.kind === 'pass' && time < moment + PASSING) pass = action.colour;
        if (action.kind !== 'stone') continue;
        // The game goes on, and leaves behind what was pointed out: first the point that is played, and stones taken.
        const gone = new Set([action.at, ...action.taken].map(String));
        const stays = (point: Point) => !gone.has(String(point));
        marks = ++fallen > 1 ? [] : marks.map((mark) => ({ ...mark, points: mark.points.filter(stays) }));
        const landed = since(time, moment, LANDING);
        stones.set(String(action.at), {
          at: action.at,
          colour: action.colour,
          size: 1.3 - 0.3 * landed,
          shown: Math.min(1, 0.3 + landed),
        });
        last = action.at;
        take(action.taken, moment + LANDING + 0.2);
      }
    }
    return {
      scene: step.scene,
      words: time < step.from ? '' : step.words,
      owl: owlAt(time, acts),
      question: pulseAt(time, step.cues),
      stones: [...stones.values()],
      marks,
      last,
      pass,
    };
  };
  return {
    seconds: end + CLOSING,
    lines: scenes.map(({ lines }) => lines),
    sounds: [...sounds, { at: end, kind: 'end', count: 1 }],
    frameAt,
  };
}
