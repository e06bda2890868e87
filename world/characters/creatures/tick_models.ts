/*
 * Advances the modelled creatures by one frame. It moves the shared rainbow material along its
 * colours, then goes through PET3D.live, dropping creatures without a parent and ticking the
 * others. Owners just set positions: speed comes from the way covered since the last tick, is
 * smoothed, and picks the clip and its pace. A clip that plays once comes before all this.
 */
import { SRGBColorSpace } from 'three';
import { clamp } from '../../../common/numbers';
import { worldClock } from '../../core/clock';
import { GFX } from '../../core/graphics';
import { P } from '../../core/player';
import { trailEmit } from '../../drawing/sparkles';
import { finishClip, petClipOnce, playModelClip } from './clips';
import { type CreatureModel, hasModel, type ModelledCreature, shownTop } from './creature';
import { PET3D } from './pet3d';

/** Nobody sees farther creatures move. */
const REACH = 50;
/** Units a second. */
const WALKS = 0.5;
const RUNS = 4.5;
/** Seconds in which the rainbow mane goes through all colours. */
const RAINBOW = 6.5;

/** Moves every creature that has a model: its clip follows the way its owner moves it. */
export function tickPetModels(dt: number): void {
  if (PET3D.rainbow) {
    const hue = (worldClock / RAINBOW) % 1;
    PET3D.rainbow.color.setHSL(hue, 0.85, 0.64, SRGBColorSpace);
    PET3D.rainbow.emissive.setHSL(hue, 1, 0.4, SRGBColorSpace);
  }
  for (const pet of PET3D.live) {
    if (!hasModel(pet)) continue;
    if (pet.parent) tickPet(pet, dt);
    else dropPet(pet);
  }
}

function dropPet(pet: ModelledCreature): void {
  // Taking the current entry out of a Set during for...of makes the loop skip no other.
  PET3D.live.delete(pet);
  // instantiatePetModel hangs all skins of a copy on one skeleton, so disposing the first one's is
  // enough.
  pet.userData.model.skins[0]?.skeleton.dispose();
}

function tickPet(pet: ModelledCreature, dt: number): void {
  if (!shownTop(pet)) return;
  const { userData, position } = pet;
  const { model, def, last } = userData;
  if (position.distanceToSquared(P.pos) > REACH ** 2) {
    // Otherwise the whole way covered out of reach would count as one frame's step on return.
    last.copy(position);
    return;
  }
  if (model.once) return finishClip(model, dt);
  if (def.boss && attacks(pet, dt)) return;

  const speed = Math.hypot(position.x - last.x, position.z - last.z) / Math.max(dt, 0.001);
  last.copy(position);
  // Closes 8 * dt of the gap, about 13% at 60 frames a second, so one uneven step doesn't switch
  // the clip. The limit of 1 prevents overshooting after a long frame.
  userData.spd += (speed - userData.spd) * Math.min(1, 8 * dt);
  const { spd } = userData;
  if (def.trail && GFX > 0 && spd > 1) trailEmit(userData, position, dt, 'unicorn', 0.12);
  if (model.wingG) flap(model.wingG, userData.inAir === true);

  const clip = spd > RUNS ? 'run' : spd > WALKS ? 'walk' : 'idle';
  playModelClip(model, clip);
  // Walking at 3 units a second plays the clip at 3 / 2.4 = 1.25 times its pace.
  if (model.cur && clip !== 'idle') model.cur.timeScale = clamp(spd / (clip === 'run' ? 6 : 2.4), 0.6, 2.2);
  model.mixer.update(dt);
}

/** A boss attacks 3 seconds after it is first met, then every 4 to 7. */
function attacks(boss: ModelledCreature, dt: number): boolean {
  const { userData } = boss;
  // Counts only in ticks that get this far, so it rests while the boss is out of reach or playing
  // a clip once.
  userData.bt = (userData.bt ?? 3) - dt;
  if (userData.bt > 0) return false;
  userData.bt = 4 + Math.random() * 3;
  petClipOnce(boss, 'attack');
  return true;
}

function flap([left, right]: NonNullable<CreatureModel['wingG']>, inAir: boolean): void {
  const beat = Math.sin(worldClock / (inAir ? 0.12 : 0.48));
  // Swings between -0.43 and 0.67 in the air, but only 0 to 0.24 on the ground.
  const turn = 0.12 + beat * (inAir ? 0.55 : 0.12);
  left.rotation.z = -turn;
  right.rotation.z = turn;
}
