export interface Waiting {
  /** who takes the turn: the user, or the network whose newcomers share one */
  house: string | number | undefined;
  user: number | undefined;
  /** a running game waits for it */
  isUrgent: boolean;
}

/** While both wait, games get so many times the time that all else gets. */
const GAMES_SHARE = 4;

/** Whose question comes next: a game's before the others, and by turns among those who ask. */
export class Turns {
  /** the number of each one's latest turn since somebody last had to wait */
  private readonly latest = new Map<Waiting['house'], number>();
  private count = 0;
  /** ms that games have had beyond their share since both had to wait */
  private surplus = 0;

  /** Takes it out of the list, which must hold one. */
  next<Question extends Waiting>(waiting: Question[]): Question {
    if (waiting.every(({ isUrgent }) => isUrgent === waiting[0].isUrgent)) this.surplus = 0;
    const isForGames = this.surplus <= 0;
    const turnOf = (one: Waiting['house']) => this.latest.get(one) ?? 0;
    const order = (a: Question, b: Question) =>
      Number(b.isUrgent === isForGames) - Number(a.isUrgent === isForGames) ||
      turnOf(a.house) - turnOf(b.house) ||
      turnOf(a.user) - turnOf(b.user);
    const next = waiting.reduce((first, question) => (order(question, first) < 0 ? question : first));
    waiting.splice(waiting.indexOf(next), 1);
    this.count += 1;
    this.latest.set(next.house, this.count).set(next.user, this.count);
    if (!waiting.length) this.latest.clear();
    return next;
  }

  /** A question has taken a thread for so many ms. */
  charge({ isUrgent }: Waiting, ms: number) {
    this.surplus += isUrgent ? ms : -GAMES_SHARE * ms;
  }
}
