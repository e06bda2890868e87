import { Refusal } from '../rules/refusal';

/** Counts what visitors do in a span of time. All of them begin anew with each span, so it never grows for long. */
class Tally {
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

const MINUTE = 60_000;
const SLOWER = 'Слишком часто. Подожди минуту';

/** An address may be a whole school's, so only what is tried in vain is counted strictly. */
export function openLimits(now: () => number) {
  return {
    /** By address. */
    requests: new Tally(now, MINUTE, 3000, SLOWER),
    newcomers: new Tally(now, 60 * MINUTE, 500, 'Слишком много новых игроков. Попробуй через час'),
    wrongCodes: new Tally(now, MINUTE, 10, 'Слишком много попыток, подожди минуту'),
    wrongPasswords: new Tally(now, MINUTE, 5, 'Слишком много попыток, подождите минуту'),
    /** By request and player. */
    ofPlayer: new Tally(now, MINUTE, 60, SLOWER),
  };
}
export type Limits = ReturnType<typeof openLimits>;
