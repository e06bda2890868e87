/*
 * Builds the chain carousel: a fixed mast, and a rotor with the roof and twelve hanging chairs.
 * Each chair hangs in nested groups, from a place on the rim over the chains to the seat, so that
 * the chains can tilt while the seat turns back level. One speed, kept between frames, drives both
 * the turning and the tilt.
 */
import { Group } from 'three';
import { addRoundBody } from '../../../core/bodies';
import { ball, brick, join, onBothSides, paintedMesh, pillar, shiningMesh } from '../../../drawing/painted';
import { parkColor } from '../layout';
import { confetti } from './confetti';
import { nodeIn, placeAround, rideBase, SEAT, seatIn } from './parts';
import type { ParkRide } from './ride';

const CHAIRS = 12;
const TOP = 8.6;
const RADIUS = 3.1;
const CHAIN = 4.6;
/** Radians a second, with and without riders. */
const FAST = 1.6;
const SLOW = 0.5;

const mast = () =>
  join([
    pillar(0.45, 0.6, 9, '#8A5CD1', { at: [0, 4.5, 0] }),
    pillar(2.2, 2.5, 0.4, '#6D4BB0', { at: [0, 0.2, 0] }, 0, 24),
    pillar(1, 1, 0.3, '#FFC93C', { at: [0, 0.55, 0] }),
  ]);

const roof = () =>
  join([
    pillar(3.4, 3.4, 0.35, '#FFC93C', {}, 0, 24),
    pillar(0.2, 3.5, 1.7, '#F25C9A', { at: [0, 1, 0] }, 0, 24),
    ball(0.35, '#FFC93C', { at: [0, 2, 0] }, 0.2),
  ]);

const bulbs = () =>
  join(
    Array.from({ length: 24 }, (_, i) => {
      const angle = (i / 24) * 2 * Math.PI;
      return ball(0.14, parkColor(i), { at: [3.42 * Math.cos(angle), 0, 3.42 * Math.sin(angle)] });
    }),
  );

/**
 * They hang down from the height 0, so the group tilts about the point where it is fixed to the
 * roof.
 */
const chains = () =>
  join(onBothSides(side => [brick([0.05, CHAIN, 0.05], '#C9D0E0', { at: [side * 0.34, -CHAIN / 2, 0] })]));

/** The seat itself is at the height 0. */
const chair = (color: string) =>
  join([
    brick([0.8, 0.1, 0.6], color),
    brick([0.8, 0.6, 0.09], color, { at: [0, 0.3, -0.3] }),
    brick([0.8, 0.07, 0.07], '#FFC93C', { at: [0, 0.42, 0.34] }),
    ...onBothSides(side => [brick([0.07, 0.07, 0.66], '#FFC93C', { at: [side * 0.38, 0.42, 0] })]),
  ]);

export function buildSwing(): ParkRide {
  const base = rideBase(45, 44);
  base.add(paintedMesh(mast()));
  // One body for the round platform and one for the mast, with the sizes of their widest ends.
  addRoundBody(base.position, 2.5, 0.4);
  addRoundBody(base.position, 0.6, 9);
  const rotor = nodeIn(base, new Group(), 0, TOP, 0);
  rotor.add(paintedMesh(roof()), shiningMesh(bulbs()));
  const hung = Array.from({ length: CHAIRS }, (_, i) => {
    const edge = placeAround(rotor, RADIUS, i, CHAIRS);
    const chain = nodeIn(edge, new Group());
    chain.add(paintedMesh(chains()));
    const seat = nodeIn(chain, new Group(), 0, -4.5, 0);
    seat.add(paintedMesh(chair(parkColor(i))));
    return { chain, seat };
  });
  let spin = 0.2;
  return {
    id: 'swing',
    at: [45, 37.4],
    dur: 22,
    seats: hung.map(({ seat }) => seatIn(seat, 0, -SEAT, 0)),
    view: { back: 12, pitch: 0.2, whole: { over: [45, 4.5, 44], side: 0 } },
    tick(_clock, dt, trip) {
      // Closes half of the gap per second: two seconds after a rider gets in, 0.5 has grown to
      // about 1.2.
      spin += ((trip ? FAST : SLOW) - spin) * dt * 0.5;
      rotor.rotation.y += spin * dt;
      // The tilt follows the speed: 0.25 radians when slow, 0.8 at full speed, just under the cap.
      // There the chairs have risen by about 1.4.
      const swing = Math.min(0.85, spin * 0.5);
      for (const { chain, seat } of hung) {
        // The chairs trail behind; what a rider sits on stays level.
        chain.rotation.x = swing;
        // The exact opposite of the chains' tilt, about the same axis, so the two cancel out.
        // Change one and the other must follow.
        seat.rotation.x = -swing;
      }
    },
    surprise: { t: 12, run: confetti },
  };
}
