/*
 * Hangs a pair of wings on a hero and moves them frame by frame. Feathered kinds are drawn from a
 * table of styles, the dragon's by a builder of its own. Attaching leaves both wings and their
 * spark colours in the avatar's parts, and the flapping finds them there; an avatar without wings
 * passes through it unharmed.
 */
import { Group, type Object3D } from 'three';
import type { WingId } from '../../../common/goods/accessories';
import { spread } from '../../../common/random';
import { RAINBOW_PALETTE } from '../../core/colors';
import { GFX } from '../../core/graphics';
import { emitSparkle } from '../../drawing/sparkles';
import type { Avatar, GearParts } from '../avatar_parts';
import { SIDES } from '../shapes';
import { buildDragonWing, buildFeatherWing, type FeatherRow, OWN_GLOW } from './wing_model';

interface WingStyle {
  /**
   * Outermost and longest first: each further row is laid a little deeper, and only the first two
   * get an edge.
   */
  rows: readonly FeatherRow[];
  emissive: string;
  intensity: number;
  edge: string;
  sparkle?: string;
}

const row = (
  count: number,
  length: number,
  width: number,
  from: number,
  to: number,
  color: string,
): FeatherRow => ({ count, length, width, from, to, color });

/**
 * The first row fans 7 feathers from 80 down to -35 degrees, about 19 degrees apart.
 */
const FAIRY_WINGS: WingStyle = {
  rows: [
    row(7, 1, 0.5, 80, -35, '#FFFFFF'),
    row(6, 0.66, 0.5, 74, -15, '#EAF3FF'),
    row(4, 0.36, 0.5, 66, 10, '#FFFFFF'),
  ],
  emissive: '#9FC8FF',
  intensity: 0.28,
  edge: '#6F8DC0',
};

/**
 * The dragon has no feathers. Any other new wing id fails to compile until it has a style below.
 */
type FeatheredId = Exclude<WingId, 'dragonwings'>;

const WING_STYLES: Readonly<Record<FeatheredId, WingStyle>> = {
  wings: FAIRY_WINGS,
  cloudwings: {
    rows: [
      row(8, 1.15, 0.52, 82, -38, '#FFFFFF'),
      row(7, 0.76, 0.52, 76, -18, '#E3F2FF'),
      row(5, 0.42, 0.54, 68, 8, '#D2E9FF'),
    ],
    emissive: '#8FD0FF',
    intensity: 0.6,
    edge: '#5F95D6',
    sparkle: '#BFE8FF',
  },
  goldwings: {
    rows: [
      row(8, 1.3, 0.54, 84, -40, '#FFC93C'),
      row(7, 0.86, 0.54, 78, -20, '#FFD866'),
      row(5, 0.46, 0.56, 70, 6, '#FFE9A8'),
    ],
    emissive: '#B8791A',
    intensity: 0.55,
    edge: '#A8681A',
    sparkle: '#FFE066',
  },
  rainbowwings: {
    rows: RAINBOW_PALETTE.map((color, i) => row(5, 1.25 - 0.12 * i, 0.5, 84 - 3 * i, -38 + 4 * i, color)),
    emissive: OWN_GLOW,
    intensity: 0.45,
    edge: '#4B3F7A',
  },
};

/** Puts a pair of wings on a hero's back. */
export function attachWings(parent: Object3D, parts: GearParts, kind: WingId): void {
  parts.sparkWings ??= [];
  for (const side of SIDES) {
    const wing = new Group();
    // Multiplying by the side mirrors place and turn. The turn holds only until the first flap,
    // which sets all three angles.
    wing.position.set(0.16 * side, 1.34, -0.27);
    wing.rotation.y = 0.5 * side;
    wing.scale.setScalar(1.1);
    if (kind === 'dragonwings') buildDragonWing(wing, side);
    else {
      const { rows, emissive, intensity, edge, sparkle } = WING_STYLES[kind];
      buildFeatherWing(wing, rows, side, emissive, intensity, edge);
      // Runs once per side, so the colour is listed twice; the flapping reads the first entry.
      if (sparkle) parts.sparkWings.push(sparkle);
    }
    parent.add(wing);
    parts[`wing${side}`] = wing;
  }
  parts.wingsKind = kind;
}

/** Wings lean back, so that they pass behind the head. */
const LEAN = -0.75;
/** Sparks fall from some wings in about this share of the frames. */
const SPARK_CHANCE = 0.06;

/** One frame of worn wings: fast in the air, slow on the ground. `now` is in milliseconds. */
export function flapWings({ g, parts }: Avatar, now: number, air: boolean): void {
  if (parts.rubi) return;
  // A full beat takes 2π * 110, about 690 ms, in the air and about 1630 ms on the ground.
  const beat = Math.sin(now / (air ? 110 : 260));
  for (const side of SIDES) {
    // The last angle swings from -0.85 to 0.55 in the air, but only from -0.02 to 0.38 on the
    // ground. The side mirrors it, so both wings rise together.
    parts[`wing${side}`]?.rotation.set(
      LEAN,
      side * (0.5 + 0.12 * beat),
      side * (air ? 0.7 * beat - 0.15 : 0.2 * beat + 0.18),
    );
  }
  const spark = parts.sparkWings?.[0];
  // The chance is drawn per frame: at 60 frames a second, about 3.6 sparks. The lowest graphics
  // level has none.
  if (!spark || GFX === 0 || Math.random() >= SPARK_CHANCE) return;
  const { x, y, z } = g.position;
  // Sparks start between 1.1 and 2 above the hero's position.
  emitSparkle(x + spread(0.8), y + 1.1 + 0.9 * Math.random(), z + spread(0.6), spark, 0.3, 0.9, 0, 0.3, 0);
}
