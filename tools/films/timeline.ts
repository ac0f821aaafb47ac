import { playScene, type Action, type Colour, type Film, type Point } from './script.ts';

/** What is to be seen at a moment. Two frames that are equal as JSON are one picture. */
export interface Frame {
  scene: number;
  words: string;
  isOver: boolean;
  stones: { at: Point; colour: Colour; size: number; shown: number }[];
  marks: { kind: string; points: Point[]; shown: number }[];
  /** the stone played last */
  last?: Point;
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

/** How many seconds a film may last. */
export const SHORTEST = 9;
export const LONGEST = 43;

/** Seconds: before the first words, between two moves, after the last word of a step, until the end. */
const OPENING = 0.8;
const PACE = 0.95;
const QUICK_PACE = 0.5;
const REST = 0.9;
const CLOSING = 1.6;
/** A child reads this many letters in a second, and looks at the board when it has. */
const READING = 4;
/** Marks begin while it still reads, and stay so long at least. */
const MARKS_AFTER = 0.6;
const MARKS_STAY = 2.4;
const FADE = 0.24;
const LANDING = 0.16;

/** 0 before a moment, 1 when `length` seconds have passed since. */
const since = (now: number, moment: number, length: number) =>
  Math.round(Math.min(Math.max((now - moment) / length, 0), 1) * 100) / 100;

export function timelineOf(film: Film): Timeline {
  const scenes = film.scenes.map((scene) => playScene(scene, film.lines));
  const steps: { scene: number; from: number; words: string; cues: Cue[] }[] = [];
  let now = OPENING;
  scenes.forEach(({ steps: played }, scene) => {
    for (const { words, actions } of played) {
      const moves = actions.filter(({ kind }) => kind === 'stone').length;
      const pace = moves > 6 ? QUICK_PACE : PACE;
      const cues: Cue[] = [];
      const isRead = now + words.length / READING;
      let at = now + MARKS_AFTER;
      let end = isRead + 0.5;
      for (const action of actions) {
        const isStone = action.kind === 'stone';
        if (isStone) at = Math.max(at, isRead);
        cues.push({ at, action });
        if (isStone) at += pace;
        end = Math.max(end, isStone ? at : at + MARKS_STAY);
      }
      steps.push({ scene, from: now, words, cues });
      now = end + REST;
    }
  });
  const end = now;
  const sounds = steps.flatMap(({ cues }) =>
    cues.flatMap(({ at, action }): Sound[] => {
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
    let marks: Frame['marks'] = [];
    for (const { scene, from, cues } of steps) {
      if (scene !== step.scene || from > time) continue;
      marks = [];
      for (const { at: moment, action } of cues) {
        if (moment > time) break;
        if (action.kind === 'mark') {
          marks.push({ kind: action.mark, points: action.points, shown: since(time, moment, FADE) });
          continue;
        }
        const landed = since(time, moment, LANDING);
        stones.set(String(action.at), {
          at: action.at,
          colour: action.colour,
          size: 1.3 - 0.3 * landed,
          shown: Math.min(1, 0.3 + landed),
        });
        last = action.at;
        for (const taken of action.taken) {
          const gone = since(time, moment + LANDING + 0.2, FADE);
          const stone = stones.get(String(taken))!;
          if (gone === 1) stones.delete(String(taken));
          else stones.set(String(taken), { ...stone, size: 1 + gone * 0.15, shown: 1 - gone });
        }
      }
    }
    return {
      scene: step.scene,
      words: time < step.from ? '' : step.words,
      isOver: time >= end,
      stones: [...stones.values()],
      marks,
      last,
    };
  };
  return {
    seconds: end + CLOSING,
    lines: scenes.map(({ lines }) => lines),
    sounds: [...sounds, { at: end, kind: 'end', count: 1 }],
    frameAt,
  };
}
