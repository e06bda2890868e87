/*
 * Sews skirts from turned profiles, blobs and hoops, in the colour of the wearer's top and a
 * darker and lighter tint of it. The skirt styles take the same `(fit, skirt)` pair, so a dress
 * shape can name any of them as its sewing step. Pieces are placed relative to `skirt.middle` on
 * the pelvis and then go through `drape`, which is why heights such as `top` and `bottom` first
 * have `middle.y` taken off.
 */
import { LatheGeometry, type Mesh, Vector2 } from 'three';
import type { Fitting } from '../avatar_parts';
import { sharedGeometry } from '../shapes';
import { mixToWhite, shadeColor } from '../toon';
import { sew, sewBlob, sewHoop } from './sewing';
import { drape, type Skirt, skirtRadius } from './skirt';

const PROFILE_POINTS = 10;
const CLOTH = 0.016;

/** The turned surface of a skirt that hangs down from height 0, or its part between two shares of the length. */
function dressProfile(skirt: Skirt, from: number, to: number) {
  const { length, waist, hem, flare } = skirt;
  // A number that changes the profile must be part of this key. `top` is left out because it only
  // moves the finished piece.
  return sharedGeometry(`skirt ${length} ${waist} ${hem} ${flare} ${from} ${to}`, () => {
    const outside = Array.from({ length: PROFILE_POINTS + 1 }, (_, i) => {
      const share = to + ((from - to) * i) / PROFILE_POINTS;
      return new Vector2(skirtRadius(skirt, share), -length * share);
    });
    // Reversed, so that the line runs down the inside and then up the outside. The two halves join
    // at the lower edge, which gives the cloth its thickness there; the upper edge stays open.
    const inside = outside.map(({ x, y }) => new Vector2(x - CLOTH, y)).reverse();
    const points = [...inside, ...outside];
    return new LatheGeometry(points, 30);
  });
}

export function sewBand(fit: Fitting, skirt: Skirt, color: string, from = 0, to = 1): Mesh {
  const height = skirt.top - skirt.middle.y;
  return drape(
    fit,
    skirt,
    sew(fit, 'pelvis', dressProfile(skirt, from, to), color, skirt.middle, [0, height, 0]),
  );
}

export function sewRim(
  fit: Fitting,
  skirt: Skirt,
  color: string,
  height: number,
  radius: number,
  tube = 0.018,
): void {
  const { middle } = skirt;
  const at = [0, height - middle.y, 0] as const;
  drape(fit, skirt, sewHoop(fit, 'pelvis', [radius, tube, 6, 28], color, middle, at));
}

export function sewWaistband(fit: Fitting, skirt: Skirt, color: string, tube = 0.028): void {
  sewRim(fit, skirt, color, skirt.top, skirt.waist + 0.012, tube);
}

const dark = (fit: Fitting) => shadeColor(fit.look.topC, 0.78);
const light = (fit: Fitting) => mixToWhite(fit.look.topC, 0.35);

export function plainSkirt(fit: Fitting, skirt: Skirt): void {
  sewBand(fit, skirt, fit.look.topC);
  sewWaistband(fit, skirt, light(fit));
  sewRim(fit, skirt, dark(fit), skirt.bottom + 0.015, skirt.hem - 0.004);
}

export function tulleSkirt(fit: Fitting, skirt: Skirt): void {
  const layers = [
    { drop: 0, color: dark(fit), hem: 1 },
    { drop: 0.03, color: fit.look.topC, hem: 0.94 },
    { drop: 0.06, color: light(fit), hem: 0.88 },
  ];
  // The length stays the same, so a lowered layer also ends 0.03 deeper. A hem of 0.5 gives radii
  // of 0.5, 0.47 and 0.44, and the lighter layers peep out beneath.
  for (const { drop, color, hem } of layers) {
    sewBand(fit, { ...skirt, top: skirt.top - drop, hem: skirt.hem * hem }, color);
  }
  sewWaistband(fit, skirt, light(fit), 0.03);
}

const PETALS = 12;

export function petalSkirt(fit: Fitting, skirt: Skirt): void {
  sewBand(fit, skirt, fit.look.topC);
  sewWaistband(fit, skirt, light(fit));
  const radius = skirt.hem - 0.02;
  const height = skirt.bottom + 0.04 - skirt.middle.y;
  for (let j = 0; j < PETALS; j++) {
    // The petal is turned by the same angle that places it, so it faces outwards. An even count
    // keeps dark and light alternating where the circle closes.
    const a = (2 * Math.PI * j) / PETALS;
    const place = [radius * Math.sin(a), height, radius * Math.cos(a)] as const;
    const color = j % 2 ? light(fit) : dark(fit);
    drape(fit, skirt, sewBlob(fit, 'pelvis', color, skirt.middle, place, [0.1, 0.17, 0.05], [-0.25, a, 0]));
  }
}
