export interface Waiting {
  /** the network that its user shares with others, or else the user */
  house: string | number | undefined;
  user: number | undefined;
  /** a running game waits for it */
  isUrgent: boolean;
}

/** Whose question comes next: by turns among the houses that ask, so that forty accounts of one stranger count as one. */
export class Turns {
  /** the number of each one's latest turn since somebody last had to wait */
  private readonly latest = new Map<Waiting['house'], number>();
  private count = 0;

  /** Takes it out of the list, which must hold one. */
  next<Question extends Waiting>(waiting: Question[]): Question {
    const turnOf = (one: Waiting['house']) => this.latest.get(one) ?? 0;
    const order = (a: Question, b: Question) =>
      turnOf(a.house) - turnOf(b.house) || Number(b.isUrgent) - Number(a.isUrgent) || turnOf(a.user) - turnOf(b.user);
    const next = waiting.reduce((first, question) => (order(question, first) < 0 ? question : first));
    waiting.splice(waiting.indexOf(next), 1);
    this.count += 1;
    this.latest.set(next.house, this.count).set(next.user, this.count);
    if (!waiting.length) this.latest.clear();
    return next;
  }
}
