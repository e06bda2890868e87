/*
 * Builds the water slide: a tower, a pool, and an open chute between them along one curve. That
 * curve shapes the chute, places its posts and later carries the float, so a change to its points
 * moves all three together. The curve is in world coordinates, which is why chute, posts and float
 * go straight into the scene and not into a ride's base. On a trip the float's place follows from
 * the trip's time alone; only the splash is remembered between frames.
 */
import {
  BufferGeometry,
  CatmullRomCurve3,
  DoubleSide,
  Float32BufferAttribute,
  Group,
  Mesh,
  TorusGeometry,
  Vector3,
} from 'three';
import { addBody } from '../../../core/bodies';
import { scene } from '../../../core/graphics';
import { showMsg } from '../../../core/hud';
import { sfx } from '../../../core/sfx';
import { makeMaterial } from '../../../drawing/materials';
import { brick, join, onBothSides, paintedMesh, piece, pillar } from '../../../drawing/painted';
import { sparkBurst } from '../../../drawing/sparks';
import { LAWN } from '../layout';
import { nodeIn, rideBase, SEAT, seatIn } from './parts';
import type { ParkRide } from './ride';

const SECONDS = 9;
const POOL = { x: 74, z: 68, radius: 4.5 } as const;
const WIDTH = 0.9;
/** On the float: two friends side by side, then one in front and one last. So heads have room. */
const SEATS = [
  [-0.58, -0.3],
  [0.58, -0.3],
  [0, 0.5],
  [0, -1.1],
] as const;
const FRONT = 2;
const TOWER_HEIGHT = 10;
/** The middle of the chute stays so high that its bottom lies on the lawn. */
const LOWEST = LAWN + WIDTH + 0.05;

/** Down around the tower and away into the pool. */
function chutePoints(): Vector3[] {
  // A spiral of 1.6 turns that widens from 3 to 5 while its middle drifts by 11.2 in x and 3.2 in
  // z. It starts at (63, 10.5, 64), level with the top of the tower's bricks: base 0.5 plus 10.
  const points = Array.from({ length: 41 }, (_, k) => {
    const way = k / 40;
    const angle = 3.2 * Math.PI * way;
    const radius = 3 + 2 * way;
    return new Vector3(
      60 + Math.cos(angle) * radius + 11.2 * way,
      Math.max(LOWEST, 10.5 - 10 * way),
      64 + Math.sin(angle) * radius + 3.2 * way,
    );
  });
  // The last stretch is level if LOWEST has been reached: from about (67.2, 64.3) to the middle of
  // the pool.
  return [...points, new Vector3(POOL.x, LOWEST, POOL.z)];
}

/** The chute ends over the water; the float goes on to the middle of the pool. */
const END = 0.95;
/**
 * Steps along the chute and across it. Each has one more row of points than steps, so there are
 * 161 rings of 11 points.
 */
const LENGTHS = 160;
const AROUND = 10;

/** The lower part of a tube along the curve, open above. */
function chuteShape(curve: CatmullRomCurve3): BufferGeometry {
  const positions: number[] = [];
  const index: number[] = [];
  const up = new Vector3(0, 1, 0);
  for (let i = 0; i <= LENGTHS; i++) {
    // Places are shares of the length, not of the control points, so the rings lie evenly spaced
    // and END means the same here as `way` does for the float.
    const middle = curve.getPointAt((END * i) / LENGTHS);
    const ahead = curve.getTangentAt((END * i) / LENGTHS);
    // Level, and square to the way. It would vanish on a vertical stretch, so the curve must not
    // drop straight down.
    const side = new Vector3().crossVectors(up, ahead).normalize();
    const above = new Vector3().crossVectors(ahead, side);
    for (let k = 0; k <= AROUND; k++) {
      // From 0.95π to 2.05π, a little more than the lower half: k = 5 lies straight below the
      // middle, and both edges rise 0.14 above it.
      const angle = Math.PI * (0.95 + (1.1 * k) / AROUND);
      const point = middle
        .clone()
        .addScaledVector(side, WIDTH * Math.cos(angle))
        .addScaledVector(above, WIDTH * Math.sin(angle));
      positions.push(...point);
      // The last ring and the last point of a ring only close the squares before them and begin
      // none.
      if (i === LENGTHS || k === AROUND) continue;
      // Each square becomes two triangles. With i = 1 and k = 2, a is 13 and b is 24: 13, 24, 14
      // and 24, 25, 14.
      const a = i * (AROUND + 1) + k;
      const b = a + AROUND + 1;
      index.push(a, b, a + 1, b, b + 1, a + 1);
    }
  }
  const shape = new BufferGeometry();
  shape.setAttribute('position', new Float32BufferAttribute(positions, 3));
  shape.setIndex(index);
  shape.computeVertexNormals();
  return shape;
}

/**
 * Ten blocks, each 1 high, with the ladder on the +x side: its rungs go from 0.3 to 9.8, and its
 * rails end 0.6 above the top block.
 */
const tower = () =>
  join([
    ...Array.from({ length: 10 }, (_, i) =>
      brick([2.4, 1, 2.4], i % 2 ? '#3B9BE0' : '#2F7FC0', { at: [0, i + 0.5, 0] }),
    ),
    ...Array.from({ length: 20 }, (_, i) =>
      brick([0.12, 0.1, 0.9], '#FFFFFF', { at: [1.32, 0.3 + i * 0.5, 0] }),
    ),
    ...onBothSides(z => [
      brick([0.12, TOWER_HEIGHT + 0.6, 0.1], '#FFFFFF', { at: [1.32, TOWER_HEIGHT / 2 + 0.3, z * 0.5] }),
    ]),
    ...[-1.1, 1.1].flatMap(x =>
      [-1.1, 1.1].map(z => brick([0.14, 2.6, 0.14], '#FFFFFF', { at: [x, TOWER_HEIGHT + 1.3, z] })),
    ),
    pillar(0, 2.3, 1.4, '#FFC93C', { at: [0, TOWER_HEIGHT + 3.2, 0], turn: [0, Math.PI / 4, 0] }, 0, 4),
  ]);

function buildPool(): void {
  const base = rideBase(POOL.x, POOL.z);
  const look = { emissive: '#4FC3F7', emissiveIntensity: 0.25, transparent: true, opacity: 0.82 };
  const water = new Mesh(pillar(POOL.radius, POOL.radius, 0.3, '#FFFFFF'), makeMaterial('#6FD3FF', look));
  const rim = piece(new TorusGeometry(POOL.radius, 0.28, 10, 40), '#FFFFFF', { turn: [Math.PI / 2, 0, 0] });
  base.add(nodeIn(base, water, 0, 0.17, 0), nodeIn(base, paintedMesh(rim), 0, 0.25, 0));
}

export function buildSlide(): ParkRide {
  rideBase(60, 64).add(paintedMesh(tower()));
  // With its ladder.
  addBody({ x: 60.1, y: LAWN, z: 64 }, [2.7, TOWER_HEIGHT + 3, 2.4]);
  buildPool();
  const curve = new CatmullRomCurve3(chutePoints());
  const look = { side: DoubleSide, transparent: true, opacity: 0.78 };
  const chute = new Mesh(chuteShape(curve), makeMaterial('#FF8A1F', look));
  const posts = curve.getSpacedPoints(16).flatMap(({ x, y, z }) => {
    // From the lawn to the underside of the tube, which lies WIDTH below the curve. The post is
    // centred at half of that, so it touches both.
    const height = y - WIDTH - LAWN;
    return y > 1.2 && height > 0
      ? [pillar(0.12, 0.12, height, '#FFFFFF', { at: [x, LAWN + height / 2, z] }, 0, 8)]
      : [];
  });
  scene.add(chute, paintedMesh(join(posts)));

  const float = nodeIn(scene, new Group());
  float.add(
    paintedMesh(
      join([
        piece(new TorusGeometry(0.62, 0.2, 10, 24), '#FFC93C', {
          at: [0, 0, -0.3],
          scale: [1.2, 1.75, 1],
          turn: [Math.PI / 2, 0, 0],
        }),
        pillar(0.62, 0.62, 0.12, '#FFF3DC', { at: [0, -0.04, -0.3], scale: [1.2, 1, 1.75] }),
      ]),
    ),
  );
  // Filled anew in each frame of a trip, to spare a new vector every time; its value means nothing
  // between frames.
  const ahead = new Vector3();
  let splashes = true;
  return {
    id: 'slide',
    at: [57.8, 64],
    dur: SECONDS,
    seats: SEATS.map(([x, z]) => seatIn(float, x, 0.1 - SEAT / 2, z)),
    view: { back: 4.6, up: 0.8, aside: -0.35, pitch: 0.2 },
    path: true,
    // Whoever rides alone gets the seat at z = 0.5, with nobody in front.
    pick: () => FRONT,
    start() {
      splashes = true;
    },
    tick(_clock, _dt, trip) {
      float.visible = trip !== null;
      if (!trip) return;
      // The cap keeps the float just short of the curve's end, even if a frame runs past the ninth
      // second.
      const way = Math.min(0.999, trip.t / SECONDS);
      curve.getPointAt(way, float.position);
      // The curve is the middle of the tube. Half a metre lower, the float's origin is 0.4 above
      // the bottom.
      float.position.y -= 0.5;
      // Needs the final position: the target is one step ahead of it, so the float's z, and with
      // it the seats', points down the chute.
      float.lookAt(curve.getTangentAt(way, ahead).add(float.position));
      // The splash comes at 0.97 × 9, about 8.7 seconds, shortly after the chute has ended at
      // 0.95. Without the flag it would be repeated in each frame until the trip is over.
      if (!splashes || way <= 0.97) return;
      splashes = false;
      for (let i = 0; i < 4; i++) sparkBurst({ x: POOL.x, y: 1.5, z: POOL.z }, '#BDE6FF');
      sfx('splash');
      if (trip.mine) showMsg('Плюх! 💦', 1.5);
    },
  };
}
