/*
 * Builds a hero from the common avatar, hangs armour, wings and a crown on his bones, and gives
 * him a sword. Pieces are placed in world coordinates while he stands in his first pose, then
 * handed to their bones, which carry them from then on. The returned `tk` beats the wings, turns
 * the crown, bobs the body and keeps the sword at the hand. The pet goes out through `withHalo`,
 * with its light.
 */
import { MeshBasicMaterial, type Object3D, Quaternion, TorusGeometry, Vector3 } from 'three';
import { buildAvatar } from '../../avatar';
import type { BoneName } from '../../bones';
import { SIDES } from '../../shapes';
import { armour, DARK_GOLD, GOLD } from './archangel_armour';
import { archangelWing } from './archangel_feathers';
import { type ExclusivePet, withHalo } from './exclusive_pet';
import { blade, box, cone, glowingShape, type Part, tube } from './glowing_shape';

const RAYS = 12;

/** It shines in every light. */
const CROWN_PAINT = new MeshBasicMaterial({ vertexColors: true, toneMapped: false });
// One material serves every crown, and this flag tells so to whoever handles it.
CROWN_PAINT.userData['shared'] = true;

const CROWN: readonly Part[] = [
  { solid: () => new TorusGeometry(0.24, 0.022, 8, 28), color: '#FFE45C', at: [0, 0, 0] },
  ...Array.from({ length: RAYS }, (_, k): Part => {
    // Each ray points away from the middle. For k = 3 the angle is a quarter turn: the ray sits at
    // x 0.4, y 0, and is turned by the same angle clockwise, from up to right.
    const angle = (2 * Math.PI * k) / RAYS;
    return {
      solid: cone(0.03, 0.3, 8),
      color: '#FFE98A',
      at: [0.4 * Math.sin(angle), 0.4 * Math.cos(angle), 0],
      turn: [0, 0, -angle],
    };
  }),
];

/**
 * A quarter turn about z, which takes what lies along +x to -y.
 */
const DOWN = [0, 0, -Math.PI / 2] as const;
/**
 * The three blades lie inside one another. Each narrower one is slightly thicker, so it stands out
 * of the wider one instead of vanishing in it.
 */
const SWORD: readonly Part[] = [
  { solid: box(0.24, 0.035, 0.035), color: GOLD, at: [0, 0.03, 0], glow: 0.6 },
  { solid: tube(0.02, 0.02, 0.1, 8), color: DARK_GOLD, at: [0, 0.1, 0], glow: 0.4 },
  // A dark edge: before the sky the bright blade alone is lost.
  {
    solid: blade(1.06, 0.014, 0.14, { taper: 0.25 }),
    color: '#2F7FD0',
    at: [0, 0, 0],
    turn: DOWN,
    glow: 0.5,
  },
  {
    solid: blade(1, 0.018, 0.075, { taper: 0.2 }),
    color: '#EAF7FF',
    at: [0, 0, 0],
    turn: DOWN,
    glow: 1,
  },
  {
    solid: blade(1, 0.022, 0.02, { taper: 0.2 }),
    color: '#9FD8FF',
    at: [0, 0, 0],
    turn: DOWN,
    glow: 0.8,
  },
];

/** A hero in golden armour, with wings, a crown of rays and a sword. */
export function buildArchangel(): ExclusivePet {
  const { g, parts } = buildAvatar({
    skin: '#FFDDBA',
    eyes: '#3A6BC8',
    hair: 'long',
    hairC: '#B87A3C',
    top: 'jacket',
    topC: '#F2C14E',
    bottom: 'pants',
    bottomC: '#FFFFFF',
    shoes: 'boots',
    gloves: GOLD,
  });
  const { bones, rig } = parts;
  // `beside` reads the world matrices as they are, so they must be fresh before the first piece is
  // placed.
  g.updateMatrixWorld(true);
  const beside = (bone: BoneName, x = 0, y = 0, z = 0) =>
    new Vector3(x, y, z).add(new Vector3().setFromMatrixPosition(bones[bone].matrixWorld));
  // Place the piece first: `attach` keeps it where it is in the world. Its rotation relative to
  // the bone is noted afterwards, as the rest that `roll` starts from.
  const hang = (bone: BoneName, piece: Object3D) => {
    bones[bone].attach(piece);
    return { piece, rest: piece.quaternion.clone() };
  };
  for (const [bone, pieces] of armour((...at) => beside(...at).toArray()))
    hang(bone, glowingShape(`armour of the archangel on ${bone}`, pieces));
  const wings = SIDES.map(side => {
    const wing = archangelWing(side);
    wing.position.copy(beside('spine_03', 0.07 * side, 0.07, -0.12));
    return { ...hang('spine_03', wing), side };
  });
  const crown = glowingShape('crown of the archangel', CROWN, CROWN_PAINT);
  // Rises behind the head like a sun: further down the hair would hide it.
  crown.position.copy(beside('Head', 0, 0.9, -0.16));
  const halo = hang('Head', crown);
  const sword = glowingShape('sword of the archangel', SWORD);
  sword.name = 'sword';
  // The sword hangs in the group and not in the hand, so the hand's turning cannot tilt it.
  g.add(sword);

  // Taken once, so the bobbing does not add up; the body stays 0.02 to 0.08 above it.
  const height = rig.position.y;
  const tk = (t: number) => {
    // As the last frame posed it; the blade always hangs down.
    g.worldToLocal(bones.hand_r.getWorldPosition(sword.position));
    sword.position.y -= 0.02;
    sword.position.z += 0.05;
    // `side` mirrors the beat: one wing swings between -0.25 and 0.35, the other between -0.35 and
    // 0.25.
    for (const { piece, rest, side } of wings) roll(piece, rest, side * (0.05 + 0.3 * Math.sin(1.7 * t)));
    roll(halo.piece, halo.rest, 0.3 * t);
    rig.position.y = height + 0.05 + 0.03 * Math.sin(1.6 * t);
  };
  const light = { color: '#FFE9A0', opacity: 0.2, size: 2.2 };
  return withHalo(g, 'archangel', light, { tk, base: 0.2, kid: parts });
}

/**
 * Scratch value, overwritten by each call of `roll`.
 */
const turned = new Quaternion();
const FORWARD = new Vector3(0, 0, 1);

/** Turns a piece about its own z axis, from how it was hung. */
function roll(piece: Object3D, rest: Quaternion, angle: number): void {
  // Starting from `rest` each time keeps the angle absolute, so errors cannot pile up over the
  // frames.
  piece.quaternion.copy(rest).multiply(turned.setFromAxisAngle(FORWARD, angle));
}
