import type { Material, Vector3 } from 'three';
import type { Fitting, Side } from '../avatar_parts';
import { box, ring } from '../shapes';
import { addMesh, threadRing, toonMaterial } from '../toon';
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

export function wristBand(fit: Fitting, side: Side): void {
  const [, elbow, wrist] = arm(fit, side);
  fit.attach(`lowerarm_${side}`, bandAt(fit, [elbow, wrist, 1], 0.06, 0.016, '#2F4FC8'));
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
  const strap = addMesh(fit.group, box(0.13, 0.03, 0.11), '#14213D', x + 0.03 * outwards, y + 0.06, z);
  strap.rotation.z = -0.6 * outwards;
  fit.attach('spine_03', strap);
}

export function sleeveTrim(fit: Fitting, side: Side): void {
  const [shoulder, elbow] = arm(fit, side);
  fit.attach(`upperarm_${side}`, bandAt(fit, [shoulder, elbow, 0.8], 0.07, 0.014, '#FFFFFF'));
}
