import { CanvasTexture, MeshBasicMaterial, PlaneGeometry, SRGBColorSpace } from 'three';
import type { Fitting } from '../avatar_parts';
import { box, cylinder, ring, SIDES, sharedGeometry, unitSphere } from '../shapes';
import { shadeColor, toonMaterial } from '../toon';
import { cutSkirt } from './drape';
import { sewBand } from './dresses';
import { sew, sewBlob, sewHoop } from './sewing';
import { addSwarm } from './swarm';

const WHITE = '#FFFFFF';
const NAVY = '#14213D';
const GOLD = '#FFC93C';

/** The darker tone of the top's knitted edges. */
export const knit = (fit: Fitting) => shadeColor(fit.look.topC, 0.68);

const SEQUINS = [
  [-0.09, 0.08],
  [0.09, 0.08],
  [-0.06, 0.02],
  [0.06, 0.02],
  [-0.03, -0.04],
  [0.03, -0.04],
  [0, -0.1],
  [-0.12, 0],
  [0.12, 0],
] as const;

export function sequins(fit: Fitting): void {
  const { x, y, z } = fit.torso;
  const colors = SEQUINS.map(() => WHITE);
  const place = addSwarm(fit, 'spine_02', unitSphere(), colors, {
    glowing: false,
    middle: fit.torso,
    reach: 0.3,
  });
  place((sequin, i) => {
    const [dx, dy] = SEQUINS[i]!;
    sequin.position.set(x + dx, y + dy, z + 0.168 - 0.2 * Math.abs(dx));
    sequin.scale.setScalar(0.012);
  });
}

export function collar(fit: Fitting): void {
  sewHoop(fit, 'spine_03', [0.12, 0.028, 6, 18], WHITE, fit.at('neck_01'), [0, -0.02, 0.01]);
}

export const tie =
  (color = NAVY) =>
  (fit: Fitting): void => {
    const pelvis = fit.at('pelvis');
    sew(fit, 'spine_02', box(0.05, 0.2, 0.025), color, fit.torso, [0, 0.02, 0.17]);
    sewBlob(fit, 'spine_02', color, fit.torso, [0, 0.13, 0.17], [0.035, 0.03, 0.02]);
    sew(fit, 'pelvis', cylinder(0.19, 0.19, 0.04, 20), NAVY, pelvis, [0, 0.1, 0], {
      scale: [fit.body, 1, 0.84 * fit.body],
    });
    sewBlob(fit, 'pelvis', GOLD, pelvis, [0, 0.1, 0.16], [0.035, 0.03, 0.02]);
  };

export function braces(fit: Fitting): void {
  for (const s of SIDES)
    sew(fit, 'spine_02', box(0.045, 0.3, 0.025), '#3A2A1A', fit.torso, [0.08 * s, 0.05, 0.172]);
}

const LIGHTS = ['#FF4D4D', '#4DFF88', '#4DB8FF'];

export function controlPanel(fit: Fitting): void {
  sew(fit, 'spine_02', box(0.15, 0.1, 0.03), '#5B6B85', fit.torso, [0, 0.03, 0.17]);
  LIGHTS.forEach((light, i) => {
    sewBlob(fit, 'spine_02', light, fit.torso, [0.04 * (i - 1), 0.04, 0.19], 0.014);
  });
  sewBlob(fit, 'spine_02', '#E0503C', fit.torso, [-0.09, 0.1, 0.168], [0.045, 0.04, 0.012]);
}

export function hood(fit: Fitting): void {
  sew(fit, 'spine_03', ring(0.15, 0.06, 8, 20), fit.look.topC, fit.at('neck_01'), [0, -0.02, -0.07], {
    turn: [1.2, 0, 0],
  });
}

export function pocket(fit: Fitting): void {
  sew(fit, 'spine_02', box(0.22, 0.08, 0.04), shadeColor(fit.look.topC, 0.8), fit.torso, [0, -0.08, 0.15]);
}

let numberPaint: MeshBasicMaterial | null = null;

function jerseyNumber(): MeshBasicMaterial {
  if (numberPaint) return numberPaint;
  const canvas = document.createElement('canvas');
  canvas.width = 64;
  canvas.height = 64;
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = WHITE;
  pen.font = 'bold 44px Arial';
  pen.textAlign = 'center';
  pen.fillText('10', 32, 48);
  const map = new CanvasTexture(canvas);
  map.colorSpace = SRGBColorSpace;
  numberPaint = new MeshBasicMaterial({ map, transparent: true });
  numberPaint.userData['shared'] = true;
  return numberPaint;
}

export function playerNumber(fit: Fitting): void {
  const patch = sharedGeometry('number', () => new PlaneGeometry(0.18, 0.18));
  sew(fit, 'spine_02', patch, jerseyNumber(), fit.torso, [0, 0, 0.172]).castShadow = false;
}

export function reflectiveStripes(fit: Fitting): void {
  const paint = toonMaterial('#D7F25C', { emissive: '#7A8A10', emissiveIntensity: 0.3 });
  for (const s of SIDES)
    sewHoop(fit, 'spine_02', [0.2, 0.022, 6, 24], paint, fit.torso, [0, 0.07 * s, 0], 0.82);
}

export function sailorBands(fit: Fitting): void {
  for (const y of [-0.09, 0, 0.09]) {
    sewHoop(fit, 'spine_02', [0.205 * fit.body, 0.026, 6, 24], WHITE, fit.torso, [0, y, 0], 0.82);
  }
}

export function coatTail(fit: Fitting): void {
  const tail = cutSkirt(fit, { above: 0.06, length: 0.16, waist: 0.215, hem: 0.25, flare: 1 });
  sewBand(fit, tail, fit.look.topC);
}

export function badge(fit: Fitting): void {
  sewBlob(fit, 'spine_02', GOLD, fit.torso, [-0.08, 0.05, 0.16], [0.035, 0.045, 0.02]);
  sew(fit, 'spine_02', box(0.04, 0.2, 0.02), NAVY, fit.torso, [0, -0.02, 0.168]);
}

export function airPack(fit: Fitting): void {
  sew(fit, 'spine_02', box(0.34, 0.34, 0.14), '#E6EEF5', fit.torso, [0, 0, -0.2]);
}

export function neckRib(fit: Fitting): void {
  sewHoop(fit, 'spine_03', [0.115, 0.03, 8, 18], knit(fit), fit.at('neck_01'), [0, -0.02, 0.005]);
}

export function hem(fit: Fitting): void {
  sewHoop(fit, 'pelvis', [0.205 * fit.body, 0.032, 6, 24], knit(fit), fit.at('pelvis'), [0, 0.06, 0], 0.84);
}

export function hoodStrings(fit: Fitting): void {
  for (const s of SIDES) {
    sew(fit, 'spine_02', box(0.014, 0.12, 0.014), WHITE, fit.torso, [0.04 * s, 0.1, 0.175]);
    sewBlob(fit, 'spine_02', WHITE, fit.torso, [0.04 * s, 0.03, 0.175], 0.016);
  }
}

export function zip(fit: Fitting): void {
  sew(fit, 'spine_02', box(0.016, 0.3, 0.02), '#26324A', fit.torso, [0, -0.01, 0.172]);
  sewBlob(fit, 'spine_02', '#E8F25C', fit.torso, [0.02, 0.1, 0.178], [0.022, 0.03, 0.012]);
}

/** Rows of dots around the chest; every other dot is left out, in turn with the row above. */
const NORDIC_ROWS = [
  { y: 0.1, color: WHITE, offset: 0 },
  { y: 0.045, color: '#8FD0FF', offset: 1 },
  { y: -0.01, color: WHITE, offset: 0 },
];

export function nordicPattern(fit: Fitting): void {
  for (const { y, color, offset } of NORDIC_ROWS) {
    for (let j = offset; j <= 8; j += 2) {
      const a = -1.2 + 0.3 * j;
      const place = [0.205 * fit.body * Math.sin(a), y, 0.168 * fit.body * Math.cos(a)] as const;
      sewBlob(fit, 'spine_02', color, fit.torso, place, [0.026, 0.026, 0.014]);
    }
  }
}

export function poloCollar(fit: Fitting): void {
  for (const s of SIDES) {
    sew(fit, 'spine_03', box(0.1, 0.035, 0.07), WHITE, fit.at('neck_01'), [0.07 * s, -0.03, 0.07], {
      turn: [0, 0, -0.5 * s],
    });
  }
  sew(fit, 'spine_02', box(0.03, 0.15, 0.02), WHITE, fit.torso, [0, 0.08, 0.17]);
  for (const y of [0.12, 0.07, 0.02]) sewBlob(fit, 'spine_02', knit(fit), fit.torso, [0, y, 0.182], 0.014);
}

export function quilting(fit: Fitting): void {
  for (const y of [-0.13, -0.045, 0.045, 0.13]) {
    sewHoop(fit, 'spine_02', [0.205 * fit.body, 0.03, 6, 24], knit(fit), fit.torso, [0, y, 0], 0.82);
  }
}

export function shoulderStraps(fit: Fitting): void {
  for (const s of SIDES) {
    sew(fit, 'spine_03', box(0.07, 0.11, 0.21), fit.look.topC, fit.at('neck_01'), [0.1 * s, -0.03, 0]);
  }
}
