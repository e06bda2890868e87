import { PETS, petInc } from '../../../common/goods/critters';
import { publish } from '../../core/exports';
import { paused } from '../../core/pause';
import type { Place } from '../../core/place';
import { P } from '../../core/player';
import { bringHome, swapTarget, takeTarget } from './bringing_home';
import { carry, carrying, letGo, tickCarried } from './carrying';
import { islandGoals } from './goals';
import { genIsland } from './ground/ground';
import { SKY_Y } from './ground/side_layout';
import { genVillage } from './ground/village';
import { startBaseHud } from './hud';
import { baseCap, baseSpot, myBase, renderMyBase, sendBase, settleBase, tickBase } from './my_base';
import { NEIGHBOURS } from './neighbours';
import { NPCS, npcFace, npcTalk, npcTarget, spawnNpcs } from './npcs';
import { makeOwl, owlTarget, tickOwl } from './owl';
import { makeStall, shopTarget, tickStall } from './stall';
import { catchThieves, stealTarget, THEFT } from './theft';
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
  hearsPeers: { ...NEIGHBOURS, ...THEFT },
  seen: () => ({ base: myBase.i, carry: carrying?.type ?? null }),
  introduce: sendBase,
  begin: ({ pets }) => settleBase(pets),
  tick(dt) {
    npcFace(dt);
    tickCarried();
    tickWalkers(dt);
    bringHome();
    tickBase(dt);
    catchThieves(dt);
    tickOwl();
    tickStall();
  },
  target: () =>
    catchTarget() ??
    swapTarget() ??
    takeTarget() ??
    stealTarget() ??
    // Here: finds and animals.
    shopTarget() ??
    owlTarget() ??
    // Here: the sky island, then the sea.
    (paused ? null : npcTarget()),
  mood() {
    // Here: the boss.
    if (P.pos.y < -3) return 'sea';
    return P.pos.y > SKY_Y - 12 ? 'sky' : null;
  },
  goals: islandGoals,
};
