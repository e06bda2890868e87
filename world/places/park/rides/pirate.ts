/*
 * Builds the pirate ship: a fixed stand, and a ship hung from an arm that tips about the axle.
 * Base, arm and ship are nested groups, so turning the arm about z carries hull, flag and seats
 * along. Benches and seats take their places from the same row, which keeps riders on the planks
 * made for them. The width of the swing is kept between frames and creeps towards the one wanted.
 */
import { CylinderGeometry, DoubleSide, Group, Mesh, PlaneGeometry } from 'three';
import { addBody } from '../../../core/bodies';
import { roundBox } from '../../../core/round_box';
import { sfx } from '../../../core/sfx';
import { makeMaterial } from '../../../drawing/materials';
import { ball, brick, join, onBothSides, paintedMesh, piece, pillar } from '../../../drawing/painted';
import { paintTexture } from '../../../drawing/painted_texture';
import { confetti } from './confetti';
import { nodeIn, rideBase, SEAT, seatIn } from './parts';
import type { ParkRide } from './ride';

/**
 * At rest the deck hangs 8.2 - 6 = 2.2 over the base. The two bars in the hull are BELOW long too,
 * so they reach back up to the axle.
 */
const PIVOT = 8.2;
const BELOW = 6;
const SEATS = 6;
/** How far it swings, in radians, with and without riders. */
const WILD = 1.05;
const GENTLE = 0.25;
const BROWN = '#8B5A2B';
const DARK = '#5A3A20';
const GOLD = '#FFC93C';

/**
 * The legs lean inwards to meet at the axle: 8.7 long and tilted by 0.27, the one at x = 1.15 has
 * its top near x = 0 and y = 8.3.
 */
const stand = () =>
  join([
    pillar(0.28, 0.28, 6, '#6D7690', { at: [0, PIVOT, 0], turn: [Math.PI / 2, 0, 0] }),
    ...onBothSides(z => [
      ...[-1, 1].map(x =>
        brick([0.45, 8.7, 0.45], BROWN, { at: [x * 1.15, 4.1, z * 2.75], turn: [0, 0, x * 0.27] }),
      ),
      brick([5.2, 0.3, 0.9], DARK, { at: [0, 0.15, z * 2.75] }),
    ]),
  ]);

/** Half a barrel under the deck, with a bow and a stern that rise. */
const hull = () =>
  join([
    piece(new CylinderGeometry(1.9, 1.9, 9, 20, 1, false, 0, Math.PI), BROWN, {
      turn: [0, 0, -Math.PI / 2],
      scale: [0.8, 1, 0.95],
    }),
    brick([9, 0.18, 3.6], '#C68B4E'),
    ...onBothSides(z => [
      brick([9.2, 0.62, 0.16], BROWN, { at: [0, 0.32, z * 1.78] }),
      brick([9.3, 0.12, 0.22], GOLD, { at: [0, 0.66, z * 1.78] }),
      ...[-3, -1, 1, 3].map(x => ball(0.24, '#26324A', { at: [x, -0.42, z * 1.75], scale: [1, 1, 0.5] })),
    ]),
    ...[-1, 1].map(x =>
      brick([1.7, 0.9, 2.7], BROWN, { at: [x * 4.9, 0.55, 0], turn: [0, 0, x * 0.5], scale: [1, 1, 1] }),
    ),
    ball(0.4, GOLD, { at: [5.75, 1.35, 0] }, 0.2),
    pillar(0.11, 0.15, 4, DARK, { at: [0, 2, 0] }, 0, 10),
    brick([0.1, 1.3, 2.7], '#39415C', { at: [0.12, 3.05, 0] }),
    pillar(0.06, 0.06, 3, DARK, { at: [0.1, 3.72, 0], turn: [Math.PI / 2, 0, 0] }, 0, 8),
    ...onBothSides(z => [
      brick([0.2, BELOW, 0.2], '#6D7690', { at: [0, BELOW / 2, z * 2.05] }),
      brick([0.3, 0.2, 0.5], '#6D7690', { at: [0, 0, z * 1.95] }),
    ]),
    ...Array.from({ length: SEATS }, (_, i) => bench(seatX(i))).flat(),
  ]);

/**
 * Centred on the mast: six benches run from -3.5 to 3.5. Another number of SEATS needs another
 * start or step.
 */
const seatX = (i: number) => -3.5 + 1.4 * i;

/**
 * The back rest is on the -x side, so whoever sits here looks towards +x.
 */
const bench = (x: number) => [
  brick([0.55, SEAT, 1.5], '#E0503C', { at: [x - 0.05, 0.1 + SEAT / 2, 0] }),
  brick([0.12, 0.75, 1.5], '#E0503C', { at: [x - 0.38, 0.55, 0] }),
];

function paintFlag(g: CanvasRenderingContext2D): void {
  g.fillStyle = '#1B2033';
  g.fillRect(0, 0, 192, 128);
  g.strokeStyle = g.fillStyle = '#FFFFFF';
  g.lineWidth = 12;
  g.lineCap = 'round';
  // The two passes mirror each other in x, which crosses the bones at (96, 98).
  for (const side of [-1, 1]) {
    g.beginPath();
    g.moveTo(96 - 46 * side, 84);
    g.lineTo(96 + 46 * side, 112);
    g.stroke();
  }
  g.beginPath();
  // An end angle of 7 is more than 2π, so the outline closes fully; the eyes below do the same.
  g.ellipse(96, 48, 34, 32, 0, 0, 7);
  roundBox(g, 76, 64, 40, 28, 8);
  g.fill();
  g.fillStyle = '#1B2033';
  for (const x of [83, 109]) {
    g.beginPath();
    g.arc(x, 50, 9, 0, 7);
    g.fill();
  }
  // It smiles.
  g.strokeStyle = '#1B2033';
  g.lineWidth = 5;
  g.beginPath();
  // Angles run clockwise on a canvas, where y points down, so this is the lower part of the
  // circle.
  g.arc(96, 66, 14, 0.4, Math.PI - 0.4);
  g.stroke();
}

export function buildPirate(): ParkRide {
  const base = rideBase(20, 44);
  base.add(paintedMesh(stand()));
  // Where the ship swings low.
  addBody(base.position, [14, 5, 6.4]);
  const arm = nodeIn(base, new Group(), 0, PIVOT, 0);
  const ship = nodeIn(arm, new Group(), 0, -BELOW, 0);
  const cloth = makeMaterial('#FFFFFF', { map: paintTexture(192, 128, paintFlag), side: DoubleSide });
  const flag = nodeIn(ship, new Mesh(new PlaneGeometry(1.5, 1), cloth), -0.75, 4.3, 0);
  ship.add(paintedMesh(hull()));
  // A quarter turn makes each seat's z point along the ship's +x, the way the benches face.
  const seats = Array.from({ length: SEATS }, (_, i) => seatIn(ship, seatX(i), 0.15, 0, Math.PI / 2));
  let amplitude = GENTLE;
  return {
    id: 'pirate',
    at: [20, 39.6],
    dur: 24,
    seats,
    // From the deck one would see little but planks.
    view: { back: 10, pitch: 0.25, whole: { over: [20, 4.5, 44], side: 0 } },
    path: true,
    tick(clock, dt, trip) {
      // Closes a quarter of the gap per second, so the swing grows and calms down without a jerk:
      // four seconds after somebody gets in, 0.25 has become about 0.76.
      amplitude += ((trip ? WILD : GENTLE) - amplitude) * dt * 0.25;
      // The phase comes from the running clock and not from the trip, so the ship doesn't jump
      // when one begins. One swing there and back takes 2π / 0.9, about 7 seconds.
      arm.rotation.z = Math.sin(0.9 * clock) * amplitude;
      flag.rotation.y = 0.15 * Math.sin(3 * clock);
    },
    surprise: {
      t: 14,
      run() {
        sfx('shoot');
        confetti();
      },
    },
  };
}
