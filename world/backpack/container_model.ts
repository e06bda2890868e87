/*
 * Turns a table of sizes, places and colours into the box models of the containers. The first
 * request for a kind builds a group for the body and a mesh for the lid and keeps both; every
 * request, the first too, gets clones of them. The lid comes apart from the body, already moved to
 * its hinge, so a caller opens it by setting its rotation alone.
 */
import { Group, type Mesh, type Object3D } from 'three';
import type { Container } from '../core/world_record';
import { type Box, bothSides, litBoxes } from '../drawing/box_model';

interface Shape {
  body: readonly Box[];
  /** What shines besides, and how much. */
  trim?: readonly Box[];
  glow?: number;
  /** The part that opens, seen from where it turns. */
  lid: readonly Box[];
  lidGlow?: number;
  /**
   * The lid's boxes are measured from here. The chest's hinge is at y 0.6, z -0.35 and its lid box
   * at y 0.14, z 0.35, so the box is centred over the body and its underside, 0.14 lower than its
   * middle, rests at 0.6, the top of the body.
   */
  hinge: readonly [x: number, y: number, z: number];
}

const SHAPES: Readonly<Record<Container['k'], Shape>> = {
  cup: {
    body: [
      { size: [1, 2, 0.6], at: [0, 1, 0], color: '#8B5A2B' },
      { size: [0.44, 1.8, 0.04], at: [-0.23, 1, 0.32], color: '#A0632F' },
    ],
    trim: [{ size: [0.08, 0.08, 0.08], at: [-0.06, 1, 0.36], color: '#FFC93C' }],
    lid: [{ size: [0.44, 1.8, 0.04], at: [0, 0, 0], color: '#A0632F' }],
    hinge: [0.23, 1, 0.32],
  },
  chest: {
    body: [{ size: [1, 0.6, 0.7], at: [0, 0.3, 0], color: '#A0632F' }],
    lid: [{ size: [1.05, 0.28, 0.75], at: [0, 0.14, 0.35], color: '#FFC93C' }],
    lidGlow: 0.2,
    hinge: [0, 0.6, -0.35],
  },
  safe: {
    body: [
      { size: [0.9, 1, 0.8], at: [0, 0.5, 0], color: '#5B6780' },
      { size: [0.12, 0.12, 0.06], at: [0.3, 0.75, 0.42], color: '#E0503C' },
    ],
    lid: [{ size: [0.3, 0.3, 0.06], at: [0, 0, 0], color: '#C3CAD6' }],
    hinge: [0, 0.5, 0.43],
  },
  gold: {
    body: [{ size: [1.1, 0.65, 0.8], at: [0, 0.325, 0], color: '#8B5A2B' }],
    trim: bothSides({ size: [0.12, 0.66, 0.82], at: [0.35, 0.33, 0], color: '#FFC93C' }),
    glow: 0.3,
    lid: [{ size: [1.15, 0.3, 0.85], at: [0, 0.15, 0.4], color: '#FFC93C' }],
    lidGlow: 0.45,
    hinge: [0, 0.65, -0.4],
  },
};

/** One of each kind: their shapes are shared by all. */
const made = new Map<Container['k'], readonly [body: Object3D, lid: Mesh]>();

/** The lid turns about its own x axis. */
export function containerModel(kind: Container['k']): { body: Object3D; lid: Object3D } {
  let parts = made.get(kind);
  if (!parts) {
    const { body, trim, glow, lid, lidGlow, hinge } = SHAPES[kind];
    const box = new Group().add(litBoxes(body));
    if (trim) box.add(litBoxes(trim, glow));
    const cover = litBoxes(lid, lidGlow);
    cover.position.set(...hinge);
    parts = [box, cover];
    made.set(kind, parts);
  }
  // A three.js object has one parent, so a second container of a kind needs objects of its own.
  // Clones still share geometry and material: changing a colour on one changes it on all of that
  // kind.
  return { body: parts[0].clone(), lid: parts[1].clone() };
}
