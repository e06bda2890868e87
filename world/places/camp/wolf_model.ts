/*
 * Builds the figures of the camp's predators out of coloured boxes. A table holds the boxes of
 * each kind; the first request for a kind turns them into one group, lit body and glowing eyes,
 * which is kept. Each request, the first too, gets a marked clone, so the kept group itself is
 * never handed out.
 */
import { Group, type MeshBasicMaterial, type Object3D } from 'three';
import { type Box, bothSides, litBoxes, unlitBoxes } from '../../drawing/box_model';
import { markFigure } from '../../drawing/figures';
import type { PredatorKind } from './state';

/**
 * The eyes stand apart because they get a material of their own, which light does not touch.
 */
interface Look {
  body: readonly Box[];
  eyes: readonly Box[];
}

/**
 * Half the height as the middle puts the feet at zero: a jackal's leg of 0.46 is centred at 0.23
 * and reaches from 0 to 0.46.
 */
const legs = (x: number, front: number, back: number, width: number, height: number, color: string): Box[] =>
  [front, back].flatMap(z => bothSides({ size: [width, height, width], at: [x, height / 2, z], color }));

/** They look along +z and stand on the ground. */
const LOOKS: Readonly<Record<PredatorKind, Look>> = {
  jackal: {
    body: [
      { size: [0.5, 0.42, 1], at: [0, 0.66, 0], color: '#C8A165' },
      { size: [0.36, 0.1, 0.9], at: [0, 0.9, -0.02], color: '#8C6A3F' },
      ...legs(0.16, 0.36, -0.36, 0.13, 0.46, '#8C6A3F'),
      { size: [0.42, 0.4, 0.4], at: [0, 0.98, 0.62], color: '#C8A165' },
      { size: [0.22, 0.18, 0.3], at: [0, 0.88, 0.94], color: '#E8D2A6' },
      { size: [0.1, 0.08, 0.06], at: [0, 0.95, 1.1], color: '#2B2F3A' },
      ...bothSides({ size: [0.12, 0.26, 0.08], at: [0.15, 1.28, 0.56], color: '#8C6A3F', roll: -0.15 }),
      { size: [0.14, 0.14, 0.56], at: [0, 0.96, -0.68], color: '#C8A165', tilt: 0.7 },
      { size: [0.15, 0.15, 0.16], at: [0, 1.16, -0.88], color: '#E8D2A6', tilt: 0.7 },
    ],
    eyes: bothSides({ size: [0.1, 0.08, 0.04], at: [0.12, 1.04, 0.82] }),
  },
  bear: {
    body: [
      { size: [1.1, 0.95, 1.6], at: [0, 1.05, 0], color: '#6B4A2E' },
      { size: [0.9, 0.25, 0.7], at: [0, 1.56, 0.35], color: '#6B4A2E' },
      ...legs(0.36, 0.55, -0.55, 0.34, 0.62, '#4A3220'),
      { size: [0.8, 0.72, 0.62], at: [0, 1.42, 1.02], color: '#6B4A2E' },
      { size: [0.42, 0.32, 0.3], at: [0, 1.25, 1.44], color: '#A07850' },
      { size: [0.18, 0.12, 0.06], at: [0, 1.36, 1.6], color: '#2B2F3A' },
      ...bothSides({ size: [0.22, 0.22, 0.14], at: [0.3, 1.86, 0.95], color: '#4A3220' }),
      { size: [0.24, 0.2, 0.14], at: [0, 1.3, -0.86], color: '#4A3220' },
    ],
    eyes: bothSides({ size: [0.12, 0.1, 0.04], at: [0.2, 1.52, 1.34] }),
  },
};

/** One of each kind: their shapes are shared by all. */
const made = new Map<PredatorKind, Object3D>();

export function wolfModel(kind: PredatorKind): Object3D {
  let model = made.get(kind);
  if (!model) {
    const { body, eyes } = LOOKS[kind];
    // The table gives the eyes no colour; both kinds get the same yellow here.
    const shining = unlitBoxes(eyes.map(eye => ({ ...eye, color: '#FFE14D' })));
    shining.castShadow = false;
    // They are seen before the beast is.
    (shining.material as MeshBasicMaterial).fog = false;
    model = new Group().add(litBoxes(body), shining);
    made.set(kind, model);
  }
  // A clone in three has its own place and turn but shares geometry and material with the kept
  // group. Recolouring the material of one beast would therefore recolour the others of its kind.
  return markFigure(model.clone(), 1.9);
}
