/*
 * Builds the drop tower, whose carriage of eight chairs climbs, waits at the top and falls. Its
 * height depends on nothing but the seconds of the trip, through `dropHeight`, so an own trip and
 * a peer's move it alike and no state is kept between frames. The seats hang on the moving lift
 * and take their places from `chair`, as the drawn chairs do.
 */
import { Group } from 'three';
import { addRoundBody } from '../../../core/bodies';
import { showMsg } from '../../../core/hud';
import { sfx } from '../../../core/sfx';
import { ball, brick, join, onBothSides, paintedMesh, pillar, shiningMesh } from '../../../drawing/painted';
import { parkColor } from '../layout';
import { nodeIn, rideBase, SEAT, seatIn } from './parts';
import type { ParkRide } from './ride';

const HEIGHT = 22;
const SEATS = 8;
/** The seconds at which it begins to fall, and has fallen. */
const FALLS = 12;
const LANDED = 13;

const tower = () =>
  join([
    brick([1.7, HEIGHT, 1.7], '#39415C', { at: [0, HEIGHT / 2, 0] }),
    ...onBothSides(x => [
      brick([0.16, HEIGHT, 0.16], '#9AA3B8', { at: [x * 0.88, HEIGHT / 2, 0.88] }),
      brick([0.16, HEIGHT, 0.16], '#9AA3B8', { at: [x * 0.88, HEIGHT / 2, -0.88] }),
    ]),
    pillar(3.2, 3.4, 0.3, '#6D7690', { at: [0, 0.15, 0] }, 0, 28),
    pillar(1.5, 1.5, 0.4, '#FFC93C', { at: [0, HEIGHT, 0] }),
  ]);

const lights = () =>
  join([
    pillar(0, 1.4, 2.2, '#E0503C', { at: [0, HEIGHT + 1.2, 0] }),
    ...Array.from({ length: 10 }, (_, i) =>
      onBothSides(z => [ball(0.26, parkColor(i), { at: [0, 2 + 2 * i, z * 0.9] })]),
    ).flat(),
  ]);

const chair = (i: number) => {
  // The first one looks over the middle of the park.
  const yaw = -Math.PI / 2 + (i / SEATS) * 2 * Math.PI;
  // The direction from the tower is also the one faced, so all look outwards. Chair 0 is at x -1,
  // z 0, and chair 2, a quarter turn on, at x 0, z 1.
  return { x: Math.sin(yaw), z: Math.cos(yaw), yaw };
};

const carriage = () =>
  join([
    pillar(2.4, 2.4, 0.5, '#FFC93C', {}, 0, 28),
    pillar(2.45, 2.45, 0.14, '#E0503C', {}, 0, 28),
    ...Array.from({ length: SEATS }, (_, i) => {
      const { x, z, yaw } = chair(i);
      const turn = [0, yaw, 0] as const;
      return [
        brick([0.85, 1.35, 0.18], parkColor(i), { at: [2.28 * x, 0.85, 2.28 * z], turn }),
        brick([0.85, 0.14, 0.55], '#26324A', { at: [2.6 * x, 0.1 + SEAT, 2.6 * z], turn }),
      ];
    }).flat(),
  ]);

/** The carriage's height over its base after `t` seconds of a trip. */
export function dropHeight(t: number): number {
  // The parts meet without a jump: 1 + 1.9 * 10 is the 20 at which it waits, and the fall covers
  // 19 in one second. It falls ever faster: at 12.5 seconds it is still at 15.25, at 13 down at 1,
  // where it stays.
  if (t < 10) return 1 + 1.9 * t;
  if (t < FALLS) return 20;
  return t < LANDED ? 20 - 19 * (t - FALLS) ** 2 : 1;
}

export function buildDrop(): ParkRide {
  const base = rideBase(70, 44);
  base.add(paintedMesh(tower()), shiningMesh(lights()));
  addRoundBody(base.position, 3.4, HEIGHT);
  // Height 1 is also what `dropHeight(0)` gives, so the start of a trip doesn't jerk.
  const lift = nodeIn(base, new Group(), 0, 1, 0);
  lift.add(paintedMesh(carriage()));
  return {
    id: 'drop',
    at: [70, 39.8],
    dur: 20,
    seats: Array.from({ length: SEATS }, (_, i) => {
      const { x, z, yaw } = chair(i);
      return seatIn(lift, 2.6 * x, 0.15, 2.6 * z, yaw);
    }),
    view: { back: 0, pitch: 0.25 },
    tick(_clock, _dt, trip) {
      lift.position.y = trip ? dropHeight(trip.t) : 1;
    },
    surprise: {
      t: FALLS,
      // Tied to `FALLS`, so the cry stays with the fall if that time is changed.
      run() {
        showMsg('А-а-а-а! 😱', 1.5);
        sfx('whoosh');
      },
    },
  };
}
