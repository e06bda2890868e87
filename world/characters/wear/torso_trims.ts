/*
 * Sews the details of tops, each function adding one kind to the hero it is given. Flat details go
 * through `trim`, which takes a place on the chest, while collars, belts and hems are sewn at a
 * distance from the neck or the pelvis. Sizes around the waist grow with `fit.body`, so they stay
 * on the cloth of a wider hero. Some details depend on what the fitting already holds: the hood
 * and the air pack look at the gear on the back, the coat tail at a skirt worn below.
 */
import { CanvasTexture, MeshBasicMaterial, SRGBColorSpace } from 'three';
import type { Fitting } from '../avatar_parts';
import { markTrim } from '../bake';
import { box, cylinder, ring, SIDES, unitSphere } from '../shapes';
import { shadeColor, toonMaterial } from '../toon';
import { AROUND, onChest, trim } from './chest';
import { sewBand } from './dresses';
import { sew, sewBlob, sewHoop } from './sewing';
import { cutSkirt } from './skirt';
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
  const colors = SEQUINS.map(() => WHITE);
  const place = addSwarm(fit, 'spine_02', unitSphere(), colors, {
    glowing: false,
    middle: fit.torso,
    reach: 0.3,
  });
  // Called once and not added to the effects: the sequins do not move by themselves, only with the
  // bone.
  place((sequin, i) => {
    const [x, y] = SEQUINS[i]!;
    // `onChest` answers relative to the torso, but a swarm is placed in the frame of the clothes,
    // so the torso's own position is added.
    sequin.position.copy(onChest(fit, x, y)).add(fit.torso);
    sequin.scale.setScalar(0.012);
  });
}

export function collar(fit: Fitting): void {
  sewHoop(fit, 'spine_03', [0.12, 0.028, 6, 18], WHITE, fit.at('neck_01'), [0, -0.02, 0.01]);
}

/**
 * Takes the colour first and returns the function that sews, so one definition serves ties of
 * several colours. The belt that comes with it stays navy.
 */
export const tie =
  (color = NAVY) =>
  (fit: Fitting): void => {
    trim(fit, color, [0, 0.02], [0.05, 0.2, 0.025]);
    trim(fit, color, [0, 0.13], [0.07, 0.06, 0.04], { form: 'round' });
    const pelvis = fit.at('pelvis');
    sew(fit, 'pelvis', cylinder(0.184, 0.184, 0.04, 20), NAVY, pelvis, [0, 0.1, 0.03], {
      scale: [fit.body, 1, 0.84 * fit.body],
    });
    // The front of the belt is at 0.03 + 0.184 * 0.84 * body. For a body of 1 that is 0.185, so at
    // 0.19 the buckle stands just clear of it.
    const front = 0.03 + 0.16 * fit.body;
    markTrim(sewBlob(fit, 'pelvis', GOLD, pelvis, [0, 0.1, front], [0.035, 0.03, 0.015]));
  };

export function braces(fit: Fitting): void {
  for (const s of SIDES) trim(fit, '#3A2A1A', [0.08 * s, 0.05], [0.045, 0.3, 0.025]);
}

const LIGHTS = ['#FF4D4D', '#4DFF88', '#4DB8FF'];

export function controlPanel(fit: Fitting): void {
  trim(fit, '#5B6B85', [0, 0.03], [0.15, 0.1, 0.04]);
  LIGHTS.forEach((light, i) => {
    // Subtracting 1 from the index centres the three lights, at -0.04, 0 and 0.04.
    trim(fit, light, [0.04 * (i - 1), 0.04], [0.028, 0.028, 0.028], { form: 'round', out: 0.02 });
  });
  trim(fit, '#E0503C', [-0.09, 0.11], [0.09, 0.08, 0.024], { form: 'round' });
}

/** Hangs down the back; under what is carried there it lies around the neck. */
export function hood(fit: Fitting): void {
  // With something on the back the ring is smaller and sits only 0.01 behind the neck instead of
  // 0.07, almost level at 1.5 radians.
  const [shape, at, tilt] = fit.replaced.back
    ? ([ring(0.115, 0.045, 8, 20), [0, -0.01, -0.01], 1.5] as const)
    : ([ring(0.15, 0.06, 8, 20), [0, -0.02, -0.07], 1.2] as const);
  sew(fit, 'spine_03', shape, fit.look.topC, fit.at('neck_01'), at, { turn: [tilt, 0, 0] });
}

export function pocket(fit: Fitting): void {
  trim(fit, shadeColor(fit.look.topC, 0.8), [0, -0.08], [0.22, 0.08, 0.03]);
}

/**
 * Made at the first use and then kept, so all jerseys share one canvas and one texture.
 */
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
  // 32 is the middle of the canvas across; 48 is the baseline, which brings the digits near the
  // middle in height.
  pen.fillText('10', 32, 48);
  const map = new CanvasTexture(canvas);
  map.colorSpace = SRGBColorSpace;
  // The canvas has no background, so with transparency only the digits show on the cloth.
  numberPaint = new MeshBasicMaterial({ map, transparent: true });
  // Marks the material as used by more than one hero; freeing it along with one of them would
  // affect the others.
  numberPaint.userData['shared'] = true;
  return numberPaint;
}

export function playerNumber(fit: Fitting): void {
  // The print has no thickness. The small step out keeps it from flickering against the cloth.
  trim(fit, jerseyNumber(), [0, 0], [0.18, 0.18, 0], { form: 'print', out: 0.003 }).castShadow = false;
}

export function reflectiveStripes(fit: Fitting): void {
  const paint = toonMaterial('#D7F25C', { emissive: '#7A8A10', emissiveIntensity: 0.3 });
  for (const s of SIDES) trim(fit, paint, [0, 0.07 * s], [AROUND, 0.044, 0.02]);
}

export function sailorBands(fit: Fitting): void {
  for (const y of [-0.09, 0, 0.09]) trim(fit, WHITE, [0, y], [AROUND, 0.045, 0.016]);
}

/** The lower part of a top that ends below the waist. */
function waist(fit: Fitting): void {
  // Reaches from 0.01 below the pelvis to 0.21 above it. Width and depth follow the body, the
  // height does not.
  sewBlob(
    fit,
    'pelvis',
    fit.look.topC,
    fit.at('pelvis'),
    [0, 0.1, 0.02],
    [0.195 * fit.body, 0.11, 0.16 * fit.body],
  );
}

export function coatTail(fit: Fitting): void {
  waist(fit);
  // Over a skirt it is as wide as that.
  const [hem, squash] = fit.drape ? [0.29, 1] : [0.25 * fit.body, 0.92];
  // Only measures are cut here; `sewBand` makes the mesh. `fit.drape` exists once a skirt has been
  // draped, so the skirt must come before the coat for the wide hem to be chosen. A flare of 1
  // gives straight sides: for a body of 1 without a skirt, the radius is 0.2275 halfway down.
  const tail = cutSkirt(fit, { above: 0.1, length: 0.2, waist: 0.205 * fit.body, hem, flare: 1 });
  sewBand(fit, tail, fit.look.topC).scale.z = squash;
}

export function badge(fit: Fitting): void {
  trim(fit, GOLD, [-0.08, 0.05], [0.07, 0.09, 0.04], { form: 'round' });
  trim(fit, NAVY, [0, -0.02], [0.04, 0.2, 0.02]);
}

export function airPack(fit: Fitting): void {
  // Gear worn on the back takes the same place, so the pack gives way.
  if (fit.replaced.back) return;
  sew(fit, 'spine_02', box(0.34, 0.34, 0.14), '#E6EEF5', fit.torso, [0, 0, -0.2]);
}

export function neckRib(fit: Fitting): void {
  sewHoop(fit, 'spine_03', [0.115, 0.03, 8, 18], knit(fit), fit.at('neck_01'), [0, -0.02, 0.005]);
}

export function hem(fit: Fitting): void {
  // The knitted ring closes the lower part of the top, so that part has to be there too.
  waist(fit);
  sewHoop(fit, 'pelvis', [0.19 * fit.body, 0.032, 6, 24], knit(fit), fit.at('pelvis'), [0, 0.06, 0.01], 0.84);
}

export function hoodStrings(fit: Fitting): void {
  for (const s of SIDES) {
    trim(fit, WHITE, [0.04 * s, 0.1], [0.014, 0.12, 0.014], { out: 0.004 });
    trim(fit, WHITE, [0.04 * s, 0.03], [0.032, 0.032, 0.032], { form: 'round' });
  }
}

export function zip(fit: Fitting): void {
  trim(fit, '#26324A', [0, -0.01], [0.016, 0.3, 0.02], { out: 0.012 });
  // Stands further out than the strip, 0.02 against 0.012, so the pull lies on top of it.
  trim(fit, '#E8F25C', [0.02, 0.1], [0.044, 0.06, 0.024], { form: 'round', out: 0.02 });
}

/** Rows of dots around the chest; every other dot is left out, in turn with the row above. */
const NORDIC_ROWS = [
  { y: 0.1, color: WHITE, offset: 0 },
  { y: 0.045, color: '#8FD0FF', offset: 1 },
  { y: -0.01, color: WHITE, offset: 0 },
];

export function nordicPattern(fit: Fitting): void {
  for (const { y, color, offset } of NORDIC_ROWS) {
    // Offset 0 gives five dots, at -0.24, -0.12, 0, 0.12 and 0.24; offset 1 gives four in the gaps
    // between, at -0.18, -0.06, 0.06 and 0.18.
    for (let j = offset; j <= 8; j += 2) {
      trim(fit, color, [0.06 * (j - 4), y], [0.052, 0.052, 0.028], { form: 'round' });
    }
  }
}

export function poloCollar(fit: Fitting): void {
  for (const s of SIDES)
    trim(fit, WHITE, [0.055 * s, 0.14], [0.1, 0.045, 0.035], { turn: 0.5 * s, out: 0.004 });
  trim(fit, WHITE, [0, 0.08], [0.03, 0.15, 0.02]);
  for (const y of [0.09, 0.05, 0.01]) {
    // The step out lifts the buttons off the strip they sit on.
    trim(fit, knit(fit), [0, y], [0.022, 0.022, 0.02], { form: 'round', out: 0.008 });
  }
}

export function quilting(fit: Fitting): void {
  for (const y of [-0.13, -0.045, 0.045, 0.13]) {
    trim(fit, knit(fit), [0, y], [AROUND, 0.055, 0.03], { form: 'tube' });
  }
}

export function shoulderStraps(fit: Fitting): void {
  for (const s of SIDES) {
    // Hung on the spine and not on the arms, so the straps stay on the shoulders when an arm
    // swings.
    const strap = sewBlob(
      fit,
      'spine_03',
      fit.look.topC,
      fit.at('neck_01'),
      [0.1 * s, -0.05, 0],
      [0.05, 0.05, 0.1],
    );
    markTrim(strap);
  }
}
