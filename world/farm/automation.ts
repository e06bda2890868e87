/*
 * Gathers the farm's state and actions in one object for callers outside the farm. Its FARM part
 * adds views of lists that other modules keep to the shared state, while the functions pass their
 * calls on to the current place or to the farm.
 */
import { withMore } from '../core/exports';
import { place } from '../core/place';
import type { Target } from '../core/target';
import { eggMulAt } from './economy';
import { FARM } from './farm';
import { shown } from './incubators';
import { labels } from './labels';
import { EGG_HOME } from './layout';
import { eggMerchantMenu } from './menus/merchant';
import { eggPetsMenu } from './menus/pets';
import { npcs } from './people';
import { grace } from './running';
import { eggApply } from './scene';
import { farmAct } from './targets';

/** The child's own farm, wherever it stands. `on`: the place is the farm itself. */
export const membersOf = (on: boolean) => ({
  FARM: withMore(FARM, {
    on,
    // A slot without an egg gives null, so the places still match those in `shown`.
    get eggs() {
      return shown.map(egg => egg?.g ?? null);
    },
    get labs() {
      return Object.fromEntries(Array.from(labels, ([key, { sprite }]) => [key, sprite]));
    },
    get npcs() {
      return npcs.map(({ id, figure }) => ({ id, figure, x: figure.g.position.x, z: figure.g.position.z }));
    },
    get auto() {
      return FARM.runOn;
    },
    get autoT() {
      return grace;
    },
  }),
  get EGG_HOME() {
    return EGG_HOME;
  },
  farmTarget: () => place.target?.() ?? null,
  // A target that brings its own `act` runs it; the other shape goes to farmAct.
  farmAct: (target: Target | Parameters<typeof farmAct>[0]) =>
    'act' in target ? target.act() : farmAct(target),
  farmTick: (dt: number) => place.tick?.(dt),
  eggApply,
  eggPetsMenu,
  eggMerchantMenu,
  eggMulAt,
});
