/*
 * Makes the nursery a Place: its ground, its start, the messages it hears, its tick, its targets
 * and its goals. Records reach nurseryApply by two ways, with begin and with each nuState message.
 * Until the first one has come NUR.info is null and nothing can be chosen on the meadow.
 */
import { publish, withMore } from '../../core/exports';
import { type Goal, goalAt } from '../../core/goal';
import { pagePart } from '../../core/hud';
import { isNearOnMap } from '../../core/near';
import { paused } from '../../core/pause';
import type { Place } from '../../core/place';
import type { Target } from '../../core/target';
import { genNursery } from './ground';
import { NURSERY_SPOTS } from './layout';
import { nurseryEggMenu, nurseryPetMenu, nurseryStreakMenu, nurseryTaskBoard } from './menus';
import { nurseryApply } from './news';
import { NUR } from './nursery';
import { buildNursery } from './signs';
import { nurseryTick } from './wandering';

const { board, egg, arch } = NURSERY_SPOTS;

const SIGHTS = [
  { at: board, reach: 5, text: '[E] 📋 Доска заданий', act: nurseryTaskBoard },
  { at: egg, reach: 5.5, text: '[E] 🥚 Яйца и редкие питомцы', act: nurseryEggMenu },
  { at: arch, reach: 6, text: '[E] 🔥 Серия дней и награда', act: nurseryStreakMenu },
] as const;

function nurseryTarget(): Target | null {
  if (paused || !NUR.info) return null;
  // Pets go before the sights, so one that has strolled up to the board is offered first. Among
  // several within 2.8 the first in the order of the Map wins, not the nearest.
  for (const [u, { g, p }] of NUR.pets) {
    if (!isNearOnMap(g.position.x, g.position.z, 2.8)) continue;
    const text = `[E] ${p.ic} ${p.n} — ухаживать${p.gift ? ' · 🎁 есть подарок!' : ''}`;
    return { kind: 'nur', text, act: () => nurseryPetMenu(u) };
  }
  const sight = SIGHTS.find(({ at: [x, z], reach }) => isNearOnMap(x, z, reach));
  return sight ? { kind: 'nur', text: sight.text, act: sight.act } : null;
}

const spot = ([x, z]: readonly [number, number]) => ({ x, z });

/**
 * At most six pets are listed, to which the three sights are added. The ids pt0 to pt5 follow the
 * order in the Map, so they pass to other pets when an earlier one leaves.
 */
const goals = (): Goal[] => [
  ...[...NUR.pets.values()].slice(0, 6).flatMap(({ g, p }, i) => goalAt(`pt${i}`, p.ic, p.n, g.position)),
  ...goalAt('bd', '📋', 'Доска заданий', spot(board)),
  ...goalAt('eg', '🥚', 'Яйца и редкие питомцы', spot(egg)),
  ...goalAt('ar', '🔥', 'Арка серии дней', spot(arch)),
];

export const members = { NUR: withMore(NUR, { built: true }) };

/** The child's pets walk about on a meadow of their own. */
export const place: Place = {
  ground: genNursery,
  nature: {},
  // The signs are built here, before any record is applied; the pets themselves come with
  // nurseryApply.
  start() {
    pagePart('buildb').hidden = true;
    buildNursery();
    publish(members);
  },
  begin({ nu }) {
    if (nu) nurseryApply(nu);
  },
  hears: {
    // A message without a record is passed over together with its event. A record without an event
    // still updates the meadow, with nothing to celebrate.
    nuState({ nu, ev }) {
      if (nu) nurseryApply(nu, ev ?? {});
    },
  },
  tick: nurseryTick,
  target: nurseryTarget,
  goals,
};
