/*
 * Builds the ground of the race park, after setting its sky, fog and spawn point. First comes the
 * lobby with its fences, gate, garages, plaza and signs, then the structures along the tracks,
 * then the scenery of the three lands. The steps write into one shared world of blocks, and a
 * later one may set a cell that an earlier one has set, so their order is part of the result.
 */
import { RACE_KIND_IDS, type RaceKind } from '../../../../common/goods/race_cars';
import { seededRandom } from '../../../../common/random';
import { setBlock } from '../../../core/blocks';
import { W } from '../../../core/world_record';
import { around, column, onChequer, point } from '../../../ground/builder';
import { placePortal } from '../../../ground/portal_frame';
import {
  GARAGE_DEPTH,
  GARAGES,
  LEVELS,
  type Level,
  RACE_LAND_THEMES,
  RACE_PARK_END,
  RACE_TRACKS,
} from '../layout';
import { buildRaceTracks } from '../tracks/tracks';
import { keepTracksFree } from './keep_out';
import { buildCity, type Draw, growForest, growRainbowLand } from './lands';
import { buildDrawbridgeBase, buildTrackArch, buildTrackSupports, buildTrackTunnel } from './structures';

const SIGN_Z = 24;
const LAND_SIGNS: Record<Level, { x: number; kind: string }> = {
  1: { x: 40, kind: 'baseG' },
  2: { x: 63, kind: 'baseY' },
  3: { x: 86, kind: 'baseR' },
};

/** A lobby to walk in, and three lands that are only driven through: their ground is painted, not built. */
export function genRace(): void {
  Object.assign(W, { sky: '#A8DCFF', fog: [90, 230], hasWater: false, killY: -10 });
  W.spawn = point(74, 1.5, 3);
  layLobby();
  buildFences();
  buildGate();
  for (const kind of RACE_KIND_IDS) buildGarage(kind);
  layPlaza();
  for (const level of LEVELS) buildSign(level);
  // Must come before growLands: the scenery asks canPlace for room, and that throws until the
  // tracks and lakes are marked.
  keepTracksFree();
  for (const level of LEVELS) buildFeatures(level);
  growLands();
  plantLobbyTrees();
}

function layLobby(): void {
  for (let x = -4; x <= 503; x++)
    for (let z = -4; z <= 39; z++) {
      // The stripes of the first land begin here.
      const isStripe = z >= 34 && (Math.floor(x / 4) + Math.floor(z / 4)) % 2 === 0;
      // Squares of 4 by 4: at z 34 the columns 0 to 3 give 0 + 8, which is even, so leaf; the
      // columns 4 to 7 give 9, so grass.
      setBlock(x, 0, z, isStripe ? 'leaf' : 'grass');
    }
}

function buildFences(): void {
  // `along` is the coordinate that runs with the fence: where it divides by 6, the post is two
  // blocks high and bears a lamp.
  const post = (x: number, z: number, along: number) => {
    setBlock(x, 1, z, 'wood');
    if (along % 6 !== 0) return;
    setBlock(x, 2, z, 'wood');
    setBlock(x, 3, z, 'lamp');
  };
  for (let x = -3; x <= 502; x++) {
    column(x, 1, 2, 38, 'wood');
    if (x % 5 === 0) setBlock(x, 3, 38, 'lamp');
    // Columns 70 to 78 stay open, because buildGate puts the entrance there.
    if (x < 70 || x > 78) post(x, -3, x);
    post(x, RACE_PARK_END + 2, x);
  }
  for (let z = -3; z <= RACE_PARK_END + 2; z++) for (const x of [-3, 502]) post(x, z, z);
}

function buildGate(): void {
  for (const x of [70, 78]) {
    column(x, 1, 5, -2, 'brick');
    setBlock(x, 6, -2, 'gold');
  }
  for (let x = 70; x <= 78; x++) setBlock(x, 7, -2, x % 2 === 1 ? 'metal' : 'snow');
  placePortal('island', 74, 0, -1);
}

function buildGarage(kind: RaceKind): void {
  const { x0, z0, wall } = GARAGES[kind];
  const front = z0 + GARAGE_DEPTH;
  for (let x = x0; x <= x0 + 20; x++)
    for (let z = z0; z <= front; z++) {
      // Partitions stand at x0, x0 + 4 and so on to x0 + 20, which leaves five bays. bayOf counts
      // on this spacing: it parks vehicle 0 at x0 + 2, in the middle of the first bay.
      const isPartition = (x - x0) % 4 === 0;
      setBlock(x, 0, z, 'plank2');
      // At the front just the ends of the partitions stand, in brick, so the bays stay open.
      if (z === z0 || isPartition) column(x, 1, 3, z, isPartition && z === front ? 'brick' : wall);
      setBlock(x, 4, z, (x + z) % 2 === 0 ? 'roofB' : 'roofR');
    }
}

function layPlaza(): void {
  for (let x = 96; x <= 101; x++) for (let z = 6; z <= 13; z++) setBlock(x, 0, z, 'plank');
  for (let x = 30; x <= 96; x++)
    for (let z = 14; z <= 34; z++) setBlock(x, 0, z, onChequer(x, z) ? 'path' : 'snow');
}

function buildSign(level: Level): void {
  const { x, kind } = LAND_SIGNS[level];
  column(x, 1, 7, SIGN_Z, 'wood');
  for (let a = -3; a <= 3; a++) column(x + a, 7, 9, SIGN_Z, kind);
  const { name, effort } = RACE_TRACKS[level];
  W.decor.push({ t: 'sign', text: `${name} · ${effort}`, x, y: 11, z: SIGN_Z });
}

function buildFeatures(level: Level): void {
  const { land, wake } = buildRaceTracks();
  const theme = RACE_LAND_THEMES[level];
  const track = land[level];
  for (const feature of track.feats) {
    // A 'draw' feature gets neither of the two: its base is built from `track.draw` below.
    if (feature.k === 'tunnel') buildTrackTunnel(track, feature, theme);
    else if (feature.k !== 'draw') buildTrackSupports(track, feature, theme);
  }
  if (track.draw) buildDrawbridgeBase(track, track.draw);
  for (const arch of wake[level].feats) buildTrackArch(wake[level], arch, theme);
}

function growLands(): void {
  // The fixed seed gives the same park at each visit. The three lands take their draws from this
  // one sequence in turn, so one more draw in the first land moves the pieces of the other two.
  const random = seededRandom(4242);
  const rnd: Draw = (from, to) => from + Math.floor(random() * (to - from + 1));
  growRainbowLand(rnd);
  growForest(rnd, random);
  buildCity(rnd, buildRaceTracks().land[3]);
}

function plantLobbyTrees(): void {
  for (const [x, z] of [
    [4, 24],
    [20, 28],
    [100, 28],
    [120, 22],
    [50, 36],
    [76, 36],
  ] as const) {
    column(x, 1, 3, z, 'wood');
    around(1, (a, b) => {
      setBlock(x + a, 4, z + b, 'leaf');
      if (a === 0 || b === 0) setBlock(x + a, 5, z + b, 'leaf');
    });
  }
}
