/*
 * Carves and builds the island's hidden places and notes what can be found there. Each builder
 * takes its height from the ground and changes blocks, and those with something to find add it to
 * one shared Finds. buildSecretPlaces runs them in a fixed order, which is also the order of the
 * lists, and then puts the lists on W. Several builders also reserve their land, so the planting
 * that follows stays off it.
 */
import { setBlock } from '../../../core/blocks';
import {
  type Container,
  type Light,
  type MeadowAnimal,
  type Point,
  type SecretPlace,
  W,
} from '../../../core/world_record';
import {
  around,
  column,
  dig,
  flatDistance,
  type Ground,
  nearest,
  onRing,
  point,
  reserve,
} from '../../../ground/builder';
import { buildSpiralTower } from '../../../ground/spiral_tower';
import { buildShip } from './ship';

/** What the places hide; the order and the ids are part of saved data. */
interface Finds {
  containers: Container[];
  secrets: SecretPlace[];
  lights: Light[];
}

/**
 * The same point as the top of the mountain in the ground's shape; the two must move together.
 */
const PEAK = { x: 86, z: 32 };

/** Empties a round hole, `height` cells high. */
function carveRound(x: number, y: number, z: number, radius: number, height: number): void {
  around(radius, (a, b) => {
    // The extra 1 fills out the circle: radius 1 clears a full 3 by 3 square, and radius 5 takes
    // in the cell (5, 1).
    if (a * a + b * b <= radius * radius + 1) dig(nearest(x) + a, y, y + height - 1, nearest(z) + b);
  });
}

/** A winding tunnel into the mountain's chamber. Returns its two crystals. */
function buildCave(ground: Ground, { containers, secrets, lights }: Finds): Point[] {
  const { x: px, z: pz } = PEAK;
  const way = flatDistance(56, 56, px, pz);
  // toX and toZ form a direction of length 1 from the peak to the island's middle, about (-0.78,
  // 0.62), so the tunnel opens towards the plaza.
  const toX = (56 - px) / way;
  const toZ = (56 - pz) / way;
  // The height is read 17 blocks out, where the mountain's slope ends. The whole cave keeps this
  // level, so its mouth meets the ground outside.
  const floor = ground(px + 17 * toX, pz + 17 * toZ) + 1;

  // Goes from 19 blocks out to 3 in half-block steps, so the round holes overlap and the last ones
  // open into the chamber.
  for (let step = 38; step >= 6; step--) {
    const away = step / 2;
    // Shifts the way by up to 2.2 blocks along (-toZ, toX), which is at right angles to its
    // direction.
    const wiggle = 2.2 * Math.sin(0.45 * away);
    const x = px + toX * away - toZ * wiggle;
    const z = pz + toZ * away + toX * wiggle;
    carveRound(x, floor, z, 1, 3);
    if (step % 8 === 0) setBlock(nearest(x - 2 * toZ), floor + 2, nearest(z + 2 * toX), 'glowB');
  }
  carveRound(px, floor, pz, 5, 5);
  around(5, (a, b) => {
    // 26 is the limit that carveRound uses for radius 5, so the floor covers just the cells of the
    // chamber.
    if (a * a + b * b <= 26) setBlock(px + a, floor - 1, pz + b, (a + b) % 3 === 0 ? 'crystalB' : 'stone');
  });
  for (const [a, b] of [
    [-5, 0],
    [5, 0],
    [0, -5],
    [0, 5],
    [-4, 3],
    [4, -3],
  ] as const) {
    // Set after the carving, which would have dug these cells out.
    setBlock(px + a, floor + 3, pz + b, 'glowB');
  }

  lights.push([px, floor + 3, pz, '#7FF0FF', 2.2, 14]);
  containers.push({ id: 'i-cave', k: 'gold', x: px, y: floor + 0.5, z: 34 });
  secrets.push({ id: 'cave', n: 'Пещера в горе', ic: '⛰️', x: px, y: floor, z: pz, r: 5 });
  // Covers 20 blocks around the peak on each side, the whole mountain and not just the cave.
  reserve(66, 106, 12, 52);
  return [point(px + 12 * toX, floor + 1.4, pz + 12 * toZ), point(83, floor + 1.4, 30)];
}

/** A hollow trunk with a climbing net, a platform and a crown above it. */
function buildTreeHouse(ground: Ground, { containers, secrets }: Finds): void {
  const x = 24;
  const z = 42;
  const foot = ground(x, z);
  const deck = foot + 13;
  around(1, (a, b) => {
    // Eight columns stand around an empty middle. The one at +x is the net for climbing, the other
    // seven are the trunk.
    if (a !== 0 || b !== 0) column(x + a, foot + 1, deck - 1, z + b, a === 1 && b === 0 ? 'net' : 'wood2');
  });
  dig(x, foot - 1, deck - 1, z);
  setBlock(x, foot - 1, z, 'plank');
  // The entrance, two cells high and opposite the net. It is cut after the trunk is built, or the
  // trunk would fill it again.
  dig(x - 1, foot + 1, foot + 2, z);

  around(3, (a, b) => {
    // The middle cell is left out, so the platform does not close the hollow trunk.
    if (a === 0 && b === 0) return;
    const isEdge = onRing(a, b, 3);
    setBlock(x + a, deck, z + b, isEdge ? 'wood2' : 'plank');
    if (isEdge) setBlock(x + a, deck + 1, z + b, 'plank');
  });
  around(5, (a, b) => {
    for (let y = 4; y <= 7; y++) {
      // The layer at 5 is the widest. At 7 the height alone uses up 8 of the 30, so the crown gets
      // rounder and smaller there.
      if (a * a + b * b + 2 * (y - 5) ** 2 <= 30) setBlock(x + a, deck + y, z + b, 'leaf');
    }
  });
  // The corner posts end at deck + 3, right under the crown, which begins at deck + 4.
  for (const a of [-3, 3]) for (const b of [-3, 3]) column(x + a, deck + 1, deck + 3, z + b, 'wood2');
  // The platform has just put a plank in the net's cell. Without this line the climb would end
  // under the deck.
  column(x + 1, deck, deck + 1, z, 'net');

  containers.push({ id: 'i-tree', k: 'gold', x: 26, y: deck + 0.5, z: 41 });
  secrets.push({ id: 'tree', n: 'Домик на великом дереве', ic: '🌳', x, y: deck, z, r: 3.5 });
  reserve(18, 30, 36, 48);
}

/** A room under the ground; its hatch is among leaves. */
function buildBunker(ground: Ground, { containers, secrets, lights }: Finds): void {
  const x = 34;
  const z = 82;
  const top = ground(x, z);
  // Four blocks down, but not below 2: a top of 5 gives 2, not 1, and the planks then lie at 1.
  const floor = Math.max(2, top - 4);
  around(1, (a, b) => {
    if (a !== 0 || b !== 0) setBlock(x + a, top + 1, z + b, 'leaf');
  });
  dig(x, floor, top, z);
  // It stands over the leaves: whoever climbs to its end steps out on them.
  column(x + 1, floor, top + 2, z, 'net');
  // The room is 7 by 7 and begins one block beside the shaft, so its stone ceiling does not cover
  // the hatch.
  for (let a = -3; a <= 3; a++) {
    for (let b = 1; b <= 7; b++) {
      dig(x + a, floor, floor + 2, z + b);
      setBlock(x + a, floor - 1, z + b, 'plank2');
      setBlock(x + a, floor + 3, z + b, 'stone');
    }
  }
  dig(x, floor, floor + 2, z);
  setBlock(x - 3, floor + 2, z + 4, 'glowB');
  setBlock(x + 3, floor + 2, z + 4, 'glowB');

  lights.push([x, floor + 2, z + 4, '#FFE9A8', 1.6, 9]);
  containers.push(
    { id: 'i-bunker', k: 'safe', x: 36, y: floor + 0.5, z: 88 },
    { id: 'i-bunker2', k: 'cup', x: 32, y: floor + 0.5, z: 88 },
  );
  secrets.push({ id: 'bunker', n: 'Тайный бункер', ic: '🕳️', x, y: floor, z: z + 4, r: 3.5 });
  reserve(30, 38, 80, 90);
}

/** The spiral tower, and cloud steps from its top to an islet in the sky. */
function buildTowerAndIslet(ground: Ground, { containers, secrets }: Finds): void {
  const x = 78;
  const foot = ground(x, 66);
  buildSpiralTower(x, 66, foot, 'plank', 'gold', 'stone');
  // Each step is one block higher and two farther on. The last is at foot + 25 and z = 83, one
  // below the islet, whose edge is at z = 85.
  for (let step = 1; step <= 8; step++) setBlock(x, foot + 17 + step, 67 + 2 * step, 'cloudB');
  const islet = foot + 26;
  const z = 88;
  around(3, (a, b) => {
    // Cuts the corners: (3, 1) gives 10 and stays, (3, 2) gives 13 and is left out.
    if (a * a + b * b > 11) return;
    setBlock(x + a, islet, z + b, 'grass');
    setBlock(x + a, islet - 1, z + b, 'cloudB');
  });
  setBlock(x - 2, islet + 1, z - 2, 'rainbowB');
  setBlock(x + 2, islet + 1, z + 2, 'rainbowB');
  containers.push({ id: 'i-sky', k: 'gold', x, y: islet + 0.5, z });
  secrets.push({ id: 'sky', n: 'Небесный остров', ic: '☁️', x, y: islet, z, r: 3.5 });
}

function cabinWall(a: number, b: number, y: number): string {
  // The corners are posts. In the second of three rows, the middle of each wall is a window.
  if (Math.abs(a) === 3 && Math.abs(b) === 3) return 'wood2';
  return y === 2 && (a === 0 || b === 0) ? 'glass' : 'logw';
}

function buildCabin(number: number, x: number, z: number, ground: Ground, { containers }: Finds): void {
  const floor = ground(x, z);
  around(3, (a, b) => {
    // Clears the space before building, since the floor takes the height of the middle column and
    // a slope could reach into the room.
    dig(x + a, floor + 1, floor + 6, z + b);
    setBlock(x + a, floor, z + b, 'plank');
    const isDoorway = a === 0 && b === 3;
    // The doorway gets no wall; the digging above has already opened it.
    if (!onRing(a, b, 3) || isDoorway) return;
    for (let y = 1; y <= 3; y++) setBlock(x + a, floor + y, z + b, cabinWall(a, b, y));
  });
  around(4, (a, b) => {
    // The roof reaches one block past the walls on each side.
    setBlock(x + a, floor + 4, z + b, onRing(a, b, 4) ? 'brick' : 'plank2');
  });
  around(2, (a, b) => {
    if (Math.abs(a) + Math.abs(b) <= 3) setBlock(x + a, floor + 5, z + b, 'brick');
  });
  const y = floor + 0.5;
  // The cabin's number is part of the ids, so two cabins must not share one.
  containers.push(
    { id: `i-cab${number}a`, k: 'cup', x: x - 2, y, z: z - 2 },
    { id: `i-cab${number}b`, k: 'chest', x: x + 2, y, z: z - 2 },
    { id: `i-cab${number}c`, k: 'safe', x: x + 2, y, z: z + 1 },
  );
  // One row deeper on +z, the side of the doorway, so nothing is planted right in front of it.
  reserve(x - 4, x + 4, z - 4, z + 5);
}

function openMeadow(): MeadowAnimal[] {
  // The reserved square is this middle, 50 and 90, with 6 blocks to each side; change both
  // together.
  W.meadowIsl = [50, 90, 6];
  reserve(44, 56, 84, 96);
  // The animals get ids from 1 and start in a row at x = 47, 49, 51 and 53.
  return (['cow', 'sheep', 'cow', 'sheep'] as const).map((k, i) => ({
    id: i + 1,
    k,
    x: 47 + 2 * i,
    z: 90,
    tx: 50,
    tz: 90,
    cool: 0,
  }));
}

/** Builds what is hidden on the island. Returns the cave's crystals, which are numbered after all others. */
export function buildSecretPlaces(ground: Ground): Point[] {
  const finds: Finds = { containers: [], secrets: [], lights: [] };
  const caveCrystals = buildCave(ground, finds);
  buildTreeHouse(ground, finds);
  buildBunker(ground, finds);
  buildTowerAndIslet(ground, finds);
  buildShip(ground, finds);
  buildCabin(0, 68, 86, ground, finds);
  buildCabin(1, 22, 64, ground, finds);
  // Replaces the three lists on W as a whole, so anything put into them before this call is lost.
  Object.assign(W, finds);
  W.animalsIsl = openMeadow();
  return caveCrystals;
}
