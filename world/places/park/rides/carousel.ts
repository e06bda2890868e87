/*
 * Builds the carousel and keeps it turning, whether anybody rides or not. The platform belongs to
 * the fixed base, while roof, lamps and horses hang on a rotor inside it. Each seat belongs to the
 * node of its horse, so turning the rotor and raising the horses carries the riders along without
 * further work.
 */
import { Group } from 'three';
import { addRoundBody } from '../../../core/bodies';
import { ball, brick, join, onBothSides, paintedMesh, pillar, shiningMesh } from '../../../drawing/painted';
import { parkColor } from '../layout';
import { confetti } from './confetti';
import { nodeIn, placeAround, rideBase, SEAT, seatIn } from './parts';
import type { ParkRide } from './ride';

const HORSES = 8;
const RADIUS = 3.8;
/** Radians a second. */
const SPEED = 0.6;
const CREAM = '#F7E3C0';
const WHITE = '#FFFFFF';
const GOLD = '#FFC93C';

/** It looks along z; its back is at the height 0. */
const horse = (color: string) =>
  join([
    ball(0.5, color, { at: [0, -0.36, 0], scale: [0.72, 0.76, 1.45] }),
    brick([0.32, 0.75, 0.46], color, { at: [0, -0.02, 0.62], turn: [0.6, 0, 0] }),
    brick([0.32, 0.38, 0.42], color, { at: [0, 0.32, 0.86], turn: [0.35, 0, 0] }),
    brick([0.26, 0.26, 0.42], color, { at: [0, 0.19, 1.14], turn: [0.5, 0, 0] }),
    brick([0.27, 0.24, 0.14], WHITE, { at: [0, 0.09, 1.32], turn: [0.5, 0, 0] }),
    brick([0.12, 0.85, 0.24], WHITE, { at: [0, 0.17, 0.44], turn: [0.6, 0, 0] }),
    brick([0.14, 0.16, 0.3], WHITE, { at: [0, 0.53, 0.84], turn: [0.3, 0, 0] }),
    brick([0.14, 0.7, 0.16], WHITE, { at: [0, -0.38, -0.74], turn: [-0.5, 0, 0] }),
    brick([0.62, 0.08, 0.6], GOLD, { at: [0, 0, -0.05] }),
    brick([0.66, 0.34, 0.34], GOLD, { at: [0, -0.16, -0.05] }),
    ...onBothSides(side => [
      brick([0.09, 0.2, 0.08], color, { at: [side * 0.12, 0.57, 0.76] }),
      brick([0.03, 0.1, 0.1], '#26324A', { at: [side * 0.16, 0.36, 0.96] }),
      brick([0.16, 0.75, 0.16], WHITE, { at: [side * 0.22, -0.82, 0.42], turn: [-0.6, 0, 0] }),
      brick([0.16, 0.75, 0.16], WHITE, { at: [side * 0.22, -0.82, -0.42], turn: [0.5, 0, 0] }),
    ]),
    pillar(0.05, 0.05, 4.4, GOLD, { at: [0, 1.1, 0.28] }, 0, 8),
  ]);

/**
 * The discs get smaller as they get higher, so each shows as a ring around the next. Their tops
 * lie at 0.5, 0.53 and 0.55; at equal heights the faces would flicker.
 */
const platform = () =>
  join([
    pillar(5.2, 5.4, 0.5, CREAM, { at: [0, 0.25, 0] }, 0, 40),
    pillar(5.25, 5.25, 0.06, '#E0503C', { at: [0, 0.5, 0] }, 0, 40),
    pillar(4.9, 4.9, 0.08, '#FFF3DC', { at: [0, 0.51, 0] }, 0, 40),
  ]);

/** The pole with its mirrors and the roof in two colours. */
const top = () =>
  join([
    pillar(0.35, 0.35, 5, GOLD, { at: [0, 3, 0] }),
    pillar(1, 0.8, 1.1, CREAM, { at: [0, 4.3, 0] }, 0, 8),
    pillar(0.9, 1.1, 0.9, '#8A5CD1', { at: [0, 0.95, 0] }, 0, 8),
    pillar(0, 5.6, 2.2, '#E0503C', { at: [0, 6.1, 0] }, 0, 16),
    pillar(5.62, 5.62, 0.34, CREAM, { at: [0, 4.96, 0] }, 0, 16),
    ball(0.36, GOLD, { at: [0, 7.35, 0] }, 0.2),
  ]);

const lamps = () =>
  join(
    Array.from({ length: 16 }, (_, i) => {
      // Lamps sit 22.5 degrees apart; lamp 4 is at a quarter turn, x 0 and z 5.55. Turning by
      // `-angle` points the thin side of 0.3 outwards and lays the 0.42 along the rim.
      const angle = (i / 16) * 2 * Math.PI;
      const at = [5.55 * Math.cos(angle), 4.95, 5.55 * Math.sin(angle)] as const;
      return brick([0.3, 0.5, 0.42], parkColor(i), { at, turn: [0, -angle, 0] });
    }),
  );

export function buildCarousel(): ParkRide {
  const base = rideBase(45, 24);
  base.add(paintedMesh(platform()));
  // The solid body is a plain cylinder round the whole ride, so it need not turn with the rotor.
  addRoundBody(base.position, 5.4, 8);
  const rotor = nodeIn(base, new Group());
  rotor.add(paintedMesh(top()), shiningMesh(lamps()));
  const horses = Array.from({ length: HORSES }, (_, i) => {
    const node = placeAround(rotor, RADIUS, i, HORSES);
    node.add(paintedMesh(horse(parkColor(i))));
    return node;
  });
  // The seats are set `SEAT` below the horse's back, which is at height 0 of its node.
  return {
    id: 'carousel',
    at: [45, 18.2],
    dur: 22,
    seats: horses.map(node => seatIn(node, 0, -SEAT, -0.05)),
    view: { back: 4.8, up: 0.3, aside: 1.1, pitch: 0.1 },
    // The turn adds up from `dt`: a round takes about 10.5 seconds, so a trip makes two. The
    // height comes from the clock alone, between 1.55 and 2.25, and each horse is one radian ahead
    // of the one before: at clock 0 horse 0 is at 1.9 and horse 1 at about 2.19.
    tick(clock, dt) {
      rotor.rotation.y += SPEED * dt;
      for (const [i, node] of horses.entries()) node.position.y = 1.9 + 0.35 * Math.sin(2 * clock + i);
    },
    surprise: { t: 11, run: confetti },
  };
}
