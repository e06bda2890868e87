/*
 * Lays the roller coaster's track, hangs rings along it and runs one train of four seats.
 * Everything is placed by a share of the track from 0 to 1: `coasterWay` turns the seconds of a
 * trip into that share, and `track.put` sets an object there. Rings are compared with the train by
 * the same share, so no distances are measured. Any trip moves the train, but only the own one
 * collects rings and scores.
 */
import { Group, Object3D, TorusGeometry, TubeGeometry, Vector3 } from 'three';
import { clamp } from '../../../../common/numbers';
import { scene } from '../../../core/graphics';
import { showMsg } from '../../../core/hud';
import { sfx } from '../../../core/sfx';
import {
  ball,
  brick,
  join,
  onBothSides,
  paintedMesh,
  piece,
  pillar,
  shiningMesh,
} from '../../../drawing/painted';
import { sparkBurst } from '../../../drawing/sparks';
import { LAWN } from '../layout';
import { nodeIn, SEAT, seatIn } from './parts';
import type { ParkRide, Trip } from './ride';
import { closed, Track } from './track';

const SECONDS = 28;
const RINGS = 8;
const GAUGE = 0.45;
const RAIL_POINTS = 360;

/** An oval with three humps; at its far end a loop. */
function trackPoints(): Vector3[] {
  // The sine of three times the angle is above zero three times a round, which gives the humps, up
  // to about 12 high; elsewhere the track runs at 3. Point 6 falls in a dip and is lifted from 3
  // to 7.
  const points = Array.from({ length: 26 }, (_, k) => {
    const angle = (k / 26) * 2 * Math.PI;
    const height = 3 + 9 * Math.max(0, Math.sin(3 * angle)) + (k === 6 ? 4 : 0);
    return new Vector3(48 + 40 * Math.cos(angle), height, 86 + 6 * Math.sin(angle));
  });
  // Point 13 of the oval, at (8, 3, 86), is already the bottom of the loop, so `j` starts at 1,
  // and 8 points in steps of 40 degrees go round. The drift in x and z keeps the way out clear of
  // the way in.
  const loop = Array.from({ length: 8 }, (_, i) => {
    const j = i + 1;
    const angle = -Math.PI / 2 + (j / 9) * 2 * Math.PI;
    return new Vector3(8 - 0.5 * j, 7 + 4 * Math.sin(angle), 86 + 1.2 * Math.cos(angle) + 0.2 * j);
  });
  // The curve follows the array's order, so the loop has to stand straight after point 13.
  points.splice(14, 0, ...loop);
  return points;
}

/** The share of the track behind the car after `t` seconds: it starts softly. */
export function coasterWay(t: number): number {
  // Up to 0.08 of the time, 2.24 seconds, the way grows with the square. There both formulas give
  // 0.04 with the same slope, so the speed doesn't jump. Dividing by 0.96 stretches the end to 1,
  // and the clamp stops just short of it. Half time, 14 seconds, gives about 0.479.
  const u = Math.min(1, t / SECONDS);
  return clamp((u < 0.08 ? u ** 2 / 0.16 : u - 0.04) / 0.96, 0, 0.9999);
}

function buildTrack(track: Track): void {
  const rails = [-GAUGE, GAUGE].map(side => {
    // `i / RAIL_POINTS` never reaches 1: the curve closes itself, and a repeated first point would
    // spoil it.
    const points = Array.from({ length: RAIL_POINTS }, (_, i) => track.beside(i / RAIL_POINTS, side));
    return piece(new TubeGeometry(closed(points), RAIL_POINTS, 0.08, 6, true), '#E0503C');
  });
  // A helper for reading off places and turns; it never enters the scene.
  const node = new Object3D();
  const supports = Array.from({ length: 36 }, (_, i) => {
    track.put(node, i / 35);
    const { x, y, z } = node.position;
    // An Euler's array ends with the name of its axis order, which is cut off here.
    const turn = node.rotation.toArray().slice(0, 3) as [number, number, number];
    // From the lawn to 0.15 below the sleeper: at y 3 the support is 2.35 high with its middle at
    // 1.675.
    const height = y - 0.15 - LAWN;
    return [
      brick([1.2, 0.1, 0.22], '#8B5A2B', { at: [x, y, z], turn }),
      ...(y > 0.9 ? [pillar(0.11, 0.15, height, '#FFFFFF', { at: [x, LAWN + height / 2, z] }, 0, 8)] : []),
    ];
  }).flat();
  scene.add(shiningMesh(join(rails)), paintedMesh(join(supports)));
}

const car = () =>
  join([
    brick([1.7, 0.5, 2.4], '#FFC93C', { at: [0, 0.1, 0] }),
    brick([1.5, 0.42, 0.5], '#E0503C', { at: [0, 0.14, 1.35] }),
    brick([1.74, 0.1, 2.44], '#E0503C', { at: [0, 0.02, 0] }),
    ...onBothSides(side => [
      ball(0.13, '#FFFFFF', { at: [side * 0.5, 0.18, 1.6] }, 0.4),
      brick([0.08, 0.3, 2.2], '#E0503C', { at: [side * 0.82, 0.45, 0] }),
      ...[-0.55, 0.55].map(z => brick([0.62, 0.5, 0.12], '#39415C', { at: [side * 0.4, 0.6, z - 0.32] })),
    ]),
  ]);

const ring = () =>
  join([
    piece(new TorusGeometry(1.4, 0.13, 8, 32), '#FFC93C'),
    ...Array.from({ length: 6 }, (_, i) => {
      const angle = (i / 6) * 2 * Math.PI;
      return ball(0.22, '#FFFFFF', { at: [1.4 * Math.cos(angle), 1.4 * Math.sin(angle), 0] });
    }),
  ]);

interface Ring {
  node: Object3D;
  /** The share of the track at which it hangs. */
  way: number;
  /**
   * Stays true after the trip until the next `start`; what hides a ring is this together with an
   * own trip.
   */
  got: boolean;
}

function hangRings(track: Track): Ring[] {
  const shape = ring();
  return Array.from({ length: RINGS }, (_, i) => {
    // Half a step in from the start, at 0.0625, 0.1875 and so on to 0.9375, so none hangs where
    // the train waits. The first is reached after 2.8 seconds.
    const way = (i + 0.5) / RINGS;
    const node = new Group().add(shiningMesh(shape));
    track.put(node, way);
    node.position.y += 0.6;
    scene.add(node);
    return { node, way, got: false };
  });
}

export function buildCoaster(): ParkRide {
  const track = new Track(trackPoints());
  buildTrack(track);
  const rings = hangRings(track);
  const train = nodeIn(scene, new Group());
  train.add(paintedMesh(car()));

  // Asks whether the train is past a ring, not near it, so a long frame skips none; `got` keeps
  // each from counting twice.
  function takeRings(way: number, trip: Trip): void {
    for (const ring of rings) {
      if (ring.got || way <= ring.way) continue;
      ring.got = true;
      trip.score++;
      sfx('coin');
      sparkBurst(ring.node.position, '#FFC93C');
      showMsg(`💍 Кольцо! ${trip.score} из ${RINGS}`, 1.2);
    }
  }

  return {
    id: 'coaster',
    at: [90.5, 86],
    dur: SECONDS,
    seats: [0.55, -0.55].flatMap(z => [0.4, -0.4].map(x => seatIn(train, x, 0.35 - SEAT / 2, z))),
    view: { back: 5, up: 0.9, aside: 0.5, pitch: 0.2 },
    path: true,
    start() {
      for (const ring of rings) ring.got = false;
    },
    tick(_clock, dt, trip) {
      const way = trip ? coasterWay(trip.t) : 0;
      track.put(train, way);
      // Along the train's own upward axis, so that in the loop it is lifted off the rails towards
      // the inside.
      train.translateY(0.2);
      if (trip?.mine) takeRings(way, trip);
      for (const { node, got } of rings) {
        node.rotateZ(2 * dt);
        node.visible = !(got && trip?.mine);
      }
    },
  };
}
