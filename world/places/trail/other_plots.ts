import { TRAIL_PLOTS } from '../../../common/trail';
import { buildPet } from '../../characters/creatures/build_pet';
import type { Creature } from '../../characters/creatures/creature';
import { scene } from '../../core/graphics';
import { wsSend } from '../../core/net';
import { petModelScale } from '../../farm/economy';
import { FARM } from '../../farm/farm';
import { petSpot, plotLayout } from '../../farm/layout';
import type { PetKind } from '../../farm/pets';
import { hangPlotSign, ownPlot } from './own_plot';
import { EGG } from './state';

/** Of a pet on another child's pad: its kind, its rarity and its level. */
export type PadReport = readonly [t: PetKind, r: number, lv: number] | null;

const shown = new Map<number, { look: string; creatures: readonly Creature[] }>();

const isOwn = (slot: number) => slot === EGG.slot || slot === ownPlot;

/** Without a name the plot is free. */
export function showOwner(slot: number, name?: string): void {
  if (isOwn(slot)) return;
  if (name !== undefined) return hangPlotSign(slot, `🏠 ${name}`, '#FFFFFF');
  hangPlotSign(slot, '🏠 Свободная база', '#C0C6D0');
  showPlotPets(slot, []);
}

export function offerPlots(): void {
  for (const slot of TRAIL_PLOTS) showOwner(slot);
}

export function showPlotPets(slot: number, pets: readonly PadReport[]): void {
  if (isOwn(slot)) return;
  // A report comes after each change of the farm, most of which leave the pads as they are.
  const look = JSON.stringify(pets);
  const old = shown.get(slot);
  if (old?.look === look) return;
  for (const pet of old?.creatures ?? []) pet.removeFromParent();
  const layout = plotLayout(slot);
  const creatures = pets.flatMap((report, pad) => {
    if (!report) return [];
    const [kind, , level] = report;
    const pet = buildPet(kind, true);
    const [x, z] = petSpot(layout, pad);
    pet.position.set(x, 0.55, z);
    pet.scale.setScalar(petModelScale(level, kind));
    return pet;
  });
  if (creatures.length) scene.add(...creatures);
  shown.set(slot, { look, creatures });
}

/** Several changes in a row are told as one. */
const WAIT = 800;
let waiting = 0;

/** Tells the others who runs on the child's own pads. */
export function sendPlotPets(): void {
  clearTimeout(waiting);
  waiting = window.setTimeout(() => {
    const { s: farm } = FARM;
    if (!farm) return;
    const pets = farm.pads.map(index => {
      const pet = farm.pets[index ?? -1];
      return pet ? [pet.t, pet.r, pet.lv] : null;
    });
    wsSend({ t: 'egp', pets });
  }, WAIT);
}
