/*
 * Makes the cow and the sheep out of simple toon solids. The first call for a kind builds its
 * parts in a group, fuses them and keeps the result; each call then hands out a clone. Clones have
 * places of their own but share geometry and materials, so a change to a material shows on all of
 * that kind.
 */
import { Group, type Mesh } from 'three';
import { GFX } from '../../core/graphics';
import { markFigure } from '../../drawing/figures';
import { fuse } from '../bake';
import { capsule, cone, fineSphere, type Point, QUARTER_TURN, SIDES } from '../shapes';
import { addBlob, addMesh, outlineMaterial, place } from '../toon';

const DARK = '#2B2F3A';
const OUTLINE = 0.022;

/** A cow, or a sheep for any other kind. It looks along +z and stands on its origin. */
export function farmAnimalModel(kind: string): Group {
  // The key is the kind as given: two unknown kinds both become sheep, yet each is built and kept
  // separately.
  const model = models.get(kind) ?? makeModel(kind);
  models.set(kind, model);
  return kind === 'cow' ? markFigure(model.clone(), 2, 1.3) : markFigure(model.clone(), 1.5, 1);
}

function makeModel(kind: string): Group {
  const animal = new Group();
  if (kind === 'cow') buildCow(animal);
  else buildSheep(animal);
  // The parts have just been placed, so their world matrices must be worked out before they are
  // fused.
  animal.updateMatrixWorld(true);
  // The list is copied, so that taking children out of the animal cannot disturb it.
  fuse(animal, [...animal.children] as Mesh[], GFX > 0 ? outlineMaterial(OUTLINE) : null);
  return animal;
}

/** All of a kind share their shapes. */
const models = new Map<string, Group>();

/**
 * Each layer stands a little further out than the one behind: the fronts lie at z + 0.085, 0.1 and
 * 0.11. The glint is shifted the same way in both eyes, not mirrored.
 */
function eyes(animal: Group, x: number, y: number, z: number): void {
  for (const side of SIDES) {
    addBlob(animal, '#FFFFFF', side * x, y, z, 0.085);
    addBlob(animal, '#1B1847', side * x, y, z + 0.045, 0.055);
    addBlob(animal, '#FFFFFF', side * x + 0.02, y + 0.025, z + 0.092, 0.018);
  }
}

function legs(animal: Group, color: string, length: number, hoof: string): void {
  for (const x of SIDES)
    for (const z of SIDES) {
      // The centre rises with half the length, so a longer leg grows upwards and its foot stays
      // put: 0.42 gives 0.41.
      addMesh(animal, capsule(0.12, length), color, 0.27 * x, 0.2 + length / 2, 0.42 * z);
      addMesh(animal, capsule(0.125, 0.04), hoof, 0.27 * x, 0.13, 0.42 * z);
    }
}

function buildCow(cow: Group): void {
  const lying: Point = [QUARTER_TURN, 0, 0];
  place(cow, capsule(0.5, 0.9), '#FFFFFF', [0, 1.05, 0], { turn: lying });
  for (const [x, y, z, size] of [
    [0.34, 1.3, 0.3, 0.22],
    [-0.36, 1.2, -0.1, 0.24],
    [0.3, 1.15, -0.5, 0.26],
    [-0.2, 1.42, 0.45, 0.17],
  ] as const)
    addBlob(cow, DARK, x, y, z, size);
  addBlob(cow, '#FFFFFF', 0, 1.45, 1.02, 0.34, 0.36, 0.34);
  addBlob(cow, '#F7A8C4', 0, 1.3, 1.3, 0.24, 0.17, 0.16);
  eyes(cow, 0.15, 1.54, 1.29);
  for (const side of SIDES) {
    addBlob(cow, DARK, side * 0.08, 1.34, 1.45, 0.03);
    addBlob(cow, DARK, side * 0.4, 1.6, 0.95, 0.17, 0.08, 0.07);
    // The roll changes sign with the side, so both horns lean outwards.
    place(cow, cone(0.07, 0.24, 8), '#EFE3C0', [side * 0.2, 1.86, 0.98], { turn: [0, 0, -side * 0.35] });
  }
  legs(cow, '#FFFFFF', 0.42, DARK);
  addBlob(cow, '#F7A8C4', 0, 0.62, -0.3, 0.2, 0.14, 0.2);
  place(cow, capsule(0.04, 0.5), DARK, [0, 0.98, -0.99], { turn: [0.25, 0, 0] });
}

function buildSheep(sheep: Group): void {
  const wool = '#F6F1E4';
  addMesh(sheep, fineSphere(), wool, 0, 0.92, 0, 0.58, 0.52, 0.7);
  // Eight tufts, 45 degrees apart, alternate between heights 1.08 and 1.2. An odd number would put
  // two low ones side by side where the ring closes.
  for (let i = 0; i < 8; i++) {
    const angle = (i * Math.PI) / 4;
    addBlob(sheep, wool, 0.36 * Math.sin(angle), 1.08 + 0.12 * (i % 2), 0.46 * Math.cos(angle), 0.27);
  }
  addBlob(sheep, '#3A3A44', 0, 1.12, 0.82, 0.24, 0.28, 0.26);
  addBlob(sheep, wool, 0, 1.38, 0.76, 0.2, 0.14, 0.18);
  eyes(sheep, 0.11, 1.2, 1.02);
  addBlob(sheep, '#F7A8C4', 0, 1.04, 1.08, 0.05, 0.035, 0.03);
  for (const side of SIDES) addBlob(sheep, '#3A3A44', side * 0.29, 1.2, 0.76, 0.13, 0.06, 0.07);
  legs(sheep, '#3A3A44', 0.3, '#26262E');
  addBlob(sheep, '#FFFFFF', 0, 1, -0.76, 0.14);
}
