/*
 * Decides a laser match from the roster to the final whistle. startMatch fills the Match; after
 * that each step calls runDown and then directMatch, which leads from countdown to play and lets
 * bots, crystal and bonuses act. Outcomes leave through m.tell, where fighters are named by their
 * index in m.fs, so the list must keep its order while a match lasts.
 */
import type { Point } from '../../core/world_record';
import { ltBotTick } from './bots';
import { baseOf, flat, LASER_ARENA, LT_BASE_X, type Team } from './layout';
import {
  type Bonus,
  FIGHTERS,
  type Fighter,
  LT_MATCH_SECS,
  LT_TEAM_NAMES,
  type Match,
  type Mode,
  type RosterRow,
} from './state';

export const LT_BOT_NAMES = [
  ...['Вспышка', 'Лучик', 'Искра', 'Лазерок', 'Блик', 'Зарница', 'Молния', 'Фотон'],
] as const;
const TEAM_SIZE = FIGHTERS / 2;
const COUNTDOWN = 3.4;
const GOAL = 3;
const GOAL_REACH = 3.4;
const TAKES_WITHIN = 1.5;
const BONUS_BACK = 20;

/** Of a taken bonus: seconds of what it gives, or one shield. */
const GIVES: Readonly<Record<Bonus, number>> = { fast: 6, shield: 1, inv: 4 };
const PICKUPS = [
  [-14, -11, 'fast'],
  [14, 11, 'shield'],
  [14, -11, 'inv'],
  [-14, 11, 'fast'],
] as const;

/** The child and three bots against four. */
export const ltSoloRoster = (name: string): RosterRow[] => [
  { id: 'me', team: 0, name: name || 'Ты', human: 1 },
  ...LT_BOT_NAMES.slice(0, 7).map(
    (bot, i): RosterRow =>
      i < 3
        ? { id: `b${i}`, team: 0, name: bot, human: 0 }
        : { id: `c${i - 3}`, team: 1, name: bot, human: 0 },
  ),
];

/** Children take the teams in turn; bots fill the free places. */
export function ltOnlineRoster(joined: Iterable<Omit<RosterRow, 'team' | 'human'>>): RosterRow[] {
  // Whoever joins beyond FIGHTERS is left out. Children come first in the list, so their index is
  // also the order in which they joined.
  const roster = [...joined]
    .slice(0, FIGHTERS)
    .map((child, i): RosterRow => ({ ...child, team: (i % 2) as Team, human: 1 }));
  for (const team of [0, 1] as const) {
    // Counting starts at the children already in the team. With one child joined, team 0 begins at
    // c = 1 and adds b01 named 'Лучик', while team 1 begins at c = 0.
    for (let c = roster.filter(row => row.team === team).length; c < TEAM_SIZE; c++) {
      const name = LT_BOT_NAMES[(c + TEAM_SIZE * team) % LT_BOT_NAMES.length]!;
      roster.push({ id: `b${team}${c}`, team, name, human: 0 });
    }
  }
  return roster;
}

function makeFighter(
  { id, team, name, hero, wt, human }: RosterRow,
  i: number,
  k: number,
  chance: number,
): Fighter {
  const x = LASER_ARENA.x + LT_BASE_X[team] + (team === 0 ? 1.5 : -1.5);
  return {
    id,
    team,
    name,
    hero,
    me: false,
    remote: human === 1,
    ai: human === 0,
    h: null,
    pos: { x, y: LASER_ARENA.y, z: LASER_ARENA.z + (k - 1.5) * 5 },
    yaw: team === 0 ? Math.PI / 2 : -Math.PI / 2,
    wt: wt ?? ((i + team) % 2 ? 'pistol' : 'rifle'),
    stun: 0,
    fast: 0,
    inv: 0,
    shield: 0,
    hits: 0,
    cd: 0,
    tgt: null,
    tcd: 0,
    sx: chance < 0.5 ? 1 : -1,
    st: 0,
    acc: 0.5,
    moving: false,
    tp: null,
    lp: 0,
  };
}

/** Everybody at its place, the clock full, the countdown on. */
export function startMatch(m: Match, roster: readonly RosterRow[], mode: Mode): void {
  const sizes = [0, 0];
  // The second number counts within the team and spreads it along z: 0 to 3 give -7.5, -2.5, 2.5
  // and 7.5 from the middle.
  m.fs = roster.map((row, i) => makeFighter(row, i, sizes[row.team]!++, m.chance()));
  m.cr = mode === 'crystal' ? freshCrystal() : null;
  m.pk = PICKUPS.map(([x, z, type]) => ({ x: LASER_ARENA.x + x, z: LASER_ARENA.z + z, type, t: 0 }));
  // The cd of the match is the countdown, lowered by directMatch; the cd of a fighter is its pause
  // between shots, lowered by runDown.
  Object.assign(m, { mode, score: [0, 0], clock: LT_MATCH_SECS, cd: COUNTDOWN, ph: 'count' });
}

const freshCrystal = () => ({ x: LASER_ARENA.x, z: LASER_ARENA.z, holder: null, by: null, free: 0 });

/** What runs down for everybody, on every page. */
export function runDown(m: Match, dt: number): void {
  for (const each of m.fs) {
    // This one may fall below zero, since it is only compared with zero. Shield is missing below
    // because it is no time: it stays until a hit uses it up.
    each.cd -= dt;
    for (const time of ['stun', 'fast', 'inv'] as const) each[time] = Math.max(0, each[time] - dt);
  }
}

/** One step of the match on the page that decides. */
export function directMatch(m: Match, dt: number): void {
  if (m.ph === 'count') {
    m.cd -= dt;
    if (m.cd <= 0) m.ph = 'play';
    return;
  }
  if (m.ph !== 'play') return;
  m.clock -= dt;
  // Whoever wakes up may shoot first: the same team must not always have the first move.
  const order = m.chance() < 0.5 ? m.fs : [...m.fs].reverse();
  for (const each of order) if (each.ai && each.stun <= 0) ltBotTick(m, each, dt);
  moveCrystal(m, dt);
  givePickups(m, dt);
  if (m.clock > 0) return;
  // The phase is not changed here. Whoever listens to 'end' must leave 'play', or the next step
  // would tell the end again.
  m.clock = 0;
  m.tell(['end', m.fs.map(({ hits }) => hits)]);
}

/**
 * Takes the first in the list, not the nearest, when several stand within reach. The stunned get
 * nothing.
 */
const firstAt = (fighters: readonly Fighter[], at: Pick<Point, 'x' | 'z'>) =>
  fighters.find(({ stun, pos }) => stun <= 0 && flat(pos, at) < TAKES_WITHIN);

function moveCrystal(m: Match, dt: number): void {
  const { cr, fs } = m;
  if (!cr) return;
  cr.free = Math.max(0, cr.free - dt);
  const { holder } = cr;
  if (!holder) {
    // While free runs, only the one who dropped the crystal is passed over; the others may take it
    // at once.
    const taker = firstAt(cr.free > 0 ? fs.filter(each => each !== cr.by) : fs, cr);
    if (!taker) return;
    cr.holder = taker;
    return m.tell(['gem', fs.indexOf(taker)]);
  }
  cr.x = holder.pos.x;
  cr.z = holder.pos.z;
  // Only the holder's own base counts. The crystal is back in the middle before the goal is told,
  // so listeners already see the new one.
  if (flat(holder.pos, baseOf(holder.team)) > GOAL_REACH) return;
  m.score[holder.team] += GOAL;
  m.cr = freshCrystal();
  m.tell(['say', `💎 ${LT_TEAM_NAMES[holder.team]} кристалл! +3`]);
  m.tell(['goal', fs.indexOf(holder)]);
}

function givePickups(m: Match, dt: number): void {
  for (const pickup of m.pk) {
    if (pickup.t > 0) {
      pickup.t -= dt;
      continue;
    }
    const taker = firstAt(m.fs, pickup);
    if (!taker) continue;
    // Sets the time instead of adding to it: with 2 seconds of fast left, another one gives 6, not
    // 8.
    taker[pickup.type] = GIVES[pickup.type];
    pickup.t = BONUS_BACK;
    m.tell(['bonus', m.fs.indexOf(taker), pickup.type]);
  }
}
