import { buildPet } from '../characters/creatures/build_pet';
import { type Creature, hasModel } from '../characters/creatures/creature';
import { scene } from '../core/graphics';
import { isNearOnMap } from '../core/near';
import { petIncome, petModelScale } from './economy';
import { FARM } from './farm';
import { addRarityGlow, animateRarityGlow, type RarityGlow, removeRarityGlow } from './glow';
import { dropLabel, upsertLabel } from './labels';
import { EGG_HOME, petSpot } from './layout';
import { PET_NAMES, PET_RARITIES, type PetKind } from './pets';
import type { FarmRecord, Pet } from './record';
import { fmtOneDecimal } from './words';

/** A pet that runs on a pad, as it is seen. */
export interface PadPet {
  g: Creature;
  t: PetKind;
  /** Its pad. */
  k: number;
  /** Pets don't hop in step. */
  ph: number;
  p: Pet;
  glow: RarityGlow | null;
}

const HEIGHT = 0.55;
/** So fast does the ground move under a pet, in units a second. */
const PACE = 6.6;
const NAME_REACH = 14;

/** Keeps the model that stands there for a pet that looks the same. */
export function showPadPet(pad: number, pet: Pet | undefined): void {
  const shown = FARM.pets[pad];
  if (shown && (shown.t !== pet?.t || shown.p.r !== pet.r)) {
    shown.g.removeFromParent();
    if (shown.glow) removeRarityGlow(shown.glow);
    dropLabel(`pet${pad}`);
    FARM.pets[pad] = null;
  }
  if (!pet) return;
  const view = FARM.pets[pad] ?? bringPet(pad, pet);
  FARM.pets[pad] = view;
  view.p = pet;
  view.g.scale.setScalar(petModelScale(pet.lv, pet.t));
}

function bringPet(pad: number, pet: Pet): PadPet {
  const g = buildPet(pet.t, true);
  const [x, z] = petSpot(EGG_HOME, pad);
  g.position.set(x, HEIGHT, z);
  scene.add(g);
  return { g, t: pet.t, k: pad, ph: 6 * Math.random(), p: pet, glow: addRarityGlow(pet.r, g.position) };
}

export function tickPadPet(view: PadPet, farm: FarmRecord, t: number, dt: number): void {
  const { g, p, k, ph, glow } = view;
  g.position.y = HEIGHT + 0.07 * Math.abs(Math.sin(7 * t + ph));
  if (hasModel(g)) {
    // It stays where it is, but runs as if the belt were the ground.
    g.userData.last.copy(g.position);
    g.userData.last.z -= PACE * dt;
  }
  if (glow) animateRarityGlow(glow, g, ph, t, dt);

  const { x, z } = g.position;
  if (!isNearOnMap(x, z, NAME_REACH)) return dropLabel(`pet${k}`);
  const income = fmtOneDecimal(petIncome(p, farm, FARM.cmb));
  const text = `${PET_NAMES[p.t]} · ур. ${p.lv} · +${income}/с`;
  const y = 1.8 + 2.3 * petModelScale(p.lv);
  upsertLabel(`pet${k}`, text, PET_RARITIES[p.r]!.c, [x, y, z]);
}
