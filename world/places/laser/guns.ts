import { Color, DoubleSide, Group, Mesh, MeshBasicMaterial, Object3D, RingGeometry, Vector3 } from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { LT_GUNS } from '../../../common/goods/laser';
import type { Avatar, SkinnedParts } from '../../characters/avatar_parts';
import { reachArm } from '../../characters/reach';
import { addBox, type Box, litBoxes } from '../../drawing/box_model';
import type { Team } from './layout';
import { type GunKind, LT_TEAM_COLORS } from './state';

/** Milliseconds in which the rainbow gun goes through all colours. */
const RAINBOW = 1500;
const BODY = '#2A2F45';
const GRIP = '#1E2233';
const BARREL = '#3A4058';

interface GunModel {
  dark: readonly Box[];
  stripe: Box;
  tip: Box;
  gripR: readonly [number, number, number];
  gripL: readonly [number, number, number];
  /** Where it is held, before the chest. */
  at: readonly [number, number, number];
}

const MODELS: Readonly<Record<GunKind, GunModel>> = {
  rifle: {
    dark: [
      { size: [0.12, 0.16, 0.66], at: [0, 0, 0], color: BODY },
      { size: [0.07, 0.07, 0.34], at: [0, 0.02, 0.5], color: BARREL },
      { size: [0.08, 0.22, 0.1], at: [0, -0.17, -0.12], color: GRIP, tilt: 0.2 },
      { size: [0.09, 0.14, 0.26], at: [0, -0.03, -0.44], color: GRIP },
      { size: [0.05, 0.07, 0.16], at: [0, 0.12, 0.04], color: BARREL },
    ],
    stripe: { size: [0.02, 0.05, 0.5], at: [-0.07, 0.02, 0.02] },
    tip: { size: [0.11, 0.11, 0.1], at: [0, 0.02, 0.7] },
    gripR: [0, -0.16, -0.12],
    gripL: [0, -0.1, 0.24],
    at: [0.03, -0.02, 0.3],
  },
  pistol: {
    dark: [
      { size: [0.1, 0.14, 0.36], at: [0, 0, 0], color: BODY },
      { size: [0.08, 0.22, 0.1], at: [0, -0.16, -0.1], color: GRIP, tilt: 0.25 },
    ],
    stripe: { size: [0.02, 0.04, 0.28], at: [-0.06, 0.02, 0] },
    tip: { size: [0.09, 0.09, 0.08], at: [0, 0.02, 0.21] },
    gripR: [0, -0.15, -0.1],
    gripL: [0.06, -0.15, -0.08],
    at: [0.05, -0.02, 0.28],
  },
};
/** Of blocky heroes, who hold nothing. */
const BEFORE_BLOCKY = [0.3, 1.05, 0.35] as const;
/** Turns it ahead in the princess's hand. */
const RUBI_AIM = 2.5;

interface Gun {
  tip: Mesh;
  gripR: Object3D;
  gripL: Object3D;
}

const guns = new WeakMap<Avatar, Gun>();
export const hasGun = (avatar: Avatar): boolean => guns.has(avatar);

export function ltGunColor(id: string): string {
  if (id === 'g5') return `#${new Color().setHSL((performance.now() / RAINBOW) % 1, 1, 0.55).getHexString()}`;
  return (LT_GUNS.find(([gun]) => gun === id) ?? LT_GUNS[0])[3];
}

/** A gun in both hands, and the team's ring at the feet: plain for the blue, with rays for the orange. */
export function ltGunModel(avatar: Avatar, team: Team, color: string, kind: GunKind): void {
  const model = MODELS[kind];
  const group = new Group();
  group.scale.setScalar(0.5);
  group.add(litBoxes(model.dark, 0.1));
  const light = ({ size, at }: Box, glow: number) => addBox(group, ...size, color, ...at, glow);
  light(model.stripe, 0.8);
  const tip = light(model.tip, 1);
  const mark = (at: GunModel['gripR']) => {
    const marker = new Object3D();
    marker.position.set(...at);
    group.add(marker);
    return marker;
  };
  guns.set(avatar, { tip, gripR: mark(model.gripR), gripL: mark(model.gripL) });

  const { g, parts } = avatar;
  g.add(teamRing(team, 1 / g.scale.x));
  if (parts.rubi) {
    // Her arm rises with what her hand holds.
    group.rotation.x = RUBI_AIM;
    parts.hand.add(group);
    return;
  }
  g.updateMatrixWorld(true);
  if (parts.bones) g.worldToLocal(group.position.setFromMatrixPosition(parts.bones.spine_03.matrixWorld));
  group.position.add(new Vector3(...(parts.bones ? model.at : BEFORE_BLOCKY)));
  g.add(group);
}

const INNER = 0.62;
const OUTER = 0.82;

function teamRing(team: Team, scale: number): Mesh {
  const shapes = [new RingGeometry(INNER, OUTER, 28)];
  // Whoever cannot tell the colours sees the difference.
  if (team === 1)
    for (let ray = 0; ray < 8; ray++)
      shapes.push(new RingGeometry(OUTER, OUTER + 0.2, 2, 1, (ray * Math.PI) / 4 - 0.1, 0.2));
  const material = new MeshBasicMaterial({
    color: LT_TEAM_COLORS[team],
    transparent: true,
    opacity: 0.85,
    side: DoubleSide,
    toneMapped: false,
  });
  const ring = new Mesh(mergeGeometries(shapes), material);
  ring.rotation.x = -Math.PI / 2;
  ring.position.y = 0.06 * scale;
  ring.scale.setScalar(scale);
  return ring;
}

export function colorTip(avatar: Avatar, color: string): void {
  const material = guns.get(avatar)?.tip.material as { color: Color; emissive: Color } | undefined;
  material?.color.set(color);
  material?.emissive.set(color);
}

/** After the clip has posed the hero in a frame. */
export function ltGripTick(avatar: Avatar<SkinnedParts>): void {
  const gun = guns.get(avatar);
  if (!gun) return;
  avatar.g.updateMatrixWorld(true);
  reachArm(avatar.parts, 'r', gun.gripR);
  reachArm(avatar.parts, 'l', gun.gripL);
}
