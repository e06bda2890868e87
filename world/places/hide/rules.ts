/*
 * Defines the round of hide-and-seek: its state, its actions and its clock. start picks one
 * seeker, makes the other children hiders and fills up with bots; tick counts t2 down through
 * hiding and then through seeking; act records a find. An id that is found stays in hiders as
 * well, so hidersLeft is what tells who is still hidden. The random source is passed in as chance,
 * and the functions change the state in place.
 */
import { HERO_IDS, type HeroId } from '../../../common/heroes';
import { pick, shuffle } from '../../../common/random';
import {
  decimal,
  listOf,
  oneOf,
  orElse,
  orNull,
  type ReadFields,
  recordOf,
  text,
  whole,
} from '../../../common/readers';
import { absences, dropAbsent } from '../../minigames/absence';
import { ENDLESS, gameRules } from '../../minigames/rules';
import { rowId } from '../../minigames/state';
import type { Players } from '../../net/round';
import { PROP_KINDS } from './disguises';
import { hideLevel } from './levels';
import { hideMap } from './maps';

const BOT_NAMES = ['Лиса Лу', 'Мишка Тим', 'Ёжик Шуня', 'Котик Мур', 'Белка Буся', 'Зайка Зу', 'Сова Соня'];
const BOT_HEROES: readonly HeroId[] = ['bunny', 'cosmo', 'gym'];
/** Seconds that a child who plays alone waits for the animals. */
const ALONE = 3;

/**
 * The fields of an animal that the state carries. A null prop means that it hides without a
 * disguise.
 */
const BOT = {
  id: rowId,
  name: text(16),
  x: decimal(),
  z: decimal(),
  hero: oneOf(HERO_IDS),
  prop: orNull(oneOf(PROP_KINDS)),
};
export type HideBot = ReadFields<typeof BOT>;

/**
 * The three lists of ids share this reader, which falls back to an empty list when the value
 * cannot be read.
 */
const ids = orElse(listOf(rowId, 64), []);

/** One seeks, the others hide; whoever is found seeks too. Animals hide where children are missing. */
export const HIDE = gameRules(
  {
    state: {
      sub: orElse(oneOf(['hide', 'seek']), 'hide'),
      /** Seconds left of hiding or of seeking. */
      t2: orElse(decimal(), 25),
      /** How long seeking lasts. */
      seekT: orElse(whole(0), 150),
      seekers: ids,
      hiders: ids,
      found: ids,
      gone: absences,
      bots: orElse(listOf(recordOf(BOT), BOT_NAMES.length), []),
    },
    row: {
      role: orElse(oneOf(['hider', 'seeker', 'found']), 'hider'),
      foundN: orElse(whole(0), 0),
    },
    actions: { found: { who: rowId } },
  },
  {
    time: () => ENDLESS.hide,
    mostLevel: 5,
    start(state, players, chance) {
      const { total, hide, seek } = hideLevel(state.lvl);
      const seeker = pick(players, chance).id;
      const children = players.map(({ id }) => id).filter(id => id !== seeker);
      // Needs a score row for each player before start runs; only the bots get theirs here.
      state.score[seeker]!.role = 'seeker';
      state.seekers = [seeker];
      state.t2 = players.length > 1 ? hide : ALONE;
      state.seekT = seek;
      // The seeker does not count towards total: with a total of 6 and three players, two children
      // hide and 4 bots join them. More children than total gives a negative count, which makeBots
      // treats as 0.
      state.bots = makeBots(state, total - children.length, chance);
      for (const { id, name } of state.bots)
        state.score[id] = { name, hero: 'bunny', role: 'hider', foundN: 0, bot: true };
      state.hiders = [...children, ...state.bots.map(({ id }) => id)];
    },
    tick(state, dt, players, chance) {
      // Comes first, so that the checks below no longer wait for a hider who has left.
      letGo(state, dt, players, chance);
      state.t2 -= dt;
      if (state.sub === 'seek') {
        // Checked before the time, so a last find still wins for the seekers when t2 runs out in
        // the same tick.
        if (hidersLeft(state).length === 0) end(state, 'Все найдены!');
        else if (state.t2 <= 0) end(state, 'Время вышло — прятальщики победили!');
      } else if (state.t2 <= 0) {
        // start puts all bots among the hiders, so a surplus over them must be children. Against
        // bots alone seeking is shorter: a seekT of 150 becomes 120.
        const hasChildren = state.hiders.length > state.bots.length;
        Object.assign(state, {
          sub: 'seek',
          t2: hasChildren ? state.seekT : Math.round(0.8 * state.seekT),
          log: 'Водящий идёт искать!',
        });
      }
    },
    act(state, { who }, row, { id }) {
      // Ignores a report made while others are still hiding, by somebody who does not seek, or
      // about somebody already found. The last check keeps two seekers who report the same hider
      // from both scoring.
      if (state.sub !== 'seek' || !state.seekers.includes(id) || !hidersLeft(state).includes(who)) return;
      const hider = state.score[who]!;
      state.found.push(who);
      hider.role = 'found';
      row.foundN++;
      // A bot is only marked as found; a child goes on as a further seeker.
      if (!hider.bot) state.seekers.push(who);
      state.log = `${row.name} нашёл(ла) ${hider.name}!`;
    },
  },
);

export type HideState = ReturnType<typeof HIDE.fresh>;

/**
 * Computed anew from both lists at each call, so there is no third list to keep in step.
 */
export const hidersLeft = ({ hiders, found }: HideState): string[] =>
  hiders.filter(id => !found.includes(id));

/** The round goes on without those who have left, but never without a seeker. */
function letGo(state: HideState, dt: number, players: Players, chance: () => number): void {
  const left = dropAbsent(state, dt, players);
  for (const list of ['seekers', 'hiders', 'found'] as const)
    state[list] = state[list].filter(id => !left.includes(id));
  // Found children are seekers too, so an empty list means that they have all left along with the
  // first one.
  if (state.seekers.length > 0) return;
  const { id, name, hero } = pick(players, chance);
  state.seekers = [id];
  // Without this the new seeker would still count as hidden, and the round would wait for them to
  // be found.
  state.hiders = state.hiders.filter(hider => hider !== id);
  // Replaces the whole row, so the count of finds starts at 0.
  state.score[id] = { name, hero, role: 'seeker', foundN: 0 };
  state.log = `Теперь водит ${name}!`;
}

function end(state: HideState, log: string): void {
  Object.assign(state, { phase: 'over', log });
}

function makeBots(
  { lvl, round }: { lvl: number; round: number },
  count: number,
  chance: () => number,
): HideBot[] {
  // Shuffling before the cut gives different spots in each round. There are no more bots than
  // spots, and since names are taken by index, count must not exceed the 7 names.
  const spots = shuffle(hideMap(lvl).spots, chance).slice(0, Math.max(0, count));
  // The round number in the id keeps bots of different rounds apart. Heroes and props repeat in
  // turn: the fourth bot (i = 3) is a bunny again.
  return spots.map(([x, z], i) => ({
    id: `bot${round}_${i}`,
    name: BOT_NAMES[i]!,
    x,
    z,
    hero: BOT_HEROES[i % BOT_HEROES.length]!,
    prop: chance() < 0.5 ? PROP_KINDS[i % PROP_KINDS.length]! : null,
  }));
}
