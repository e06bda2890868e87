/*
 * Moves creatures between the hero's hands and the hero's own base. bringHome needs no key and
 * puts a carried creature down when there is room, while swapTarget and takeTarget offer actions
 * to replace a weaker creature or to pick one up. They share carrying and myBase.pets, and each
 * change to that list is followed by a redraw and by sendPets. The hold flag links them: a
 * creature just taken from the base stays in the hands until bringHome has seen the hero outside.
 */
import { critterKind, isChampion, petInc } from '../../../common/goods/critters';
import { showMsg } from '../../core/hud';
import { isNear } from '../../core/near';
import { paused } from '../../core/pause';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import type { Target } from '../../core/target';
import { warnNow } from '../../core/warning';
import type { Base } from '../../core/world_record';
import { sparkBurst } from '../../drawing/sparks';
import { carry, carrying, letGo } from './carrying';
import { baseCap, baseSpot, canBaseGrow, myBase, ownBase, renderMyBase, sendPets } from './my_base';
import { keepStolen } from './theft';

/**
 * Widens the base on each side: with x1 = 5 the hero is inside while x is below 5.3.
 */
const EDGE = 0.3;
const GOLD = '#FFC93C';

const name = (type: string) => critterKind(type).n;

function isInside({ x0, x1, z0, z1 }: Base): boolean {
  const { x, z } = P.pos;
  return x > x0 - EDGE && x < x1 + EDGE && z > z0 - EDGE && z < z1 + EDGE;
}

/** A carried creature needs no key: it stays where the hero brings it, if there is room. */
export function bringHome(): void {
  const base = ownBase();
  if (!base || !carrying) return;
  // Only this ends the hold. Without it a creature taken from the base could not be put back
  // there.
  if (!isInside(base)) carrying.hold = false;
  if (!isBrought(base)) return;
  // An own creature passes even at the limit, since it gave up its place in the list when it was
  // taken.
  if (myBase.pets.length >= baseCap() && !carrying.own) {
    // With a weaker creature on the base there is no warning, as swapTarget offers the exchange
    // instead.
    if (weakerPet() < 0) {
      const more = canBaseGrow() ? ' Расширить базу можно в Лавке → «Плюхи».' : '';
      warnNow('base', `База заполнена, а этот чудик не лучше твоих.${more}`);
    }
  } else if (!paused) placeCarried(base);
}

/** A creature comes from elsewhere and may stay. */
const isBrought = (base: Base) => carrying !== null && !carrying.hold && isInside(base);

function placeCarried(base: Base): void {
  if (!carrying) return;
  // Read before letGo, which sets carrying to null.
  const { type, from } = carrying;
  sfx('coin');
  myBase.pets.push({ type });
  // The hands must be empty before changed sends the list: a carried own creature is saved along
  // with those on the base and would be there twice.
  letGo();
  keepStolen(from);
  changed(base, myBase.pets.length - 1);
  showMsg(`${name(type)} теперь живёт на твоей базе и приносит медали!`, 4);
}

function changed(base: Base, index: number): void {
  renderMyBase();
  sendPets();
  sparkBurst(baseSpot(base, index), GOLD);
}

/** The creature of the base that earns least, if it earns less than the carried one; champions stay. -1 for none. */
function weakerPet(): number {
  // The strict comparison keeps the first of equals. With earnings of 3, 1 and 1 the weakest is
  // index 1, and the carried creature must earn more than 1 to take its place.
  let weakest = -1;
  for (const [i, { type }] of myBase.pets.entries())
    if (!isChampion(type) && (weakest < 0 || petInc(type) < petInc(myBase.pets[weakest].type))) weakest = i;
  if (weakest < 0 || !carrying) return -1;
  return petInc(carrying.type) > petInc(myBase.pets[weakest].type) ? weakest : -1;
}

/** On a full base a better creature may take the place of a weaker one. */
export function swapTarget(): Target | null {
  const base = ownBase();
  if (!base || !carrying || carrying.own || !isBrought(base) || myBase.pets.length < baseCap()) return null;
  const idx = weakerPet();
  if (idx < 0) return null;
  const text = `[E] Поменять: ${name(myBase.pets[idx].type)} уйдёт, а ${name(carrying.type)} останется`;
  return { kind: 'swap', text, act: () => swapCarried(idx) };
}

function swapCarried(idx: number): void {
  const base = ownBase();
  const old = myBase.pets[idx];
  // The action runs later than the offer, so the base, the old creature and the hands are looked
  // at again.
  if (!base || !old || !carrying) return;
  const { type, from } = carrying;
  myBase.pets[idx] = { type };
  letGo();
  keepStolen(from);
  changed(base, idx);
  showMsg(`${name(type)} занял место, ${name(old.type)} ушёл гулять.`, 4);
}

export function takeTarget(): Target | null {
  const base = ownBase();
  if (!base || carrying || !isInside(base)) return null;
  // A creature's index in the list is also the index of its spot. If two spots are in reach, the
  // lower index wins.
  const idx = myBase.pets.findIndex((_, i) => isNear(baseSpot(base, i), 1.3));
  if (idx < 0) return null;
  const text = `[E] Взять чудика ${name(myBase.pets[idx].type)} (переставить или поменять)`;
  return { kind: 'take', text, act: () => takeFromBase(idx) };
}

function takeFromBase(idx: number): void {
  if (!myBase.pets[idx] || carrying) return;
  const [{ type }] = myBase.pets.splice(idx, 1);
  // Comes before sendPets, so that the creature is still saved as living here while it is carried.
  carry(type, true);
  renderMyBase();
  sendPets();
  showMsg(`Несёшь ${name(type)}. Выйди с базы и вернись — он встанет на место, или отнеси на другую.`, 5);
}
