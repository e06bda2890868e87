/*
 * Builds the bumper car floor with its cars and runs a trip on it. The motion itself lies in
 * bumper_rules.ts, which works on plain `Car` records; here each record is paired with a scene
 * node that copies it once a frame. The bots drive at all times, the own car only during the own
 * trip. The cars of other players are made by `bumperCar` too, but peers.ts moves them.
 */
import { Group, type Object3D, TorusGeometry } from 'three';
import { addBody } from '../../../core/bodies';
import { pushBack, pushRight } from '../../../core/controls';
import { scene } from '../../../core/graphics';
import { remark } from '../../../core/hud';
import { sfx } from '../../../core/sfx';
import { markFigure } from '../../../drawing/figures';
import { ball, brick, join, onBothSides, paintedMesh, piece, pillar } from '../../../drawing/painted';
import { sparkBurst } from '../../../drawing/sparks';
import { parkColor } from '../layout';
import { bumpCars, type Car, driveCars, FLOOR, ownStart, steerCar, wander } from './bumper_rules';
import { rideBase, seatIn } from './parts';
import type { ParkRide, Trip } from './ride';

const BOTS = 5;
/** The height at which cars stand. */
export const CAR_HEIGHT = 0.6;
/** Seconds between two bumps that count. */
const PAUSE = 0.6;

/**
 * Puts the car into the scene at once; the caller has to place it, and to remove it when it is
 * done. The front is at +z, so a node turned by `yaw` looks the way its car drives.
 */
export function bumperCar(color: string): Group {
  const group = markFigure(new Group(), 1.3, 1.2);
  group.add(
    paintedMesh(
      join([
        brick([1.6, 0.5, 2.2], color, { at: [0, 0.38, 0] }),
        brick([1.2, 0.3, 0.6], color, { at: [0, 0.72, 0.72] }),
        brick([1.2, 0.75, 0.16], '#26324A', { at: [0, 0.9, -0.62] }),
        piece(new TorusGeometry(1.15, 0.17, 8, 28), '#26324A', {
          at: [0, 0.22, 0],
          turn: [Math.PI / 2, 0, 0],
          scale: [0.75, 1, 1],
        }),
        pillar(0.04, 0.04, 2.5, '#9AA3B8', { at: [0, 1.6, -0.95] }, 0, 8),
        ball(0.11, '#FFC93C', { at: [0, 2.9, -0.95] }, 0.4),
        piece(new TorusGeometry(0.2, 0.035, 6, 16), '#26324A', { at: [0, 0.98, 0.36], turn: [-0.6, 0, 0] }),
        ...onBothSides(side => [ball(0.13, '#FFF5D1', { at: [side * 0.42, 0.72, 1.02] }, 0.4)]),
      ]),
    ),
  );
  scene.add(group);
  return group;
}

/**
 * The floor is drawn around its own middle and then set down at the middle of `FLOOR`, (19, 63),
 * so the numbers here are offsets from there.
 */
function buildFloor(): void {
  const { x0, x1, z0, z1 } = FLOOR;
  const [width, depth] = [x1 - x0, z1 - z0];
  const wall = '#FFC93C';
  const floor = join([
    brick([width, 0.1, depth], '#4A5578', { at: [0, 0.05, 0] }),
    ...Array.from({ length: 5 }, (_, i) =>
      brick([0.12, 0.02, depth], '#5F6C94', { at: [(i - 2) * 3.7, 0.105, 0] }),
    ),
    ...onBothSides(side => [
      brick([0.4, 0.8, depth + 0.4], wall, { at: [(side * width) / 2, 0.4, 0] }),
      brick([width, 0.8, 0.4], wall, { at: [0, 0.4, (side * depth) / 2] }),
      brick([0.46, 0.16, depth + 0.46], '#E0503C', { at: [(side * width) / 2, 0.45, 0] }),
      brick([width + 0.46, 0.16, 0.46], '#E0503C', { at: [0, 0.45, (side * depth) / 2] }),
    ]),
    ...Array.from({ length: 6 }, (_, i) => {
      // Six posts leave five gaps: with a width of 22 they stand at -11, -6.6, -2.2, 2.2, 6.6 and
      // 11.
      const x = -width / 2 + (i * width) / 5;
      return [
        pillar(0.12, 0.12, 3.6, '#9AA3B8', { at: [x, 1.8, -depth / 2] }, 0, 10),
        ball(0.26, parkColor(i), { at: [x, 3.75, -depth / 2] }, 0.3),
      ];
    }).flat(),
  ]);
  const mesh = paintedMesh(floor);
  mesh.receiveShadow = true;
  const base = rideBase((x0 + x1) / 2, (z0 + z1) / 2);
  base.add(mesh);
  // Only cars go there.
  addBody(base.position, [width + 0.4, 4, depth + 0.4]);
}

export function buildBumper(): ParkRide {
  buildFloor();
  // They start in two rows, x from 12 to 26, with neighbours nearly 7 metres apart: well inside
  // the walls and too far apart to touch.
  const bots: Car[] = Array.from({ length: BOTS }, (_, i) => ({
    x: 12 + 3.5 * i,
    z: i % 2 ? 65 : 59,
    yaw: 6 * Math.random(),
    speed: 3,
  }));
  // This one object is the key in `nodes` and is compared by identity in the bump and wall rules,
  // so a new trip must overwrite its fields and never replace it.
  const own = ownStart();
  const nodes = new Map<Car, Object3D>(bots.map((bot, i) => [bot, bumperCar(parkColor(i + 1))]));
  const ownNode = bumperCar('#F25C9A');
  nodes.set(own, ownNode);
  let lastBump = 0;

  function place(car: Car, node: Object3D): void {
    node.position.set(car.x, CAR_HEIGHT, car.z);
    node.rotation.y = car.yaw;
  }

  // Bumps among bots don't count. At most one point is given a frame, and none within `PAUSE` of
  // the last, since cars that stay pressed together touch again and again.
  function countBumps(bumps: readonly [Car, Car][], trip: Trip, clock: number): void {
    const bump = bumps.find(pair => pair.includes(own));
    if (!bump || clock - lastBump < PAUSE) return;
    const other = bump[0] === own ? bump[1] : bump[0];
    lastBump = clock;
    trip.score++;
    sfx('kick');
    sparkBurst({ x: other.x, y: 1.5, z: other.z }, '#FFC93C');
    // How to steer must be read before.
    remark(`💥 Бум! Столкновений: ${trip.score}`, 1);
  }

  return {
    id: 'bumper',
    at: [19, 52.4],
    dur: 40,
    seats: [seatIn(ownNode, 0, 0.45, -0.15)],
    places: 8,
    // The car's pole would stand before the driver.
    view: { back: 5.2, up: 1.6, aside: 0.3, pitch: 0.3 },
    // Riders start 2.3 metres apart, just over the 2.1 at which cars touch: rider 0 at x 11.2,
    // rider 1 at 13.5.
    start(rider) {
      Object.assign(own, ownStart(rider));
      place(own, ownNode);
    },
    // The order matters: steer, drive, part the cars, and only then move the nodes, or a frame
    // would show cars inside each other. When the trip is a peer's or there is none, the own car
    // stands still and takes no part in bumps.
    tick(clock, dt, trip) {
      const isOwn = trip?.mine === true;
      for (const bot of bots) wander(bot, dt);
      if (isOwn) steerCar(own, pushRight(), pushBack(), dt);
      const cars = isOwn ? [...bots, own] : bots;
      driveCars(cars, own, dt);
      const bumps = bumpCars(cars);
      if (isOwn) countBumps(bumps, trip, clock);
      for (const [car, node] of nodes) place(car, node);
    },
  };
}
