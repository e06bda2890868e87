import { AdditiveBlending, Group, type Object3D, Quaternion, Sprite, Vector3 } from 'three';
import { GFX } from '../../core/graphics';
import { trailTexture } from '../../drawing/sparkles';
import { cone, SIDES } from '../shapes';
import { addMesh, toonMaterial } from '../toon';
import { buildFeatherWing, type FeatherRow } from '../wear/wing_model';

/** The way the horn points, and where it starts on the horse's forehead: both in the model's own units. */
const HORN_WAY = new Vector3(0, 0.82, 0.57).normalize();
const FOREHEAD = new Vector3(0, 4.55, 3);

/** The horse's world matrices must be up to date, and its frame that of the world. */
export function growHorn(horse: Object3D): void {
  const head = horse.getObjectByName('Head');
  if (!head) return;
  const gold = toonMaterial('#FFD84D', { emissive: '#FFB300', emissiveIntensity: 0.55 });
  const horn = addMesh(head, cone(0.17, 1.15, 10), gold);
  const tilt = new Quaternion().setFromUnitVectors(new Vector3(0, 1, 0), HORN_WAY);
  horn.quaternion.copy(head.getWorldQuaternion(new Quaternion()).invert()).multiply(tilt);
  horn.position.copy(head.worldToLocal(FOREHEAD.clone().addScaledVector(HORN_WAY, 0.5)));
  horn.castShadow = GFX > 0;
  if (GFX > 0) horn.add(makeGlow());
}

function makeGlow(): Sprite {
  const glow = new Sprite();
  Object.assign(glow.material, {
    map: trailTexture(),
    blending: AdditiveBlending,
    transparent: true,
    depthWrite: false,
  });
  glow.material.color.set('#FFF3B0');
  glow.position.y = 0.58;
  glow.scale.setScalar(1.5);
  return glow;
}

const row = (count: number, length: number, from: number, to: number, color: string): FeatherRow => ({
  count,
  length,
  width: 0.58,
  from,
  to,
  color,
});
const FEATHERS = [
  row(9, 1.5, 84, -34, '#FFFFFF'),
  row(7, 1, 76, -14, '#EEF5FF'),
  row(5, 0.55, 66, 8, '#DCEBFF'),
];

const WING_NAMES = ['wing left', 'wing right'] as const;

/** Wings on the withers, each in a frame in which it beats about z. */
export function growWings(horse: Object3D): void {
  for (const [i, side] of SIDES.entries()) {
    const shoulder = new Group();
    shoulder.position.set(0.5 * side, 3.6, 0.2);
    shoulder.rotation.y = 0.35 * side;
    shoulder.scale.setScalar(2.3);
    const wing = new Group();
    wing.name = WING_NAMES[i]!;
    buildFeatherWing(wing, FEATHERS, side, '#BFD9FF', 0.18, '#AFC2E6');
    horse.add(shoulder.add(wing));
  }
}

export function findWings(horse: Object3D): readonly [left: Object3D, right: Object3D] | null {
  const [left, right] = WING_NAMES.map(name => horse.getObjectByName(name));
  return left && right ? [left, right] : null;
}
