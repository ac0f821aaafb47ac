/** What the dealer knows of each problem and of each sequence to watch. */
import { themeOfTag } from '@/school';
import type { ProblemTag, ProblemTheme } from '@/school';
import { chance, shuffled } from './chance';
import type { Draw } from './chance';
import { firstEdition, firstModels, neverDealt } from './editions';
import type { FileLine } from './editions';
import { linesOf } from './entry';
import type { Point } from './entry';
import { coreOf, lookOf, placeOf, plotOf, subjectOf } from './likeness';
import { choiceEntries, isJudged, modelEntries, searchedEntries } from './pool';
import { lessonThatTeaches } from './taught';
import { wordingOf } from './wording';

export interface Candidate {
  theme: ProblemTheme;
  entry: number;
  /** where it stands on file, as `replacedProblems` names it */
  line: FileLine;
  /** a sequence to watch and repeat */
  record: boolean;
  rank: number;
  /** its kinds, and last its theme */
  tags: readonly ProblemTag[];
  /** the lesson that teaches what it asks */
  lesson: number;
  /** how many the learner has to find; points to mark are none */
  moves: number;
  stones: number;
  /** the turn that it has to be dealt in, if any */
  turned?: number;
  /** problems with the same look are alike */
  look(): string;
  /** what it has in common with problems that a child would find much the same */
  traits(): string[];
}

/** Comparing positions takes time, and most are never asked for. */
export function once<T>(find: () => T): () => T {
  let found: T | undefined;
  return () => (found ??= find());
}

function factsOf(
  theme: ProblemTheme,
  entry: number,
  kinds: readonly string[],
  { rank, black, white }: { rank: number; black: Point[]; white: Point[] },
) {
  const tags = [...kinds.map((kind) => `${theme}.${kind}` as ProblemTag), theme];
  const [lesson, stones] = [lessonThatTeaches(tags), black.length + white.length];
  return { theme, entry, line: `${theme} ${entry}` as const, record: false, rank, tags, lesson, stones };
}

/** Stones further from the answer of a choice are only its scenery. */
const SIGHT = 4;

function readProblems(theme: ProblemTheme): Candidate[] {
  if (isJudged(theme)) {
    const choices = choiceEntries(theme);
    return choices.map((choice, entry) => {
      const { kind, window, question, black, white, right } = choice;
      const look = once(() => placeOf(choice, linesOf(window) - 1));
      // A question goes by its first place, so that its words can be put better without another set coming out.
      const asked = () => `question ${choices.findIndex((other) => other.question === question)}`;
      const traits = once(() => [asked(), coreOf({ black, white, lines: [[right]] }, SIGHT)]);
      // With the facts last, all candidates are built alike, and reading them is many times faster.
      return { moves: 1, look, traits, ...factsOf(theme, entry, [kind], choice) };
    });
  }
  return searchedEntries(theme).map((problem, entry) => {
    const { kinds, turned, lines } = problem;
    const { asksForMarks } = wordingOf({ theme, kinds, own: true, couldMeanOthers: false, keepsSecret: false });
    const moves = asksForMarks ? 0 : Math.max(...lines.map(({ length }) => Math.ceil(length / 2)));
    const look = once(() => lookOf(problem));
    const traits = once(() => {
      // A group that is shut in is the whole problem; its wall only differs by chance.
      const subject = Array<string>(problem.window === 'c' ? 4 : 1).fill(subjectOf(problem));
      return [coreOf(problem), plotOf(problem), ...subject];
    });
    return { turned, moves, look, traits, ...factsOf(theme, entry, kinds, problem) };
  });
}

const kept = new Map<ProblemTag, readonly Candidate[]>();

/** The first edition's problems that have the tag, in an order that all sets share. */
export function candidatesOf(tag: ProblemTag): readonly Candidate[] {
  if (!kept.has(tag)) {
    const theme = themeOfTag(tag);
    const isDealt = ({ entry }: Candidate) => entry < firstEdition[theme] && !neverDealt[theme]?.includes(entry);
    const problems =
      tag === theme
        ? readProblems(theme).filter(isDealt)
        : candidatesOf(theme).filter(({ tags }) => tags.includes(tag));
    kept.set(tag, shuffled(problems, chance(tag)));
  }
  return kept.get(tag)!;
}

/** All sequences that were written for a theme, those after the first edition too. */
export const writtenFor = (theme: ProblemTheme): Candidate[] =>
  modelEntries(theme).map((model, entry) => {
    const line = `models/${theme} ${entry}` as const;
    return {
      ...factsOf(theme, entry, [model.kind], model),
      line,
      record: true,
      moves: 0,
      look: () => line,
      traits: () => [],
    };
  });

/** The first edition's sequences for the tag; a theme without any shows those of its problems, in any order. */
export function sequencesOf(tag: ProblemTag, draw: Draw): Candidate[] {
  const theme = themeOfTag(tag);
  const written = writtenFor(theme).slice(0, firstModels[theme] ?? 0);
  if (written.length === 0) return shuffled(candidatesOf(tag), draw).map((problem) => ({ ...problem, record: true }));
  return written.filter(({ entry, tags }) => modelEntries(theme)[entry].kind === 'any' || tags.includes(tag));
}
