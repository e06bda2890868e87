import type { Material, Vector3 } from 'three';
import type { Fitting } from '../avatar_parts';
import { markTrim } from '../bake';
import type { Side } from '../bones';
import { cylinder, QUARTER_TURN, ring } from '../shapes';
import { addBlob, addMesh, threadRing, toonMaterial } from '../toon';
import { knit } from './torso_trims';

type Arm = [shoulder: Vector3, elbow: Vector3, wrist: Vector3];

const arm = (fit: Fitting, side: Side): Arm => [
  fit.at(`upperarm_${side}`),
  fit.at(`lowerarm_${side}`),
  fit.at(`hand_${side}`),
];

/** A ring around the segment from `a` to `b`, at a share of its way. */
function bandAt(
  fit: Fitting,
  [a, b, share]: [Vector3, Vector3, number],
  radius: number,
  tube: number,
  paint: Material | string,
) {
  const { x, y, z } = a.clone().lerp(b, share);
  return threadRing(addMesh(fit.group, ring(radius, tube, 6, 14), paint, x, y, z), a, b);
}

/** A closed band: the sleeve above it lets one look in. */
export function wristBand(fit: Fitting, side: Side): void {
  const [, elbow, wrist] = arm(fit, side);
  const radius = 0.066 * fit.limb;
  const band = addMesh(fit.group, cylinder(radius, radius, 0.036, 14), '#2F4FC8', ...wrist.toArray());
  fit.attach(`lowerarm_${side}`, threadRing(band, elbow, wrist).rotateX(QUARTER_TURN));
}

/** Where the round end of a short sleeve meets the bare arm. */
export function sleeveHem(fit: Fitting, side: Side): void {
  const [, elbow, wrist] = arm(fit, side);
  const hem = bandAt(fit, [elbow, wrist, 0.15], 0.058 * fit.limb, 0.012, fit.look.topC);
  fit.attach(`lowerarm_${side}`, hem);
}

export function reflectiveBands(fit: Fitting, side: Side): void {
  const [shoulder, elbow, wrist] = arm(fit, side);
  const paint = toonMaterial('#E8F25C', { emissive: '#7A8A10', emissiveIntensity: 0.4 });
  fit.attach(`upperarm_${side}`, bandAt(fit, [shoulder, elbow, 0.55], 0.075, 0.018, paint));
  fit.attach(`lowerarm_${side}`, bandAt(fit, [elbow, wrist, 0.55], 0.075, 0.018, paint));
}

export function cuff(fit: Fitting, side: Side): void {
  const [, elbow, wrist] = arm(fit, side);
  fit.attach(`lowerarm_${side}`, bandAt(fit, [elbow, wrist, 1], 0.062 * fit.limb, 0.022, knit(fit)));
}

/** Lies on the slope of the shoulder, and stays there when the arm moves. */
export function epaulet(fit: Fitting, side: Side): void {
  const [{ x, y, z }] = arm(fit, side);
  const outwards = side === 'l' ? 1 : -1;
  const strap = addBlob(fit.group, '#14213D', x + 0.02 * outwards, y + 0.06, z, 0.07, 0.022, 0.05);
  strap.rotation.z = -0.5 * outwards;
  markTrim(strap);
  fit.attach('spine_03', strap);
}

export function sleeveTrim(fit: Fitting, side: Side): void {
  const [shoulder, elbow] = arm(fit, side);
  fit.attach(`upperarm_${side}`, bandAt(fit, [shoulder, elbow, 0.8], 0.07, 0.014, '#FFFFFF'));
}
