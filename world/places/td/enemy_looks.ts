/*
 * Builds the shapes and materials for each kind of enemy, once per kind, and hands the same look
 * to all its figures. A table picks the recipe by kind and passes it size and colour from the
 * enemy data. Parts with fixed colours are joined into one trim, the body that can turn cold stays
 * apart with two materials, and moving parts become limbs. Several kinds share the round slime
 * body and add their own dress; others are put together from scratch. As looks are shared, whoever
 * shows one must not change or dispose its shapes or materials.
 */
import {
  type BufferGeometry,
  ConeGeometry,
  CylinderGeometry,
  type Material,
  MeshStandardMaterial,
  type MeshStandardMaterialParameters,
  SphereGeometry,
  TorusGeometry,
} from 'three';
import { ball, brick, join, onBothSides, piece } from '../../drawing/painted';
import { type EnemyId, TD_ENEMIES } from './enemies';

/** What moves by itself: wings flap, arms sway, bolts flicker, a flame licks. */
export type Motion = 'wing' | 'arm' | 'bolt' | 'flame';

interface Limb {
  motion: Motion;
  shape: BufferGeometry;
  /**
   * Where the limb's origin sits in the figure. The shape is modelled around that origin, because
   * the limb turns and scales about it.
   */
  at: readonly [x: number, y: number, z: number];
}

/** What all enemies of a kind share. */
export interface EnemyLook {
  /** Everything that keeps its colour. */
  trim: BufferGeometry;
  /** The part that turns blue in the cold; the cloud has none. */
  tint?: { shape: BufferGeometry; usual: Material; cold: Material };
  /**
   * Their order matters: the index tells the wings apart and shifts the phase of arms and bolts.
   */
  limbs: readonly Limb[];
}

const DARK = '#26324A';
const WHITE = '#FFFFFF';
const GOLD = '#FFC93C';
const YELLOW = '#FFE14D';
/**
 * The glow of a body that is slowed.
 */
const COLD = '#7FD0FF';

/**
 * The upper half of a ball, from the pole down to the equator and open below.
 */
const half = (radius: number) => new SphereGeometry(radius, 16, 8, 0, 2 * Math.PI, 0, Math.PI / 2);
const cone = (radius: number, height: number, sides = 8) => new ConeGeometry(radius, height, sides);

/** The figure looks along z. */
const LOOKS: Readonly<Record<EnemyId, (size: number, color: string) => EnemyLook>> = {
  // The body's top lies at 0.8 g + 0.84 g = 1.64 g. The stalk reaches from 1.55 g to 2.05 g, so
  // its root is sunk into the skin and no gap shows.
  slime: (s, color) =>
    slime(s, color, g => [
      piece(cone(0.1 * g, 0.5 * g), '#3FA66B', { at: [0, 1.8 * g, 0] }),
      ball(0.15 * g, '#3FA66B', { at: [0, 2.08 * g, 0] }),
    ]),
  // The cones lean outwards on both sides, because the turn takes the opposite sign of the side.
  // The flattened balls are feet, stretched forward along z.
  fast: (s, color) =>
    slime(s, color, g =>
      onBothSides(side => [
        piece(cone(0.24 * g, 0.9 * g), '#E8A91C', {
          at: [side * 0.5 * g, 1.75 * g, 0],
          turn: [0, 0, -side * 0.4],
        }),
        ball(0.3 * g, '#E8A91C', { at: [side * 0.42 * g, 0.06 * g, 0.45 * g], scale: [1, 0.35, 1.5] }),
      ]),
    ),
  // A helmet covers the body from 1.05 g upwards, with a ring laid flat around its rim. The eyes
  // therefore sit lower, at 0.78 g: with their radius of 0.23 g they end at 1.01 g, just below the
  // rim.
  tank: (s, color) =>
    slime(
      s,
      color,
      g => [
        piece(half(1.04 * g), '#5A3E99', { at: [0, 1.05 * g, 0] }),
        piece(new TorusGeometry(1.02 * g, 0.08 * g, 6, 20), '#5A3E99', {
          at: [0, 1.05 * g, 0],
          turn: [Math.PI / 2, 0, 0],
        }),
        ball(0.17 * g, GOLD, { at: [0, 2.14 * g, 0] }),
        ball(0.55 * g, '#B79BE8', { at: [0, 0.2 * g, 0.55 * g], scale: [1, 0.7, 0.8] }),
        ...onBothSides(side => [
          ball(0.26 * g, color, { at: [side * 1.08 * g, 0.55 * g, 0.2 * g], scale: [1, 1.3, 1] }),
        ]),
      ],
      { tall: 1, eyes: 0.78 },
    ),
  // A crown with a ring of six spikes, slanted brows and a row of spines. The spines follow the
  // curve of the back, and each points outwards: angle 0 lies straight behind, and an angle of a
  // quarter turn would point straight up.
  boss: (s, color) =>
    slime(s, color, g => [
      piece(new CylinderGeometry(0.56 * g, 0.5 * g, 0.26 * g, 12), GOLD, { at: [0, 1.68 * g, 0] }, 0.4),
      ...inRing(6, 0.48 * g, (x, z) =>
        piece(cone(0.13 * g, 0.36 * g, 4), GOLD, { at: [x, 1.96 * g, z] }, 0.4),
      ),
      ...onBothSides(side => [
        brick([0.5 * g, 0.12 * g, 0.12 * g], '#3A1A14', {
          at: [side * 0.36 * g, 1.3 * g, 0.98 * g],
          turn: [0, side * 0.3, side * 0.4],
        }),
      ]),
      ...[-0.5, 0, 0.5, 1, 1.4].map(angle =>
        piece(cone(0.16 * g, 0.5 * g), '#9B2D20', {
          at: [0, 0.8 * g + 0.98 * g * Math.sin(angle), -1.16 * g * Math.cos(angle)],
          turn: [angle - Math.PI / 2, 0, 0],
        }),
      ),
    ]),
  // The shell is the tinted part, smooth and metallic. The eyes lie at 0.96 s, a touch in front of
  // the head, whose face ends at 0.78 s + 0.17 s = 0.95 s. The legs slope down towards their outer
  // ends.
  shield: (s, color) => ({
    trim: join([
      brick([0.08 * s, 0.08 * s, 0.8 * s], '#1E3A4E', { at: [0, 0.6 * s, 0] }),
      brick([0.5 * s, 0.36 * s, 0.34 * s], '#1E3A4E', { at: [0, 0.32 * s, 0.78 * s] }),
      ...eyes(s, 0.14, 0.38, 0.96, YELLOW),
      ...onBothSides(side =>
        [-0.4, 0, 0.4].map(z =>
          brick([0.36 * s, 0.09 * s, 0.09 * s], '#1E3A4E', {
            at: [side * 0.62 * s, 0.12 * s, z * s],
            turn: [0, 0, -side * 0.5],
          }),
        ),
      ),
    ]),
    tint: tint(piece(half(0.6 * s), WHITE, { at: [0, 0.18 * s, 0], scale: [1, 0.75, 1.2] }), color, 0.1, {
      roughness: 0.25,
      metalness: 0.6,
    }),
    limbs: [],
  }),
  split: bubble,
  mini: bubble,
  // The body is centred on the figure's origin instead of standing on it, since fliers are lifted
  // to their height. Each wing begins at x = 0 of its own shape and reaches outwards, so it flaps
  // about its root.
  bat: (s, color) => ({
    trim: join([
      ...onBothSides(side => [
        piece(cone(0.12 * s, 0.3 * s), color, {
          at: [side * 0.17 * s, 0.4 * s, 0],
          turn: [0, 0, -side * 0.3],
        }),
      ]),
      ...eyes(s, 0.13, 0.08, 0.33, '#FF5A3C'),
    ]),
    tint: tint(ball(0.35 * s, WHITE), color, 0.15),
    limbs: wings(
      s,
      side => [
        brick([0.9 * s, 0.04 * s, 0.55 * s], '#2E2560', { at: [side * 0.45 * s, 0, 0] }),
        ...[0.2, 0.5, 0.8].map(x =>
          brick([0.05 * s, 0.07 * s, 0.6 * s], '#4A3A8C', { at: [side * x * s, 0, 0] }),
        ),
      ],
      0.28,
    ),
  }),
  // Each arm is 0.7 s long and shifted down by half of that. Its upper end lies at the limb's
  // origin, so it swings from the edge of the bell.
  jelly: (s, color) => ({
    trim: join(eyes(s, 0.18, 0.2, 0.54)),
    tint: tint(piece(half(0.6 * s), WHITE), color, 0.35, { transparent: true, opacity: 0.75 }),
    limbs: inRing(6, 0.38 * s, (x, z) => ({
      motion: 'arm',
      shape: piece(
        new CylinderGeometry(0.04 * s, 0.025 * s, 0.7 * s, 6),
        '#BDE6FF',
        { at: [0, -0.35 * s, 0] },
        0.4,
      ),
      at: [x, 0, z],
    })),
  }),
  // The eyes are given 0.7 s as their size, so their place shrinks as well: 1.26 becomes 0.882 s,
  // just in front of the head's face at 0.87 s. The flame comes after the wings in the list,
  // because the flapping tells the wings apart by index 0 and 1.
  drake: (s, color) => ({
    trim: join([
      brick([0.44 * s, 0.4 * s, 0.42 * s], color, { at: [0, 0.18 * s, 0.66 * s] }, 0.15),
      piece(cone(0.2 * s, 0.8 * s), '#B8352A', { at: [0, 0, -0.85 * s], turn: [-Math.PI / 2, 0, 0] }),
      ...eyes(0.7 * s, 0.18, 0.38, 1.26, YELLOW),
    ]),
    tint: tint(brick([0.6 * s, 0.5 * s, s], WHITE), color, 0.15),
    limbs: [
      ...wings(
        s,
        side => [brick([0.85 * s, 0.06 * s, 0.6 * s], GOLD, { at: [side * 0.42 * s, 0, 0] }, 0.2)],
        0.3,
      ),
      {
        motion: 'flame',
        shape: piece(cone(0.13 * s, 0.45 * s), '#FFB347', { turn: [Math.PI / 2, 0, 0] }, 0.6),
        at: [0, 0.1 * s, 1.1 * s],
      },
    ],
  }),
  // Five overlapping balls make the cloud. They are all trim, painted in the kind's colour, so
  // there is no tint and the cold leaves the cloud as it is. The bolts hang below it.
  skyboss: (s, color) => ({
    trim: join([
      ...(
        [
          [0, 0.1, 0, 0.5],
          [-0.48, 0, 0.05, 0.36],
          [0.48, 0, -0.05, 0.38],
          [0.2, 0.3, -0.1, 0.36],
          [-0.22, 0.26, 0.05, 0.33],
        ] as const
      ).map(([x, y, z, radius]) => ball(radius * s, color, { at: [x * s, y * s, z * s] }, 0.1)),
      ...eyes(s, 0.18, 0.1, 0.52),
    ]),
    limbs: [-0.35, 0, 0.35].map(x => ({
      motion: 'bolt',
      shape: brick([0.08 * s, 0.5 * s, 0.08 * s], YELLOW, { turn: [0, 0, 0.25] }, 0.8),
      at: [x * s, -0.55 * s, 0],
    })),
  }),
};

/**
 * Filled on demand and kept, so each kind is modelled once however many of it come.
 */
const looks = new Map<EnemyId, EnemyLook>();

/** Made when the first of its kind comes. */
export function enemyLook(kind: EnemyId): EnemyLook {
  let look = looks.get(kind);
  if (!look) {
    const { size, col } = TD_ENEMIES[kind];
    look = LOOKS[kind](size, col);
    looks.set(kind, look);
  }
  return look;
}

/**
 * Makes the two materials between which a body switches. Both keep the kind's colour and differ in
 * their glow: a weak one of the same colour, or a strong blue one.
 */
function tint(
  shape: BufferGeometry,
  color: string,
  glow: number,
  surface: MeshStandardMaterialParameters = {},
): EnemyLook['tint'] {
  // The surface is spread last, so it can replace the usual roughness: the shell's 0.25 wins over
  // 0.6.
  const material = (emissive: string, emissiveIntensity: number) =>
    new MeshStandardMaterial({ color, emissive, emissiveIntensity, roughness: 0.6, ...surface });
  return { shape, usual: material(color, glow), cold: material(COLD, 0.7) };
}

/**
 * Places count things evenly around the y axis, beginning in front at +z. With six, the next one
 * follows after 60 degrees.
 */
function inRing<T>(count: number, radius: number, make: (x: number, z: number) => T): T[] {
  return Array.from({ length: count }, (_, i) => {
    const angle = (2 * Math.PI * i) / count;
    return make(radius * Math.sin(angle), radius * Math.cos(angle));
  });
}

/** A pair of flat eyes; the place is told in shares of the size. */
const eyes = (s: number, x: number, y: number, z: number, color = WHITE) =>
  onBothSides(side => [
    brick([0.18 * s, 0.2 * s, 0.04 * s], color, { at: [side * x * s, y * s, z * s] }, 0.2),
    brick([0.08 * s, 0.1 * s, 0.04 * s], DARK, { at: [side * x * s, y * s, (z + 0.02) * s] }),
  ]);

/**
 * The side -1 comes first and so gets index 0, on which the flapping relies. The place is told in
 * shares of s, the shape in its own units.
 */
const wings = (s: number, make: (side: 1 | -1) => BufferGeometry[], x: number): Limb[] =>
  ([-1, 1] as const).map(side => ({
    motion: 'wing',
    shape: join(make(side)),
    at: [side * x * s, 0.08 * s, 0],
  }));

/** A round body with a face. `dress` adds what tells its kind, in shares of the body's radius. */
function slime(
  s: number,
  color: string,
  dress: (radius: number) => BufferGeometry[],
  { tall = 0.84, eyes = 1 } = {},
): EnemyLook {
  // All measures below are shares of this radius: a size of 0.7 gives 0.385.
  const g = 0.55 * s;
  /** How far out the skin lies there. */
  const skin = (x: number, y: number) => 1.05 * Math.sqrt(Math.max(0, 1 - x * x - ((y - 0.8) / tall) ** 2));
  // Turns a place on the face into a point on the skin, pushed out by a further share. For an eye
  // at x = 0.36, y = 1 and tall = 0.84 the skin lies at about 0.95, so z is 0.95 g. Pupil and
  // glint get a larger push, so that they show in front of the white.
  const on = (x: number, y: number, out = 0) => [x * g, y * g, (skin(x, y) + out) * g] as const;
  return {
    trim: join([
      ball(0.16 * g, WHITE, { at: [-0.4 * g, 1.38 * g, 0.45 * g], scale: [1.3, 0.7, 0.7] }, 0.3),
      ...onBothSides(side => [
        ball(0.23 * g, WHITE, { at: on(side * 0.36, eyes) }, 0.2),
        ball(0.13 * g, DARK, { at: on(side * 0.34, eyes, 0.14) }),
        ball(0.045 * g, WHITE, { at: on(side * 0.34 + 0.05, eyes + 0.06, 0.25) }, 0.3),
        ball(0.13 * g, '#FF9DB8', { at: on(side * 0.64, eyes - 0.32), scale: [1, 0.7, 0.5] }),
      ]),
      piece(new TorusGeometry(0.14 * g, 0.04 * g, 6, 10, Math.PI), '#3A2430', {
        at: on(0, eyes - 0.26, 0.01),
        turn: [0, 0, Math.PI],
      }),
      ...dress(g),
    ]),
    tint: tint(ball(g, WHITE, { at: [0, 0.8 * g, 0], scale: [1, tall, 1.05] }), color, 0.18),
    limbs: [],
  };
}

/**
 * A see-through ball with pale spots and eyes. Its centre is as high as its radius, 0.55 s, so it
 * just touches the ground. Kinds that use it differ in size and colour alone.
 */
function bubble(s: number, color: string): EnemyLook {
  const y = 0.55;
  return {
    trim: join([
      ...(
        [
          [-0.28, 0.3, 0.09],
          [0.3, 0.22, 0.06],
          [0.2, -0.3, 0.08],
          [-0.25, -0.26, 0.05],
        ] as const
      ).map(([x, up, radius]) => ball(radius * s, WHITE, { at: [x * s, (y + up) * s, 0.38 * s] })),
      ...eyes(s, 0.16, y + 0.04, 0.54),
    ]),
    tint: tint(ball(0.55 * s, WHITE, { at: [0, y * s, 0] }), color, 0.15, {
      transparent: true,
      opacity: 0.8,
    }),
    limbs: [],
  };
}
