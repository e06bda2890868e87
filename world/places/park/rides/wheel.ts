/*
 * Builds the big wheel: fixed legs, and a wheel group with the spokes, the rims and ten gondolas.
 * The wheel turns at one steady speed, with or without riders, and each gondola is turned back by
 * the same angle so that it hangs upright. The seats sit inside the gondolas and need no moving of
 * their own. As the wheel doesn't wait for anybody, a lone rider is given the gondola that is
 * lowest at that moment.
 */
import { Group, TorusGeometry, Vector3 } from 'three';
import { addBody } from '../../../core/bodies';
import { brick, join, onBothSides, paintedMesh, piece, pillar, shiningMesh } from '../../../drawing/painted';
import { parkColor } from '../layout';
import { confetti } from './confetti';
import { nodeIn, rideBase, SEAT, seatIn } from './parts';
import type { ParkRide } from './ride';

const AXLE = 10.5;
const RADIUS = 9;
const GONDOLAS = 10;
/** One turn takes the 30 seconds of a trip. */
const SPEED = 0.21;

/**
 * The legs lean together at the axle: the one at x = 1.45, 11.5 long and tilted by 0.26, has its
 * top near x = 0 and y = 10.8.
 */
const legs = () =>
  join([
    pillar(0.35, 0.35, 4.4, '#8A5CD1', { at: [0, AXLE, 0], turn: [Math.PI / 2, 0, 0] }),
    ...onBothSides(z =>
      [-1, 1].map(x =>
        brick([0.42, 11.5, 0.42], '#9AA3B8', { at: [x * 1.45, 5.2, z * 2.1], turn: [0, 0, x * 0.26] }),
      ),
    ),
    ...onBothSides(z => [brick([6.4, 0.3, 0.9], '#6D7690', { at: [0, 0.15, z * 2.1] })]),
  ]);

const spokes = () =>
  join(
    onBothSides(z =>
      Array.from({ length: 12 }, (_, i) => {
        // A spoke is centred half a radius out, in the direction its long side takes after the
        // turn, so it reaches from hub to rim. For i = 3 it lies flat, with its middle at (-4.5,
        // 0).
        const angle = (i / 12) * 2 * Math.PI;
        const at = [(-Math.sin(angle) * RADIUS) / 2, (Math.cos(angle) * RADIUS) / 2, z * 1.5] as const;
        return brick([0.09, RADIUS, 0.09], '#E8ECF8', { at, turn: [0, 0, angle] });
      }),
    ),
  );

const rims = () =>
  join([
    ...onBothSides(z => [piece(new TorusGeometry(RADIUS, 0.13, 8, 60), '#FFFFFF', { at: [0, 0, z * 1.5] })]),
    ...Array.from({ length: 24 }, (_, i) => {
      // A coloured block every 15 degrees on both sides, a little further out than the rims.
      const angle = (i / 24) * 2 * Math.PI;
      return onBothSides(z => [
        brick([0.34, 0.34, 0.34], parkColor(i), {
          at: [RADIUS * Math.cos(angle), RADIUS * Math.sin(angle), z * 1.7],
          turn: [0, 0, angle],
        }),
      ]);
    }).flat(),
  ]);

/** It hangs from the height 0; the riders look out at both open sides. */
const gondola = (color: string) =>
  join([
    brick([1.6, 0.12, 1.6], '#6D7690', { at: [0, -1.62, 0] }),
    brick([1.6, 0.12, 0.5], '#FFF3DC', { at: [0, -1.28, -0.45] }),
    ...onBothSides(side => [
      brick([0.1, 0.85, 1.6], color, { at: [side * 0.78, -1.2, 0] }),
      brick([1.6, 0.45, 0.08], color, { at: [0, -1.4, side * 0.78] }),
      ...[-0.74, 0.74].map(z => brick([0.07, 1.2, 0.07], '#FFFFFF', { at: [side * 0.74, -0.6, z] })),
    ]),
    pillar(0.06, 1.35, 0.55, '#FFFFFF', { at: [0, 0.27, 0], turn: [0, Math.PI / 4, 0] }, 0, 4),
    ...onBothSides(z => [brick([0.16, 0.16, 0.75], '#9AA3B8', { at: [0, 0, z * 1.15] })]),
  ]);

export function buildWheel(): ParkRide {
  const base = rideBase(72, 22);
  base.add(paintedMesh(legs()));
  // Where the gondolas come down.
  addBody(base.position, [12.4, 4, 5.1]);
  const wheel = nodeIn(base, new Group(), 0, AXLE, 0);
  wheel.add(paintedMesh(spokes()), shiningMesh(rims()));
  const gondolas = Array.from({ length: GONDOLAS }, (_, i) => {
    const angle = (i / GONDOLAS) * 2 * Math.PI;
    const node = nodeIn(wheel, new Group(), RADIUS * Math.cos(angle), RADIUS * Math.sin(angle), 0);
    node.add(paintedMesh(gondola(parkColor(i))));
    return node;
  });
  // The bench's top is at -1.22. The feet go SEAT lower, to -1.57, about level with the floor.
  const seats = gondolas.map(node => seatIn(node, 0, -1.22 - SEAT, -0.3));
  // Overwritten for one seat after another in `pick`, which reads the height at once and keeps
  // only that number.
  const place = new Vector3();
  return {
    id: 'wheel',
    at: [72, 15.5],
    dur: 30,
    seats,
    // Past the rim, over the middle of the park.
    view: { back: 0, up: -0.3, aside: -0.32, pitch: 0.08 },
    pick() {
      // With gondolas 36 degrees apart, the lowest is at most 18 degrees from the bottom, so no
      // more than about 0.44 above it. Of two equally low ones the first is taken.
      const heights = seats.map(seat => seat.getWorldPosition(place).y);
      return heights.indexOf(Math.min(...heights));
    },
    tick(_clock, dt) {
      // 0.21 × 30 is 6.3, just over 2π, so a trip ends about where it began. The gondolas must be
      // turned back after this step, or they would lag a frame behind.
      wheel.rotation.z += SPEED * dt;
      for (const node of gondolas) node.rotation.z = -wheel.rotation.z;
    },
    surprise: { t: 15, run: confetti },
  };
}
