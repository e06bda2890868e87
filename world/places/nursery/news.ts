/*
 * Brings the meadow into line with each record from the main page. Pets are matched by id: known
 * ones are kept, changed ones are built anew, and absent ones are removed. The event is celebrated
 * after that, because it names a pet that has to be in NUR.pets already, and an open nursery menu
 * is redrawn last.
 */
import type { NurseryEvent, NurseryInfo } from '../../../common/messages/pets';
import { showMsg } from '../../core/hud';
import { menuFor } from '../../core/list_menu';
import type { SoundName } from '../../core/recipes';
import { sfx } from '../../core/sfx';
import { sparkBurst } from '../../drawing/sparks';
import { type MeadowPet, removeNurseryPet, spawnNurseryPet } from './meadow_pet';
import { NUR } from './nursery';
import { showStreak } from './signs';
import { jump, swell } from './wandering';

/** Takes over what the main page tells, and shows what has happened. */
export function nurseryApply(info: NurseryInfo, event: NurseryEvent = {}): void {
  NUR.info = info;
  // Begins as a copy of all pets shown; each one found in the record is struck off, so what
  // remains after the loop has left the record.
  const left = new Map(NUR.pets);
  for (const p of info.pets) {
    const old = left.get(p.u);
    left.delete(p.u);
    // Stage and rarity decide the model, halo and ring. If both are as before, swapping p is
    // enough, and the pet keeps its place and its walk.
    if (old && old.p.st === p.st && old.p.prem === p.prem) {
      old.p = p;
      continue;
    }
    if (old) removeNurseryPet(old);
    // A Map keeps the position of a key that is set again, so a pet that grew stays in its old
    // place in the order.
    NUR.pets.set(p.u, spawnNurseryPet(p, old?.g.position));
  }
  for (const [u, pet] of left) {
    removeNurseryPet(pet);
    NUR.pets.delete(u);
  }
  showStreak(info.streak.n);
  celebrate(event);
  if (menuFor === 'nur') NUR.reopen?.();
}

/** How each event looks and sounds. Of several the first one counts. */
const SHOWN: readonly (readonly [name: keyof NurseryEvent, sound: SoundName, sparks: string])[] = [
  ['evo', 'magic', '#FFD84D'],
  ['hatch', 'magic', '#FFD84D'],
  ['fed', 'munch', '#FF7AC8'],
  ['play', 'squeak', '#FF7AC8'],
  ['gift', 'chest', '#7CFF9B'],
];

function celebrate(event: NurseryEvent): void {
  for (const [name, sound, sparks] of SHOWN) {
    // An event that is absent, or whose pet isn't on the meadow, finds no pet here, and the next
    // row gets its turn.
    const pet = NUR.pets.get(event[name] ?? '');
    if (!pet) continue;
    const { x, y, z } = pet.g.position;
    sfx(sound);
    sparkBurst({ x, y: y + 1, z }, sparks);
    react(name, pet);
    return;
  }
}

function react(name: keyof NurseryEvent, pet: MeadowPet): void {
  const { n, fem } = pet.p;
  if (name !== 'gift') jump(pet);
  if (name === 'evo') {
    swell(pet);
    showMsg(`✨ Эволюция! ${n} ${fem ? 'выросла' : 'вырос'}!`, 4);
  }
  if (name === 'hatch') {
    swell(pet);
    showMsg(`🥚 Новый питомец: ${n}!`, 4);
  }
}
