import { Refusal } from './refusal';

/** Counts what visitors do in a span of time. All of them begin anew with each span, so it never grows for long. */
export class Tally {
  private counts = new Map<string, number>();
  private end = 0;

  constructor(
    private readonly now: () => number,
    private readonly span: number,
    private readonly most: number,
    private readonly reason: string,
  ) {}

  check(who: string): void {
    const now = this.now();
    // Also when somebody set the clock back.
    if (now >= this.end || now < this.end - this.span) {
      this.counts.clear();
      this.end = now + this.span;
    }
    if ((this.counts.get(who) ?? 0) >= this.most) throw new Refusal(429, this.reason);
  }

  add(who: string): void {
    this.counts.set(who, (this.counts.get(who) ?? 0) + 1);
  }

  /** One more, unless there were too many. */
  pass(who: string): void {
    this.check(who);
    this.add(who);
  }
}
