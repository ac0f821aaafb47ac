/** Choice problems and sequences to watch, as they go to the app. */
import type { Point } from './entry';
import { ANY_ORDER, RECORD, circle, describe, formOf, letter, stone } from './forms';
import type { Content, Form } from './forms';
import type { ProblemName } from './names';
import type { Choice, Model } from './notation';

/** The points in reading order, row by row from the top: so they get their letters. */
export function inReadingOrder(form: Form, points: readonly Point[]): Point[] {
  const place = (point: Point) => form.place(point).x - form.place(point).y * 100;
  return [...points].sort((a, b) => place(a) - place(b));
}

export const LETTERS = 'ABCDEF';

export const lettered = (form: Form, points: readonly Point[]) =>
  inReadingOrder(form, points).map((point, i) => letter(form, point, LETTERS[i]));

export function choiceProblem({ turned, recoloured }: ProblemName, choice: Choice): Content {
  const form = formOf(choice.window, turned, recoloured);
  return {
    _desc: describe(form, choice, lettered(form, [choice.right, ...choice.wrong])),
    _content: form.words(choice.question),
    _answers: [stone(form, choice.right, 1)],
    _boardtype: form.boardType,
    _status: 0,
  };
}

export function modelProblem({ turned, recoloured }: ProblemName, model: Omit<Model, 'kind'>): Content {
  // On an empty board Black begins.
  const isEmpty = model.black.length + model.white.length === 0;
  const form = formOf(model.window, turned, recoloured && !isEmpty);
  const steps = model.steps.map(({ point, side, words }) =>
    side ? stone(form, point, side, form.words(words)) : circle(form, point, form.words(words)),
  );
  return {
    _desc: describe(form, model),
    _content: form.words(`${model.title}。看一遍，再${model.anyOrder ? '自己' : '照样'}摆一遍。`),
    _answers: [steps.join()],
    _boardtype: form.boardType,
    _status: model.anyOrder ? RECORD | ANY_ORDER : RECORD,
  };
}
