import { CylinderGeometry, Mesh, type Object3D, SphereGeometry, Vector3 } from 'three';
import type { Levels } from '../../common/goods/fighting_skills';
import type { Avatar } from '../characters/avatar_parts';
import type { BoneName, Bones } from '../characters/bones';
import { glowMaterial } from '../drawing/materials';

/** Straps on the body tell how far a skill has grown. A colour begins where the arena's next bot stands. */
const RANKS = [
  { from: 1, colour: '#FFFFFF', name: 'белые' },
  { from: 5, colour: '#FFD23F', name: 'жёлтые' },
  { from: 11, colour: '#3FBF6B', name: 'зелёные' },
  { from: 60, colour: '#2F8FE8', name: 'синие' },
  { from: 250, colour: '#9B4DE0', name: 'фиолетовые' },
  { from: 800, colour: '#FF9F1C', name: 'огненные' },
] as const;

export const rankOf = (level: number) => RANKS.findLast(({ from }) => level >= from);

interface Strap {
  /** The bones between which it sits, and how far on the way. */
  from: BoneName;
  to: BoneName;
  at: number;
  radius: number;
}

const pair = (from: string, to: string, at: number, radius: number): Strap[] =>
  ['l', 'r'].map(side => ({
    from: `${from}_${side}` as BoneName,
    to: `${to}_${side}` as BoneName,
    at,
    radius,
  }));

/** By skill: wrists, ankles, the belt, upper arms. */
const STRAPS: readonly (readonly Strap[])[] = [
  pair('lowerarm', 'hand', 0.62, 0.135),
  pair('calf', 'foot', 0.55, 0.15),
  [{ from: 'pelvis', to: 'spine_01', at: 0.7, radius: 0.285 }],
  pair('upperarm', 'lowerarm', 0.62, 0.14),
];
const STRAP_HEIGHT = 0.1;

const strapShape = new CylinderGeometry(1, 1, 1, 20);
const gloveShape = new SphereGeometry(0.17, 16, 12);
for (const shape of [strapShape, gloveShape]) shape.userData['shared'] = true;
const UP = new Vector3(0, 1, 0);

/** What each hero wears of it, for which levels, to be taken off again. */
const worn = new WeakMap<Avatar, { pieces: Object3D[]; of: string }>();

const placeOf = (bones: Bones, name: BoneName) =>
  new Vector3().setFromMatrixPosition(bones[name].matrixWorld);

/** Straps for the skills, and in the arena gloves. Heroes without bones go without. May be called every frame. */
export function dressFighter(figure: Avatar, levels: Levels, gloves = ''): void {
  const of = `${levels} ${gloves}`;
  const before = worn.get(figure);
  if (before?.of === of) return;
  for (const piece of before?.pieces ?? []) piece.removeFromParent();
  const { bones } = figure.parts;
  if (!bones) return;
  figure.g.updateMatrixWorld(true);
  const pieces = levels.flatMap((level, skill) => {
    const rank = rankOf(level);
    return rank ? STRAPS[skill]!.map(strap => buildStrap(bones, strap, rank.colour)) : [];
  });
  if (gloves) pieces.push(...(['l', 'r'] as const).flatMap(side => buildGlove(bones, side, gloves)));
  worn.set(figure, { pieces, of });
}

function buildStrap(bones: Bones, { from, to, at, radius }: Strap, colour: string): Mesh {
  const start = placeOf(bones, from);
  const end = placeOf(bones, to);
  const mesh = new Mesh(strapShape, glowMaterial(colour, 0.25));
  mesh.position.lerpVectors(start, end, at);
  mesh.quaternion.setFromUnitVectors(UP, end.sub(start).normalize());
  mesh.scale.set(radius, STRAP_HEIGHT, radius);
  bones[from].attach(mesh);
  return mesh;
}

function buildGlove(bones: Bones, side: 'l' | 'r', colour: string): Mesh[] {
  const hand = placeOf(bones, `hand_${side}`);
  const ahead = hand
    .clone()
    .sub(placeOf(bones, `lowerarm_${side}`))
    .normalize();
  const glove = new Mesh(gloveShape, glowMaterial(colour, 0.15));
  glove.position.copy(hand).addScaledVector(ahead, 0.1);
  const cuff = new Mesh(strapShape, glowMaterial('#FFFFFF', 0.15));
  cuff.position.copy(hand).addScaledVector(ahead, -0.03);
  cuff.quaternion.setFromUnitVectors(UP, ahead);
  cuff.scale.set(0.13, 0.08, 0.13);
  bones[`hand_${side}`].attach(glove).attach(cuff);
  return [glove, cuff];
}
