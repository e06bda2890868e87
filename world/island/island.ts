import { buildPet } from '../characters/creature';
import { PETS, petInc } from '../core/critters';
import { publish } from '../core/exports';
import { carry, carrying, letGo } from './carrying';
import { baseCap, baseSpot, myBase, renderMyBase } from './my_base';
import { NPCS, npcTalk, spawnNpcs } from './npcs';
import { walkers } from './walkers';

/** What lives on the island, beside what its generator built. */
export function startIsland(): void {
  spawnNpcs();
  renderMyBase();
  publish({
    NPCS,
    npcTalk,
    PETS,
    petInc,
    buildPet,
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
}
