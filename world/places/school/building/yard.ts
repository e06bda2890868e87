/*
 * Covers the yard with grass, a path, fences, sports grounds and a guard's booth, then plants
 * trees and bushes between them. The helpers put and post count z from the yard's edge and add OZ,
 * while records in SCHOOL and signs take full coordinates. Grass goes down first because later
 * steps recolour it, and planting comes last because bushes test the blocks already standing. The
 * booth and the bushes end up in the same lists as the building's rooms and lockers.
 */
import { seededRandom } from '../../../../common/random';
import { setBlock, solid } from '../../../core/blocks';
import { around, column, dig, flatDistance, onCircle } from '../../../ground/builder';
import { SCHOOL } from '../layout';
import { SCHOOL_BOARD_TEXT, SCHOOL_CLUES } from './plans';
import { addSign } from './signs';

/** Where it begins along z. Places below are counted from there, those of the school's records are not. */
const OZ = 80;

type Circle = readonly [x: number, z: number, radius: number];

const put = (x: number, y: number, z: number, kind: string) => setBlock(x, y, OZ + z, kind);
const post = (x: number, from: number, to: number, z: number, kind: string) =>
  column(x, from, to, OZ + z, kind);

function layGround(): void {
  for (let x = -10; x <= 89; x++) for (let z = 0; z <= 109; z++) put(x, 0, z, 'grass');
  // Replaces the grass just laid, and ends one row before the gate in the fence at z 99.
  for (let x = 36; x <= 43; x++) for (let z = 0; z <= 98; z++) put(x, 0, z, (x + z) % 2 ? 'path' : 'sand');
}

function addFences(): void {
  for (let i = 0; i < 80; i++) {
    const kind = i % 4 === 0 ? 'wood' : 'plank';
    const isGate = i >= 38 && i <= 41;
    post(i, 1, 2, 99, isGate ? 'metal' : kind);
    for (const x of [0, 79]) post(x, 1, 2, i, kind);
  }
}

/**
 * The pitch spans x 6 to 30 and z 18 to 60, so its centre is (18, 39). The circle, the goals and
 * the matching entry in TAKEN all rest on that.
 */
function addFootball(): void {
  for (let x = 6; x <= 30; x++) for (const z of [18, 39, 60]) put(x, 0, z, 'snow');
  for (let z = 18; z <= 60; z++) for (const x of [6, 30]) put(x, 0, z, 'snow');
  onCircle(64, 5, (a, b) => put(18 + a, 0, 39 + b, 'snow'));
  for (const z of [18, 60]) {
    for (const x of [15, 21]) post(x, 1, 2, z, 'snow');
    for (let x = 15; x <= 21; x++) put(x, 3, z, 'snow');
  }
}

function addPlayground(): void {
  for (let x = 50; x <= 55; x++)
    for (let z = 16; z <= 21; z++) {
      put(x, 0, z, 'sand');
      if (x === 50 || x === 55 || z === 16 || z === 21) put(x, 1, z, 'wood');
    }
  for (const x of [60, 66]) post(x, 1, 3, 20, 'metal');
  for (let x = 60; x <= 66; x++) put(x, 4, 20, 'metal');
  for (const x of [62, 64]) put(x, 1, 20, 'wood');
  for (let i = 0; i <= 3; i++)
    for (const x of [58, 59]) {
      // Steps and slide meet at the top: columns 1 to 4 high at z 34 down to 31, then snow falling
      // from height 4 to 1 at z 30 down to 27.
      post(x, 1, i + 1, 34 - i, 'plank');
      put(x, 4 - i, 30 - i, 'snow');
    }
  around(2, (a, b) => {
    // Rounds the square by dropping its corners: 4 + 4 exceeds 5, while 4 + 1 does not.
    if (a * a + b * b <= 5) put(72 + a, 1, 30 + b, 'mat');
  });
}

function addBasketball(): void {
  for (let x = 50; x <= 74; x++) for (let z = 60; z <= 85; z++) put(x, 0, z, 'stone');
  // inwards points to the middle of the court, so the brick lands at x 52 on one side and 72 on
  // the other.
  for (const [x, inwards] of [
    [50, 1],
    [74, -1],
  ] as const) {
    post(x, 1, 3, 72, 'metal');
    put(x + inwards, 3, 72, 'snow');
    put(x + 2 * inwards, 3, 72, 'brick');
  }
}

function addBooth(): void {
  for (let x = 26; x <= 36; x++)
    for (let z = 65; z <= 77; z++) {
      put(x, 0, z, 'plank');
      if (x === 26 || x === 36 || z === 65 || z === 77) post(x, 1, 3, z, 'brick');
    }
  // Dug after the walls, which would otherwise fill it. This wall stands on the path's edge, so
  // the doorway opens onto the path.
  for (const z of [70, 71]) dig(36, 1, 2, OZ + z);
  for (let x = 28; x <= 34; x++) {
    post(x, 2, 3, 76, 'pine');
    put(x, 1, 76, 'wood');
  }
  for (let x = 30; x <= 32; x++) put(x, 1, 73, 'wood');
  for (const x of [28, 34]) put(x, 1, 73, 'gold');
  post(27, 1, 2, 66, 'metal');

  // Full coordinates from here on: 156 is row 76, the wood below the pine. The bounds 146 to 156
  // are rows 66 to 76, just inside the walls at 65 and 77.
  const board = { x: 31, z: 156 };
  const [first, second] = SCHOOL_CLUES.world;
  // The id is the index the booth is about to get, so the storeys' rooms have to be in the list
  // already.
  SCHOOL.rooms.push({
    id: SCHOOL.rooms.length,
    g: 0,
    name: 'Будка охранника',
    ic: '🛂',
    subj: 'world',
    style: 'booth',
    wall: 'S',
    x0: 27,
    x1: 35,
    z0: 146,
    z1: 156,
    cx: 31,
    cz: 151,
    board,
    clues: [
      { ...board, name: 'Стенд', ic: '📋' },
      { x: 28, z: 153, name: first[0], ic: first[1] },
      { x: 34, z: 153, name: second[0], ic: second[1] },
    ],
    safe: { x: 27, z: 146, dz: 1 },
    yard: true,
  });
}

function addSigns(): void {
  addSign(SCHOOL_BOARD_TEXT.world, 31, 4.3, 155.6, '#E8FFE0');
  addSign('🛂 Будка охранника', 31, 4.6, 151, '#FFE9A8');
  addSign('🌳 Двор', 39.5, 3.9, 77.5, '#BFFFB0');
  addSign('⚽ Футбольное поле', 18, 3, 119, '#FFFFFF');
  addSign('🎢 Площадка', 61, 5.2, 106, '#FFFFFF');
  addSign('🏀 Баскетбол', 62, 3, 152, '#FFFFFF');
}

/** Plants keep clear of these, and of each other. */
const TAKEN: readonly Circle[] = [
  ...Array.from({ length: 20 }, (_, i): Circle => [39.5, 5 * i, 6]),
  [18, 39, 17],
  [61, 26, 14],
  [62, 72, 14],
  [31, 71, 9],
];

const WAYS = [
  [0, 1],
  [0, -1],
  [1, 0],
  [-1, 0],
] as const;

function plant(random: () => number): void {
  const taken = [...TAKEN];
  // The radii add up: a tree asks for 2 on top of the other circle's radius, so two trees stand at
  // least 4 apart and a tree keeps 8 from the points along the path.
  const isFree = (x: number, z: number, room: number) =>
    x > 2 && x < 77 && z > 2 && z < 97 && !taken.some(([cx, cz, r]) => flatDistance(cx, cz, x, z) < r + room);

  let trees = 0;
  // The cap on attempts ends the loop when little room is left, so 34 is a ceiling and not a
  // promise.
  for (let attempt = 0; attempt < 600 && trees < 34; attempt++) {
    const x = 3 + Math.floor(random() * 73);
    const z = 3 + Math.floor(random() * 94);
    if (!isFree(x, z, 2)) continue;
    trees++;
    taken.push([x, z, 2]);
    const top = 3 + Math.floor(random() * 2);
    post(x, 1, top, z, 'wood');
    around(1, (a, b) => post(x + a, top, top + 1, z + b, 'leaf'));
    put(x, top + 2, z, 'leaf');
  }

  let bushes = 0;
  for (let attempt = 0; attempt < 800 && bushes < 12; attempt++) {
    const x = 4 + Math.floor(random() * 71);
    const z = 4 + Math.floor(random() * 90);
    // Drawn before the spot is tested, so an attempt uses three numbers even when it fails. Moving
    // it below the test would change the planting for the same seed.
    const [nx, nz] = WAYS[Math.floor(random() * 4)]!;
    if (!isFree(x, z, 2.5) || !isClear(x, z)) continue;
    bushes++;
    taken.push([x, z, 2.5]);
    // Both sides and the back, with the front left open: facing (0, 1) gives leaves at (1, 0),
    // (-1, 0) and (0, -1).
    for (const [a, b] of [
      [nz, nx],
      [-nz, -nx],
      [-nx, -nz],
    ] as const)
      post(x + a, 1, 2, z + b, 'leaf');
    // A bush shares the lockers' numbering, so it is a hiding place like them.
    SCHOOL.lockers.push({ x, z: OZ + z, nx, nz, bush: true, g: 0 });
  }
}

function isClear(x: number, z: number): boolean {
  let clear = true;
  around(2, (a, b) => {
    // isFree knows circles and limits alone; this looks at real blocks, such as fences, at height
    // 1.
    if (solid.hasAt(x + a, 1, OZ + z + b)) clear = false;
  });
  return clear;
}

const WAYPOINTS = [
  [39.5, 25],
  [39.5, 50],
  [39.5, 78],
  [18, 24],
  [18, 55],
  [64, 40],
  [64, 8],
  [58, 66],
  [30, 88],
  [48, 88],
] as const;

/** South of the ground floor: sports grounds, the guard's booth, and bushes to hide in. */
export function buildSchoolYard(): void {
  layGround();
  addFences();
  addFootball();
  addPlayground();
  addBasketball();
  addBooth();
  addSigns();
  plant(seededRandom(4040));
  for (const [x, z] of WAYPOINTS) SCHOOL.wps.push({ x, z: OZ + z, g: 0, yard: true });
}
