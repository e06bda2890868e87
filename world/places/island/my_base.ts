/*
 * Draws the hero's own base, tells the parent page and the other players about it, and pays medals
 * for its creatures. myBase is the shared state: after a change renderMyBase redraws it, sendPets
 * has the creatures saved and tells the others, and sendBase only tells the others. Each frame
 * tickBase moves the label of the nearest creature, the light that leads home and the income
 * timer. askToLock starts a question, and a right answer sets a lock time that is sent along with
 * the base.
 */
import { CylinderGeometry, DoubleSide, type Group, Mesh, MeshBasicMaterial, type Sprite } from 'three';
import { critterKind, isCritter, petInc, RARITY_LABELS } from '../../../common/goods/critters';
import type { PerkId } from '../../../common/goods/perks';
import type { BasePet } from '../../../common/messages/island';
import { medalsW } from '../../../common/plural';
import { buildPet } from '../../characters/creatures/build_pet';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { showMsg } from '../../core/hud';
import { hasPerk, ME } from '../../core/me';
import { pointArrow } from '../../core/nav_arrow';
import { WNET, wsSend } from '../../core/net';
import { postToParent } from '../../core/parent';
import { paused } from '../../core/pause';
import { P } from '../../core/player';
import { askQuestion } from '../../core/questions';
import { type Base, type Point, W } from '../../core/world_record';
import { makeLabelSprite, removeLabelled } from '../../drawing/labels';
import { carrying } from './carrying';

/** Where the child's caught creatures live and earn medals. */
export const myBase = {
  /** Its place among the island's bases. */
  i: 0,
  pets: [] as BasePet[],
  /** Until when (wall clock, ms) nobody can steal from it. */
  lock: 0,
};

const BASE_PERKS: readonly PerkId[] = ['baseplus', 'basex1', 'basex2', 'basex3', 'basex4'];
const PROTECTION = 90_000;
const PAY_EVERY = 60;

/**
 * In the same order as myBase.pets: showPetLabel uses the index of one in the other, so both have
 * to change together.
 */
let petMeshes: Group[] = [];
let nameLabel: Sprite | null = null;
/** Shows the way home while a creature is carried. */
let baseBeam: Mesh<CylinderGeometry, MeshBasicMaterial> | null = null;
/** Over the creature next to the hero. */
let petLabel: { type: string; sprite: Sprite } | null = null;
let incomeTimer = 0;

export const ownBase = (): Base | undefined => W.bases[myBase.i];

const COLOURS = ['красную', 'синюю', 'зелёную', 'жёлтую'] as const;
/** For "to your red base". */
export const baseColour = (): string => COLOURS[myBase.i] ?? COLOURS[0];

/** How many creatures it holds. */
export function baseCap(): number {
  // From 8 with none of the perks to 18 with all five.
  return 8 + 2 * BASE_PERKS.filter(hasPerk).length;
}

/** The shop still sells room for more. */
export const canBaseGrow = () => !BASE_PERKS.every(hasPerk);

/** The places of a base are five in a row; the twenty-first stands on the first. */
export function baseSpot({ x0, z0, y }: Base, index: number): Point {
  // Index 7 gives column 2 and row 1, so that creature stands at x0 + 2.5 and z0 + 1.5.
  const place = index % 20;
  return { x: x0 + 0.5 + (place % 5), y, z: z0 + 0.5 + Math.floor(place / 5) };
}

export function settleBase(pets: readonly BasePet[]): void {
  // Entries that are empty or of an unknown type are dropped before anything is drawn or paid for.
  myBase.pets = pets.filter(pet => isCritter(pet?.type));
  renderMyBase();
}

/** To be called after every change of the own base. */
export function renderMyBase(): void {
  for (const pet of petMeshes) removeLabelled(pet);
  petMeshes = [];
  markBase();
  const base = ownBase();
  if (!base) return;
  petMeshes = myBase.pets.map(({ type }, i) => {
    const pet = buildPet(type, true);
    pet.position.copy(baseSpot(base, i));
    pet.rotation.y = Math.PI;
    scene.add(pet);
    return pet;
  });
}

/** The main page saves them, and friends see them. One that is only being moved stays saved, however the visit ends. */
export function sendPets(): void {
  // The creature in the hero's hands is added to the saved list only; sendBase sends the others
  // the list without it.
  const moved = carrying?.own ? [{ type: carrying.type }] : [];
  postToParent({ t: 'pets', pets: [...myBase.pets, ...moved] });
  sendBase();
}

export function sendBase(): void {
  const { i, pets, lock } = myBase;
  wsSend({ t: 'base', id: WNET.id, base: i, pets, lock });
}

export const middle = ({ x0, x1, z0, z1 }: Base) => ({ x: (x0 + x1) / 2, z: (z0 + z1) / 2 });

function markBase(): void {
  if (nameLabel) removeLabelled(nameLabel);
  // Taken from the old place first, as the base may have moved or have no entry in W.bases. The
  // beam itself is kept and set down again below.
  baseBeam?.removeFromParent();
  const base = ownBase();
  if (!base) return;
  const { x, z } = middle(base);
  nameLabel = makeLabelSprite(`🏠 База: ${ME.name || 'моя'}`, base.color, true);
  nameLabel.position.set(x, base.y + 3.6, z);
  nameLabel.scale.set(6.4, 0.8, 1);
  baseBeam ??= makeBeam();
  baseBeam.position.set(x, base.y + 20, z);
  scene.add(nameLabel, baseBeam);
}

function makeBeam(): NonNullable<typeof baseBeam> {
  const light = new MeshBasicMaterial({
    color: '#FFD24D',
    transparent: true,
    opacity: 0.35,
    side: DoubleSide,
    depthWrite: false,
  });
  // Open at both ends and 40 high; markBase puts its middle 20 above the base, so it rises from
  // the base's own height.
  const beam = new Mesh(new CylinderGeometry(0.6, 0.6, 40, 16, 1, true), light);
  beam.visible = false;
  return beam;
}

export function tickBase(dt: number): void {
  showPetLabel();
  showWayHome();
  payIncome(dt);
}

function showPetLabel(): void {
  let nearest: Group | undefined;
  // Shrinks with each closer creature, so the last match is the nearest; from 2.2 on none counts.
  let distance = 2.2;
  let type = '';
  for (const [i, pet] of petMeshes.entries()) {
    const away = pet.position.distanceTo(P.pos);
    if (away >= distance) continue;
    distance = away;
    nearest = pet;
    type = myBase.pets[i].type;
  }
  // With nobody near, type is empty and the label goes. Between two creatures of the same type the
  // label is kept and only moved.
  if (petLabel && petLabel.type !== type) {
    removeLabelled(petLabel.sprite);
    petLabel = null;
  }
  if (!nearest) return;
  petLabel ??= { type, sprite: makePetLabel(type) };
  petLabel.sprite.position.copy(nearest.position);
  petLabel.sprite.position.y += 1.9;
}

function makePetLabel(type: string): Sprite {
  const { n, r } = critterKind(type);
  const sprite = makeLabelSprite(`${n} · +${petInc(type)}/мин`, RARITY_LABELS[r][1]);
  sprite.scale.set(5, 0.6, 1);
  scene.add(sprite);
  return sprite;
}

function showWayHome(): void {
  const base = ownBase();
  const isShown = carrying !== null && base !== undefined;
  if (baseBeam) baseBeam.visible = isShown;
  if (!isShown || !baseBeam) return;
  baseBeam.material.opacity = 0.25 + Math.sin(4 * worldClock) * 0.12;
  pointArrow('К базе', middle(base));
}

function payIncome(dt: number): void {
  incomeTimer += dt;
  if (incomeTimer < PAY_EVERY) return;
  // Time beyond the minute is dropped, and a base without creatures starts its minute anew as
  // well.
  incomeTimer = 0;
  const isDoubled = ME.x2 > Date.now();
  // Doubling is decided at the moment of paying, for the whole minute: incomes of 3 and 5 give 8,
  // or 16 while ME.x2 still lies ahead.
  const sum = myBase.pets.reduce((all, { type }) => all + petInc(type), 0) * (isDoubled ? 2 : 1);
  if (sum === 0) return;
  postToParent({ t: 'income', n: sum });
  showMsg(`Чудики принесли ${medalsW(sum)}!`, 3);
}

export function askToLock(): void {
  if (paused) return;
  if (myBase.lock > Date.now()) showMsg('База уже под защитой.', 2);
  else askQuestion('lock', 2, lockAnswered);
}

function lockAnswered(right: boolean): void {
  if (!right) return showMsg('Не вышло. Попробуй ещё раз.', 2.5);
  myBase.lock = Date.now() + PROTECTION;
  // Friends keep the lock time together with the base, so they need the new one at once.
  sendBase();
  showMsg('База под защитой 90 секунд!', 3);
}
