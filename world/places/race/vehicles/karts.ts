/*
 * Assembles kart models from simple shapes, with x across, y up and z towards the front. A table
 * gives each kart its measures and a function that builds its body; kartModel picks an entry, runs
 * that function, then adds the wheels, seat and steering wheel common to the karts. All of them
 * write into one Parts object, which is returned with the places where a driver sits and holds on.
 */
import type { KartId } from '../../../../common/goods/race_cars';
import { byId } from '../../../../common/records';
import { Parts } from './parts';

const DARK = '#26324A';
const TYRE = '#1E2433';
const CHROME = '#D9DEE8';
const FLAME = '#7FF0FF';

interface Body {
  /** The second colour. */
  trim: string;
  /** Height of the seat, radius of the wheels, and how far apart these stand. */
  seat: number;
  wheel: number;
  /**
   * Measured from the middle line to a wheel's centre, so the axle is twice as long: 0.66 gives
   * 1.32.
   */
  track: number;
  /** Where the wheels stand along the kart. */
  front: number;
  back: number;
  /** The hubs have the trim's colour. */
  bright?: true;
  /** Shines in both colours. */
  glows?: true;
  /**
   * Adds the body alone; wheels, seat and steering wheel follow in kartModel.
   */
  build(parts: Parts, color: string, trim: string): void;
}

function wing(parts: Parts, color: string, width: number, y: number, z: number): void {
  parts.box([width, 0.06, 0.34], color, [0, y, z], -0.12);
  for (const side of [-1, 1]) {
    parts.box([0.05, 0.26, 0.42], color, [side * (width / 2), y, z]);
    // The struts run from 0.3 up to the blade, so y must exceed 0.3: at y = 0.86 they are 0.56
    // tall and centred at 0.58.
    parts.box([0.05, y - 0.3, 0.08], DARK, [side * width * 0.28, (y + 0.3) / 2, z]);
  }
}

const sidePods = (parts: Parts, color: string, length: number, height: number) => {
  // The underside stays at 0.16 whatever the height: a pod 0.32 high is centred at 0.32 and ends
  // at 0.48.
  for (const side of [-1, 1])
    parts.box([0.3, height, length], color, [side * 0.62, 0.16 + height / 2, -0.05]);
};

const PLAIN: Body = {
  trim: '#26324A',
  seat: 0.02,
  wheel: 0.22,
  track: 0.66,
  front: 0.72,
  back: -0.68,
  build(parts, color, trim) {
    parts.box([0.9, 0.1, 1.9], color, [0, 0.18, 0.02]);
    parts.box([0.62, 0.16, 0.5], color, [0, 0.3, 0.98], 0.25);
    for (const side of [-1, 1]) parts.pipe(0.04, 1.3, CHROME, [side * 0.6, 0.22, 0]);
    for (const z of [1.26, -1.08]) parts.pipe(0.05, 1.2, CHROME, [0, 0.24, z], 'x');
    sidePods(parts, color, 0.7, 0.2);
    parts.box([0.5, 0.34, 0.42], trim, [0.1, 0.4, -0.82]);
    parts.pipe(0.06, 0.5, CHROME, [-0.36, 0.42, -0.95]);
  },
};

const BODIES = byId<KartId, Body>({
  k0: PLAIN,
  k1: {
    trim: '#FFC93C',
    seat: 0.02,
    wheel: 0.26,
    track: 0.74,
    front: 0.82,
    back: -0.74,
    build(parts, color, trim) {
      parts.box([0.86, 0.12, 2.1], color, [0, 0.2, 0]);
      parts.box([0.5, 0.2, 0.9], color, [0, 0.34, 0.98], 0.12);
      parts.box([1.3, 0.06, 0.3], trim, [0, 0.18, 1.46]);
      sidePods(parts, color, 1, 0.32);
      // Three slanted strips per side sit at the top of the pods, which ends at 0.48.
      for (const side of [-1, 1])
        for (const z of [-0.2, 0.02, 0.24]) parts.box([0.06, 0.08, 0.12], trim, [side * 0.62, 0.5, z], 0.5);
      wing(parts, trim, 1.24, 0.86, -1.02);
      parts.box([0.34, 0.26, 0.03], '#FFFFFF', [0, 0.46, 1.44], -0.4);
    },
  },
  k2: {
    trim: '#FF8A1F',
    seat: 0.48,
    wheel: 0.4,
    track: 0.8,
    front: 0.8,
    back: -0.8,
    build(parts, color, trim) {
      // The top of this box lies at 0.56 + 0.21 = 0.77, which is why this kart's seat value is so
      // much higher: its cushion is centred at 0.78.
      parts.box([1.1, 0.42, 2.1], color, [0, 0.56, 0]);
      parts.box([1, 0.18, 0.7], color, [0, 0.84, 0.72], 0.08);
      parts.box([1.16, 0.08, 2.16], trim, [0, 0.4, 0]);
      for (const side of [-1, 1]) {
        // The rear uprights reach from 0.735 to 1.985, where the cross pipe at 1.98 joins them.
        parts.pipe(0.045, 1.25, CHROME, [side * 0.52, 1.36, -0.72], 'y');
        parts.pipe(0.045, 0.95, CHROME, [side * 0.52, 1.2, 0.34], 'y');
        parts.pipe(0.045, 1.1, CHROME, [side * 0.52, 1.96, -0.2]);
        parts.ball(0.12, '#FFF3B0', [side * 0.36, 0.72, 1.08]);
      }
      parts.pipe(0.045, 1.04, CHROME, [0, 1.98, -0.72], 'x');
      parts.pipe(0.045, 1.04, CHROME, [0, 1.98, 0.32], 'x');
      parts.ring(0.24, 0.11, TYRE, [0, 0.92, -1.14]);
      parts.pipe(0.14, 0.1, trim, [0, 0.92, -1.14]);
    },
  },
  k3: {
    trim: '#26324A',
    seat: 0.02,
    wheel: 0.27,
    track: 0.78,
    front: 0.92,
    back: -0.8,
    build(parts, color, trim) {
      parts.box([0.84, 0.16, 2.5], color, [0, 0.22, 0.05]);
      parts.nose(0.36, 1, color, [0, 0.3, 1.3], 0.5);
      sidePods(parts, color, 1.3, 0.28);
      wing(parts, trim, 1.36, 0.78, -1.14);
      parts.box([1.5, 0.05, 0.3], trim, [0, 0.18, 1.62]);
      // Five fins shrink towards the tail: heights go from 0.3 to 0.18 and z from -0.66 to -1.14,
      // where the wing stands.
      for (let i = 0; i < 5; i++)
        parts.box([0.05, 0.3 - 0.03 * i, 0.1], trim, [0, 0.62 - 0.06 * i, -0.66 - 0.12 * i], -0.4);
    },
  },
  k4: {
    trim: '#FFFFFF',
    seat: 0.02,
    wheel: 0.3,
    track: 0.82,
    front: 0.95,
    back: -0.82,
    glows: true,
    build(parts, color, trim) {
      parts.box([0.9, 0.18, 2.4], color, [0, 0.24, 0]);
      parts.nose(0.4, 1.3, color, [0, 0.32, 1.5], 0.55);
      sidePods(parts, color, 1.4, 0.34);
      wing(parts, trim, 1.5, 0.94, -1.2);
      parts.box([1.6, 0.05, 0.34], trim, [0, 0.2, 1.76]);
      for (const side of [-1, 1]) parts.pipe(0.08, 0.6, CHROME, [side * 0.3, 0.5, -1.2]);
      parts.ring(0.34, 0.04, CHROME, [0, 0.86, -0.66]);
    },
  },
  k5: {
    trim: '#7FF0FF',
    seat: 0.14,
    wheel: 0.27,
    track: 0.8,
    front: 0.9,
    back: -0.76,
    glows: true,
    bright: true,
    build(parts, color, trim) {
      parts.box([0.94, 0.24, 2.2], color, [0, 0.3, 0]);
      parts.nose(0.46, 1.5, color, [0, 0.4, 1.6], 0.6);
      sidePods(parts, color, 1.2, 0.3);
      for (const side of [-1, 0, 1]) {
        // The middle fin stands 0.14 higher than the outer two.
        parts.box([0.06, 0.62, 0.7], trim, [side * 0.52, 0.86 + (side === 0 ? 0.14 : 0), -0.98], -0.35);
        parts.pipe(0.15, 0.44, CHROME, [side * 0.36, 0.5, -1.24]);
        parts.nose(0.12, -0.5, FLAME, [side * 0.36, 0.5, -1.66]);
      }
    },
  },
});

function addWheels(parts: Parts, { wheel, track, front, back, bright, trim }: Body): void {
  for (const side of [-1, 1])
    for (const z of [front, back]) {
      const width = 0.2 + 0.1 * wheel;
      const x = side * track;
      // The radius is also the height of the centre, so the tyre just touches the ground at 0.
      parts.pipe(wheel, width, TYRE, [x, wheel, z], 'x');
      // The hub is 0.03 wider than the tyre and the cap below 0.07 wider; otherwise both would be
      // hidden inside it.
      parts.pipe(wheel * 0.56, width + 0.03, bright ? trim : CHROME, [x, wheel, z], 'x');
      parts.pipe(wheel * 0.2, width + 0.07, trim, [x, wheel, z], 'x');
    }
  for (const z of [front, back]) parts.pipe(0.04, 2 * track, DARK, [0, wheel, z], 'x');
}

/** Fills `parts` with a kart and tells where one sits and holds on. An unknown body is the plain one. */
export function kartModel(
  id: string,
  color: string,
): { parts: Parts; seat: number; wheel: readonly [y: number, z: number] } {
  const body = BODIES.get(id) ?? PLAIN;
  const { trim, seat } = body;
  // The set names the glowing colours and is empty for a kart that does not glow. It goes to the
  // constructor, so it is settled before the first part is added.
  const parts = new Parts(new Set(body.glows ? [color, trim, FLAME] : []));
  body.build(parts, color, trim);
  addWheels(parts, body);
  // Cushion, backrest and steering wheel are placed relative to seat, so one number lifts them
  // together: 0.02 puts the cushion at 0.32.
  parts.box([0.56, 0.1, 0.5], DARK, [0, seat + 0.3, -0.3]);
  parts.box([0.56, 0.62, 0.12], DARK, [0, seat + 0.6, -0.58], -0.16);
  // Here wheel is the steering wheel, not a radius as in Body. The same pair places the ring and
  // is returned, so the driver's hands meet what is drawn.
  const wheel = [seat + 0.84, 0.36] as const;
  parts.ring(0.19, 0.035, TYRE, [0, ...wheel], -0.5);
  parts.pipe(0.035, 0.4, CHROME, [0, wheel[0] - 0.12, wheel[1] + 0.2]);
  return { parts, seat, wheel };
}
