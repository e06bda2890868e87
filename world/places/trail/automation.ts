/*
 * Gathers the trail's egg actions, guard speed and state into one `members` object, partly through
 * getters.
 */
import { withMore } from '../../core/exports';
import { eggSteal, eggTake, eggThrow, inHands } from './carrying';
import { eggGuardSp } from './guard_rules';
import { EGG_ZB } from './map';
import { EGG } from './state';
import { stretch } from './tick';

export const members = {
  EGG_ZB,
  eggGuardSp,
  eggSteal,
  eggTake,
  eggThrow,
  EGG: withMore(EGG, {
    on: true,
    built: true,
    // A getter, because `inHands` is reassigned whenever an egg is taken or let go.
    get carryMesh() {
      return inHands;
    },
    get zn() {
      return stretch ?? -2;
    },
  }),
  eggBearWarrior: async () => (await import('./bear_warrior')).eggBearWarrior(),
};
