import { putOnTrack } from './racer';
import type { RaceRun, Surroundings } from './state';

const CYCLE = 10;
/** Samples before the gap where one waits, and where one who fell comes back. */
const BARRIER = 6;
const BACK = 18;

/** Seconds within the bridge's cycle, also before the start signal. */
const inCycle = (t: number) => ((t % CYCLE) + CYCLE) % CYCLE;

/** How far the leaves are apart, 0 to 1, at a time of the race clock. */
export function drawbridgeOpen(t: number): number {
  const a = inCycle(t);
  if (a < 6.5 || a >= 9.3) return 0;
  if (a < 7.3) return (a - 6.5) / 0.8;
  return a < 8.5 ? 1 : 1 - (a - 8.5) / 0.8;
}

/** The barriers show, and the lamps blink. */
export function drawbridgeWarns(t: number): { barriers: boolean; lamps: boolean } {
  const open = drawbridgeOpen(t);
  const soon = (from: number) => t >= 0 && inCycle(t) > from;
  return { barriers: open > 0.05 || soon(5.3), lamps: open > 0 || soon(5) };
}

export function drawbridgeTick(run: RaceRun, dt: number, around: Surroundings): void {
  const { T, me, bots } = run;
  if (!T.draw) return;
  const { g0, g1 } = T.draw;
  const open = drawbridgeOpen(run.t);
  const isBefore = (i: number) => i >= g0 - BARRIER && i < g0;
  for (const bot of bots) if (open > 0.1 && isBefore(bot.at.i)) bot.hold += bot.V * dt;

  if (isBefore(me.idx) && open > 0.1 && me.v > 0) {
    me.v = 0;
    if (run.t - me.dbT < 2) return;
    me.dbT = run.t;
    around.say('🚧 Шлагбаум! Мост разведён — подожди.', 1.6);
  } else if (me.idx >= g0 && me.idx < g1 && open > 0.35 && run.place === 0) {
    putOnTrack(run, g0 - BACK);
    const middle = T.S[Math.floor((g0 + g1) / 2)]!;
    around.sparks({ ...middle, y: T.y + 0.6 }, '#BDE6FF');
    around.sound('splash');
    around.say('💦 Мост разошёлся! Возвращаем перед шлагбаумом.', 2.2);
  }
}
