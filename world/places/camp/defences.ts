/*
 * Shows fence and stakes around the fire as the camp's build state has them. startDefences makes
 * every part once, hidden, and must run before showDefences, which then only switches visibility.
 * A part has the index of its sector, as in the state.
 */
import { ConeGeometry, Group, Mesh, type Object3D } from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { scene } from '../../core/graphics';
import { type Box, litBoxes } from '../../drawing/box_model';
import { makeMaterial } from '../../drawing/materials';
import { FIRE, GROUND, SECTOR, SECTORS } from './layout';
import type { CampState } from './state';

const FENCE_RADIUS = 9.5;
const STAKES_RADIUS = 13;
/** A part of the fence that is weaker leans. */
const SHAKY = 1.5;

/** Five posts and two rails, seen from the fire: the middle of the part lies along +z. */
function fencePart(isLeaning: boolean): Object3D {
  // The chord of one sector, 2 · 9.5 · sin 22.5°, about 7.27: a straight rail reaches as far
  // sideways as the end posts.
  const width = 2 * FENCE_RADIUS * Math.sin(SECTOR / 2);
  const posts = Array.from({ length: 5 }, (_, i): Box => {
    // Runs from -22.5° to 22.5°, so the end posts of neighbouring parts stand on the same spot.
    const angle = (i / 4 - 0.5) * SECTOR;
    const at = [FENCE_RADIUS * Math.sin(angle), 0.7, FENCE_RADIUS * Math.cos(angle)] as const;
    return { size: [0.2, 1.4, 0.2], at, color: '#8B5A2B' };
  });
  const rails = [0.4, 1.1].map((y): Box => {
    return { size: [width, 0.14, 0.1], at: [0, y, FENCE_RADIUS - 0.1], color: '#A0632F' };
  });
  const lean = (box: Box, i: number): Box => ({ ...box, roll: i % 2 === 1 ? 0.2 : -0.15 });
  // A whole rail would leave the ground at one end.
  return litBoxes(
    isLeaning ? [...posts.map(lean), ...rails.map(rail => ({ ...rail, roll: 0.05 }))] : [...posts, ...rails],
  );
}

function stakesPart(): Object3D {
  // Tilting and moving outwards come before the last turn, which then carries each cone around the
  // fire. They stand at -18°, -9°, 0°, 9° and 18°, so the gaps stay even across parts.
  const cones = Array.from({ length: 5 }, (_, j) =>
    new ConeGeometry(0.16, 1.1, 5)
      .rotateX(0.5)
      .translate(0, 0.45, STAKES_RADIUS)
      .rotateY(((j + 0.5) / 5 - 0.5) * SECTOR),
  );
  const stakes = new Mesh(mergeGeometries(cones), makeMaterial('#C48B52'));
  stakes.castShadow = true;
  return stakes;
}

/** One of a thing for each part of the ring, hidden. */
function ringOf(part: Object3D): Object3D[] {
  return Array.from({ length: SECTORS }, (_, i) => {
    const copy = part.clone();
    copy.position.set(FIRE.x, GROUND, FIRE.z);
    // Turns the middle of the part from +z to the middle of sector i as sectorOf counts it: part 0
    // is turned by 67.5° and ends up 22.5° from +x towards +z.
    copy.rotation.y = Math.PI / 2 - (i + 0.5) * SECTOR;
    copy.visible = false;
    return copy;
  });
}

let rings: Readonly<Record<'fence' | 'leaning' | 'stakes', Object3D[]>>;

export function startDefences(): void {
  rings = { fence: ringOf(fencePart(false)), leaning: ringOf(fencePart(true)), stakes: ringOf(stakesPart()) };
  scene.add(new Group().add(...rings.fence, ...rings.leaning, ...rings.stakes));
}

export function showDefences({ fence, stakes }: CampState['build']): void {
  for (let i = 0; i < SECTORS; i++) {
    const strength = fence[i]!;
    rings.fence[i]!.visible = strength >= SHAKY;
    rings.leaning[i]!.visible = strength > 0 && strength < SHAKY;
    rings.stakes[i]!.visible = stakes[i]!;
  }
}
