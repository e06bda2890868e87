import type { RaceKind } from '../../../../common/goods/race_cars';
import type { HeroId } from '../../../../common/heroes';
import { seededRandom } from '../../../../common/random';
import type { Level } from '../layout';
import { raceAt, type TrackPlace } from '../tracks/track';
import { gridPlace, RACE_GRID } from './kinds';
import type { RaceRun } from './state';

export interface RaceBot {
  nm: string;
  hero: HeroId;
  color: string;
  /** Its body, when it drives a kart. */
  body: string;
  /** Where it starts along the loop, and how far to the right it drives. */
  d0: number;
  lane: number;
  /** Cruising speed; width, pace and phase of its surging. */
  V: number;
  A: number;
  w: number;
  ph: number;
  /** Metres lost to hits: those shown, and those it comes to. */
  pen: number;
  penT: number;
  /** Metres lost at the drawbridge. */
  hold: number;
  /** Seconds of the spin left. */
  spin: number;
  /** When, by the race clock, it thinks of shooting; and how patient it is. */
  nextAtk: number;
  atkK: number;
  /** Where it is now: metres since the line, and the place there. */
  d: number;
  at: TrackPlace;
}

const RACE_BOT_NAMES = ['Вжик', 'Молния', 'Ракета', 'Турбо', 'Шустрик', 'Комета', 'Ветерок'];
const HEROES = ['bunny', 'gym', 'cosmo', 'soccer', 'fire', 'police'] as const;
const COLORS = ['#E0503C', '#FFC93C', '#3FA66B', '#3B9BE0', '#8A5CD1', '#F25C9A'];
const BODIES = ['k0', 'k1', 'k2', 'k3'];

/** Cruising speeds as shares of the child's top speed. */
const PACE: Record<Level | 'strong', readonly [slow: number, fast: number]> = {
  1: [0.58, 0.72],
  2: [0.74, 0.89],
  3: [0.84, 0.98],
  strong: [0.96, 1.04],
};
const PATIENCE: Record<Level, number> = { 1: 1.7, 2: 1.1, 3: 0.8 };

/** 32-bit FNV-1a over the text's 16-bit units. */
export function raceSeedHash(text: string): number {
  let hash = 2166136261;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619);
  return hash >>> 0;
}

type Race = Pick<RaceRun, 'kind' | 'T' | 'lv' | 'riders' | 'host'>;

/** Fills the grid behind the children. All devices of a shared race draw the same bots. */
export function makeBots(race: Race, vmax: number, strong: boolean, chance: () => number): RaceBot[] {
  const { kind, T, lv, riders, host } = race;
  const seed = raceSeedHash(`${host}|${riders.join(',')}|${kind satisfies RaceKind}`);
  const draw = seededRandom(seed);
  const [slow, fast] = PACE[strong ? 'strong' : lv];
  return Array.from({ length: Math.max(0, RACE_GRID - riders.length) }, (_, f) => {
    const place = riders.length + f;
    const { behind, off } = gridPlace(place);
    const hero = HEROES[Math.floor(6 * draw())]!;
    return {
      nm: RACE_BOT_NAMES[(seed + f) % 7]!,
      hero,
      color: COLORS[(place + 2) % 6]!,
      body: BODIES[(place + f) % 4]!,
      V: vmax * (slow + draw() * (fast - slow)),
      A: 1 + 1.5 * draw(),
      w: 0.2 + 0.3 * draw(),
      ph: 6 * draw(),
      d0: -behind,
      lane: off,
      pen: 0,
      penT: 0,
      hold: 0,
      spin: 0,
      nextAtk: 7 + 8 * chance() + 2 * f,
      atkK: PATIENCE[lv],
      d: -behind,
      at: raceAt(T, -behind, off),
    };
  });
}

/** A formula of the clock, not a sum of steps: those would drift between devices. */
export function botDist({ d0, V, A, w, ph, pen, hold }: RaceBot, clock: number): number {
  const t = Math.max(0, clock);
  const cruise = V * (t - 1.6 * (1 - Math.exp(-t / 1.6)));
  return d0 - pen - hold + cruise + A * (1 - Math.exp(-t / 2)) * Math.sin(w * t + ph);
}

export function moveBots({ bots, T, t }: RaceRun): void {
  for (const bot of bots) {
    bot.d = botDist(bot, t);
    bot.at = raceAt(T, bot.d, bot.lane + 1.6 * Math.sin(0.5 * t + bot.ph));
  }
}
