import { PETS, petInc } from '../../../common/goods/critters';
import { publish } from '../../core/exports';
import { paused } from '../../core/pause';
import type { Place } from '../../core/place';
import { bringHome, swapTarget, takeTarget } from './bringing_home';
import { carry, carrying, letGo, tickCarried } from './carrying';
import { genIsland } from './ground/ground';
import { genVillage } from './ground/village';
import { startBaseHud } from './hud';
import { baseCap, baseSpot, myBase, renderMyBase, settleBase, tickBase } from './my_base';
import { NPCS, npcFace, npcTalk, npcTarget, spawnNpcs } from './npcs';
import { makeOwl, owlTarget, tickOwl } from './owl';
import { makeStall, shopTarget, tickStall } from './stall';
import { catchTarget, tickWalkers, walkers } from './walkers';

/** Creatures to catch and to keep, the owl, the stall and those who have something to tell. */
export const place: Place = {
  ground() {
    genIsland();
    genVillage();
  },
  nature: {},
  start() {
    startBaseHud();
    makeOwl();
    makeStall();
    spawnNpcs();
    renderMyBase();
    publish({
      NPCS,
      npcTalk,
      PETS,
      petInc,
      walkers,
      myBase,
      renderMyBase,
      baseCap,
      baseSpot,
      get carrying() {
        return carrying;
      },
      setCarry: (pet: { type: string } | null) => (pet ? carry(pet.type) : letGo()),
    });
  },
  // Over the sky island.
  ceiling: 135,
  // Both hands hold the creature.
  barsRiding: () => carrying !== null,
  begin: ({ pets }) => settleBase(pets),
  tick(dt) {
    npcFace(dt);
    tickCarried();
    tickWalkers(dt);
    bringHome();
    tickBase(dt);
    tickOwl();
    tickStall();
  },
  target: () =>
    catchTarget() ??
    swapTarget() ??
    takeTarget() ??
    // Here: stealing from friends, then finds and animals.
    shopTarget() ??
    owlTarget() ??
    // Here: the sky island, then the sea.
    (paused ? null : npcTarget()),
};
