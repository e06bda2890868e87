/*
 * Gathers functions and objects of the island in one table, members, for use from outside. Most
 * are passed on as they are.
 */
import { PETS, petInc } from '../../../common/goods/critters';
import { foundSecrets } from '../../finds/secrets';
import { BOSS, bossSet } from './boss/raid';
import { carry, carrying, letGo } from './carrying';
import { animals } from './meadow';
import { baseCap, baseSpot, myBase, renderMyBase } from './my_base';
import { NPCS, npcTalk } from './npcs';
import { skyTick } from './sky/sky_island';
import { islTarget } from './targets';
import { UNI } from './unicorn_chest';
import { walkers } from './walkers';

export const members = {
  BOSS,
  bossSet,
  UNI,
  ISL: { on: true, secrets: foundSecrets, animals, lightsAdded: true },
  islTarget,
  // Takes dt first but drops it, as the sky needs the time alone.
  skyTick: (_dt: number, time: number) => skyTick(time),
  NPCS,
  npcTalk,
  PETS,
  petInc,
  walkers,
  myBase,
  renderMyBase,
  baseCap,
  baseSpot,
  // A getter reads the binding at each access; a plain property would keep the value from when
  // this module loaded.
  get carrying() {
    return carrying;
  },
  setCarry: (pet: { type: string; hold?: boolean; from?: string } | null) =>
    pet ? carry(pet.type, pet.hold, pet.from) : letGo(),
};
