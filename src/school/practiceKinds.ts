/** What sets a kind of practice apart on the board. */
export interface PracticeRules {
  /** the name under which the usage log has its answers */
  loggedAs?: 'kehou' | 'mryl' | 'chuangguan';
  /** wrong answers go into the question book */
  notesErrors?: true;
  /** in a passed lesson a right answer makes up for an earlier mistake */
  correctsLesson?: true;
  /** the answer can be looked at from the start, or never; else after three mistakes */
  showsAnswer?: 'always' | 'never';
}

export type PracticeKind = 'kehou' | 'mryl' | 'chuangguan' | 'xtdq' | 'tms' | 'ctb' | 'tempctb';

export const practiceKinds: Record<PracticeKind, PracticeRules> = {
  /** after a lesson, or a passed lesson looked at again */
  kehou: { loggedAs: 'kehou', notesErrors: true, correctsLesson: true },
  /** every day */
  mryl: { loggedAs: 'mryl', notesErrors: true },
  /** the level challenge */
  chuangguan: { loggedAs: 'chuangguan', showsAnswer: 'never' },
  /** a subject of the question bank */
  xtdq: {},
  /** favourites, which are there to be learnt from */
  tms: { loggedAs: 'kehou', showsAnswer: 'always' },
  /** the wrong answers that the device has kept */
  ctb: {},
  /** those of the practice just done */
  tempctb: { correctsLesson: true },
};
