/*
 * Holds the rules that carry a chase from one state to the next. The start seats children and bots
 * and draws the catchers; each tick counts down or, after that, moves the bots, catches whoever is
 * in reach, times those who stand still and checks for the end. A runner is whoever is in ids but
 * not in catchers, so being caught is an entry in that list, and the role in score must be kept in
 * step with it.
 */
import type { HeroId } from '../../../common/heroes';
import { pick, shuffle } from '../../../common/random';
import { whole } from '../../../common/readers';
import type { Point } from '../../core/world_record';
import { dropAbsent } from '../../minigames/absence';
import { ENDLESS, gameRules } from '../../minigames/rules';
import type { Players } from '../../net/round';
import { chaseBotThink, type WhereIs } from './bots';
import { SPOTS } from './layout';
import { CHASE } from './settings';
import { type Bot, type ChaseState, chaseRunners, isCatcher, ROW, STATE, TOTAL } from './state';

/**
 * At least one child plays, so 11 names are enough for a team of 12. Each must fit the 16
 * characters that the state reads.
 */
export const CHASE_BOT_NAMES = [
  ...['Лиса Лу', 'Мишка Тим', 'Ёжик Шуня', 'Котик Мур', 'Белка Буся', 'Заяц Прыг'],
  ...['Волчок Вик', 'Утёнок Дак', 'Пингвин Пин', 'Лягух Квак', 'Тигрёнок Рр'],
];
export const CHASE_BOT_HEROES: readonly HeroId[] = ['bunny', 'gym', 'cosmo', 'soccer', 'fire', 'police'];

/** Moving less than that is standing. */
const ONE_SPOT = 2.5;
/** A catcher stands on about the same floor. */
const REACH_UP = 1.6;

const nameOf = ({ score }: ChaseState, id: string) => score[id]?.name ?? 'Игрок';

const flatDistance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.z - b.z);

/**
 * Two of twelve are catchers, and whoever is caught becomes one. The last who is not caught wins. `practice` tells what
 * the host's hero has practised, 0 to 1000: the bots match it.
 */
export const chaseRules = (practice: () => number) =>
  gameRules(
    { state: STATE, row: ROW, actions: { sk: { t: whole(0, 1000) } } },
    {
      time: () => ENDLESS.chase,
      start(state, players, chance) {
        state.bl = practice();
        gather(state, players, chance);
        chooseCatchers(state, chance);
      },
      act(_state, { t }, row) {
        row.sk = t;
      },
      tick(state, dt, players, chance) {
        // Runs during the counting too, so CAP and REVEAL include the HEAD seconds.
        state.el += dt;
        letGo(state, dt, players, chance);
        if (state.sub === 'head') {
          state.t2 -= dt;
          // Until the counting ends no bot thinks and nobody is caught or timed; the tick that
          // ends it goes straight on with the hunt.
          if (state.t2 > 0) return;
          Object.assign(state, { sub: 'run', log: 'Погоня началась! Ловцы бегут!' });
        }
        const where: WhereIs = id =>
          state.bots.find(bot => bot.id === id) ?? players.find(player => player.id === id)?.pos;
        // Bots think first, so that catching is measured after their turn, and the end is checked
        // last, when the tick's changes are in.
        for (const bot of state.bots) chaseBotThink(state, bot, dt, where, chance);
        catchRunners(state, where);
        countStill(state, dt, where);
        endWhenDecided(state);
      },
    },
  );

function gather(state: ChaseState, players: Players, chance: () => number): void {
  const children = players.slice(0, TOTAL);
  state.realN = children.length;
  state.ids = children.map(({ id }) => id);
  const names = shuffle(CHASE_BOT_NAMES, chance);
  for (let i = 0; i < TOTAL - state.realN; i++) {
    // Follows on the children's spots: with 3 children the first bot begins at SPOTS[3].
    const { x, z } = SPOTS[(state.realN + i) % SPOTS.length]!;
    const bot: Bot = {
      id: `bot${state.round}_${i}`,
      name: names[i]!,
      hero: CHASE_BOT_HEROES[i % CHASE_BOT_HEROES.length]!,
      x,
      y: 0.5,
      z,
      yaw: chance() * 6,
      stk: { x, z, t: 0 },
      detour: 0,
      da: 0,
      roamT: 0,
      ra: 0,
      wander: 0,
      wa: 0,
    };
    state.bots.push(bot);
    state.ids.push(bot.id);
    state.score[bot.id] = { name: bot.name, hero: bot.hero, bot: true, role: 'runner', caught: 0, sk: 0 };
  }
}

/** A child who plays alone begins as a runner. */
function chooseCatchers(state: ChaseState, chance: () => number): void {
  const candidates = state.realN === 1 ? state.bots.map(({ id }) => id) : state.ids;
  state.catchers = shuffle(candidates, chance).slice(0, CHASE.CATCHERS);
  for (const id of state.catchers) state.score[id]!.role = 'catcher';
  const names = state.catchers.map(id => nameOf(state, id));
  Object.assign(state, { t2: CHASE.HEAD, log: `Ловцы: ${names.join(' и ')}` });
}

/** The hunt goes on without those who have left, but never without a catcher. */
function letGo(state: ChaseState, dt: number, players: Players, chance: () => number): void {
  const left = dropAbsent(state, dt, players);
  state.ids = state.ids.filter(id => !left.includes(id));
  state.catchers = state.catchers.filter(id => !left.includes(id));
  const runners = chaseRunners(state);
  // With one runner or none no new catcher is needed: endWhenDecided ends such a game.
  if (state.catchers.length > 0 || runners.length <= 1) return;
  const next = pick(runners, chance);
  state.catchers.push(next);
  if (state.score[next]) state.score[next].role = 'catcher';
}

/** Whoever is caught now begins to catch with the next step. */
function catchRunners(state: ChaseState, where: WhereIs): void {
  // A copy, because makeCatcher adds to the list: otherwise the loop would reach the new catcher
  // too, and a row of heroes 1 block apart could fall in a single tick.
  for (const catcher of [...state.catchers]) {
    const from = where(catcher);
    if (!from) continue;
    for (const id of chaseRunners(state)) {
      // Counted anew for each runner, as the one before may just have been caught; this keeps the
      // last runner free.
      if (chaseRunners(state).length <= 1) return;
      const at = where(id);
      if (at && flatDistance(at, from) < CHASE.RADIUS && Math.abs(at.y - from.y) < REACH_UP)
        makeCatcher(state, id, where);
    }
  }
}

function makeCatcher(
  state: ChaseState,
  id: string,
  where: WhereIs,
  how = ' пойман(а) и становится ловцом!',
): void {
  if (isCatcher(state, id)) return;
  state.catchers.push(id);
  if (state.score[id]) state.score[id].role = 'catcher';
  state.log = nameOf(state, id) + how;
  const at = where(id);
  // The credit goes to the first catcher in the list within 1.15 * 1.6 = 1.84 blocks, height
  // included, which need not be the nearest. The id itself is left out, since it has just joined
  // the list.
  const by = state.catchers.find(other => {
    const from = other !== id && state.score[other] ? where(other) : undefined;
    return at && from && Math.hypot(flatDistance(at, from), at.y - from.y) < CHASE.RADIUS * 1.6;
  });
  if (by) state.score[by]!.caught++;
}

/** Whoever has found a good hiding place must leave it now and then. */
function countStill(state: ChaseState, dt: number, where: WhereIs): void {
  for (const id of chaseRunners(state)) {
    // Bots are not timed.
    const at = state.score[id]?.bot ? undefined : where(id);
    if (!at) continue;
    const spot = state.still[id];
    // The spot stays where the timing began, so small steps add up: three steps of 1 block the
    // same way are 3 from it, more than 2.5, and the time begins anew.
    if (!spot || Math.hypot(at.x - spot.x, at.z - spot.z) > ONE_SPOT) {
      state.still[id] = { x: at.x, z: at.z, t: 0 };
      continue;
    }
    spot.t += dt;
    if (spot.t < CHASE.STILL || chaseRunners(state).length <= 1) continue;
    spot.t = 0;
    makeCatcher(state, id, where, ' стоял(а) на месте слишком долго и становится ловцом!');
  }
}

function endWhenDecided(state: ChaseState): void {
  const left = chaseRunners(state);
  const [last] = left;
  // Several runners end the game only through CAP, and then all of them win. With one left it ends
  // at once; with none, winners is empty.
  if (left.length > 1 && state.el < CHASE.CAP) return;
  if (left.length > 1) state.log = 'Время вышло — выжившие побеждают!';
  else state.log = last ? `${nameOf(state, last)} — последний, кого не поймали!` : 'Все пойманы!';
  state.phase = 'over';
  state.winners = left;
  for (const id of left) if (state.score[id]) state.score[id].role = 'winner';
}
