/*
 * Lays the blocks of a fenced village and of the walled corridor that leads out of it.
 * `genGuardianTrail` sets the world's values and runs the steps in order: the broad floors first,
 * then the plots and nest areas, which write over floor cells at height 0, and the nests on top at
 * height 1. Along the corridor, z decides the stretch, and the stretch decides floor and walls
 * through `STRETCHES`.
 */
import { TRAIL_PLOTS } from '../../../common/trail';
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { EGG_WORLDS } from '../../farm/egg_worlds';
import { layFarmBlocks, plotLayout } from '../../farm/layout';
import { around, box, column, nearest, point } from '../../ground/builder';
import { EGG_TRAIL_END, EGG_X_MAX, EGG_X_MIN, EGG_ZB, eggStretchAt, NEST_SPOTS, nestArea } from './map';

/** The village. It ends where the corridor begins. */
const WEST = -100;
const EAST = 119;
const NORTH = -95;
const EDGE = EGG_ZB[0]!;

const FENCE = ['plank', 'plank2'] as const;
const WALL_TOP = 6;

type Paint = (x: number, z: number) => string;

/**
 * Numbers squares of four by four blocks so that neighbours differ by 1, which makes odd and even
 * alternate. Rounding down keeps the squares whole below zero: x from -4 to -1 is one square, 0 to
 * 3 the next.
 */
const tile = (x: number, z: number) => Math.floor(x / 4) + Math.floor(z / 4);
const tiles =
  (odd: string, even: string): Paint =>
  (x, z) =>
    tile(x, z) & 1 ? odd : even;
const chequers =
  (odd: string, even: string): Paint =>
  (x, z) =>
    (x + z) & 1 ? odd : even;
/** One of six colours, whatever the sign. */
const rainbow = (step: number) => `c${((step % 6) + 6) % 6}`;

interface Stretch {
  floor: Paint;
  /** The kinds of the side walls, below and above. */
  wall: readonly [low: string, high: string];
}

/**
 * The index is the number of the stretch. `genGuardianTrail` lays a nest area for each entry, so
 * each also needs its world in `EGG_WORLDS`.
 */
const STRETCHES: readonly Stretch[] = [
  { floor: () => 'grass', wall: ['wood', 'leaf'] },
  { floor: () => 'snow', wall: ['snow', 'glass'] },
  { floor: tiles('c1', 'c2'), wall: ['c0', 'c1'] },
  { floor: chequers('c5', 'snow'), wall: ['c5', 'snow'] },
  { floor: () => 'sand', wall: ['sand', 'gold'] },
  { floor: tiles('stone', 'c0'), wall: ['c0', 'stone'] },
  { floor: tiles('metal', 'c4'), wall: ['metal', 'c4'] },
  { floor: (x, z) => rainbow(tile(x, z)), wall: ['', ''] },
  { floor: chequers('gold', 'snow'), wall: ['gold', 'gold'] },
  { floor: chequers('grass', 'leaf'), wall: ['leaf', 'wood'] },
  { floor: tiles('sand', 'c4'), wall: ['c4', 'glass'] },
  { floor: tiles('stone', 'metal'), wall: ['stone', 'metal'] },
  { floor: chequers('c5', 'c3'), wall: ['c3', 'c5'] },
];
/**
 * The place of the `rainbow` floor in `STRETCHES`. Its `wall` pair is never read, as `layCorridor`
 * colours those walls itself; if the list is reordered, this number must follow.
 */
const RAINBOW_STRETCH = 7;

/** A village with ten plots, and behind it a walled way through all egg worlds. */
export function genGuardianTrail(): void {
  Object.assign(W, { sky: EGG_WORLDS[0]!.sky, fog: [120, 320], hasWater: false, killY: -30 });
  W.spawn = point(-2, 1.5, 10);
  layVillage();
  layCorridor();
  TRAIL_PLOTS.forEach(layPlot);
  for (const stretch of STRETCHES.keys()) layNestArea(stretch);
  for (const { x, z } of NEST_SPOTS) setBlock(x, 1, z, 'baseB');
}

function raiseFence(x: number, z: number): void {
  column(x, 1, 2, z, FENCE[0]);
  column(x, 3, WALL_TOP, z, FENCE[1]);
}

function layVillage(): void {
  for (let x = WEST; x <= EAST; x++) {
    for (let z = NORTH; z < EDGE; z++) {
      setBlock(x, 0, z, z === EDGE - 1 ? 'c0' : 'grass');
      if (x === WEST || x === EAST || z === NORTH) raiseFence(x, z);
    }
    // The fence leaves a gap as wide as the corridor with both its walls. `layCorridor` fills that
    // row itself.
    if (x < EGG_X_MIN - 1 || x > EGG_X_MAX + 1) raiseFence(x, EDGE);
  }
}

function layCorridor(): void {
  for (let z = EDGE; z < EGG_TRAIL_END; z++) {
    const stretch = eggStretchAt(z);
    const { floor, wall } = STRETCHES[stretch]!;
    const line = startLine(stretch, z);
    for (let x = EGG_X_MIN; x <= EGG_X_MAX; x++) setBlock(x, 0, z, line ?? floor(x, z));
    // The walls stand one block outside the floor. Heights 0 to 2 take the low kind, 3 to 6 the
    // high one. Rainbow colours move on by one for each block up and every four blocks along,
    // which gives slanting bands.
    for (const x of [EGG_X_MIN - 1, EGG_X_MAX + 1])
      for (let y = 0; y <= WALL_TOP; y++)
        setBlock(x, y, z, stretch === RAINBOW_STRETCH ? rainbow(y + Math.floor(z / 4)) : wall[y < 3 ? 0 : 1]);
  }
  box([EGG_X_MIN - 1, 0, EGG_TRAIL_END], [EGG_X_MAX + 1, WALL_TOP, EGG_TRAIL_END], 'plank2');
}

/**
 * The first stretch starts with two rows, 'snow' and 'c0'. With the 'c0' row that ends the village
 * they make three stripes. Later stretches get one 'c3' row at their first z.
 */
function startLine(stretch: number, z: number): string | null {
  if (stretch > 0) return z === EGG_ZB[stretch] ? 'c3' : null;
  return z === EDGE ? 'snow' : z === EDGE + 1 ? 'c0' : null;
}

function layPlot(slot: number): void {
  const layout = plotLayout(slot);
  const [x0, z0] = [layout.ox!, layout.oz!];
  const [x1, z1] = [x0 + 35, z0 + 33];
  // The border lies in the floor: a raised one would wall the child in.
  box([x0, 0, z0], [x1, 0, z1], 'plank2');
  // Laid over the middle of the first box, so that just a rim one block wide is left of it.
  box([x0 + 1, 0, z0 + 1], [x1 - 1, 0, z1 - 1], 'path');
  layFarmBlocks(layout);
}

function layNestArea(stretch: number): void {
  const { pad, stone } = EGG_WORLDS[stretch]!;
  const ground = pad === 'snow' ? 'plank2' : pad;
  const other = stone && stone !== ground ? stone : 'stone';
  const [cx, cz] = nestArea(stretch);
  // A rough disc: offset (6, 1) gives 37 and is laid, (6, 2) gives 40 and is not. Cells beyond the
  // corridor's floor are skipped, which keeps the side walls whole.
  around(6, (a, b) => {
    const x = nearest(cx + a);
    if (a * a + b * b > 38 || x < EGG_X_MIN || x > EGG_X_MAX) return;
    setBlock(x, 0, nearest(cz + b), (a + b) & 1 ? ground : other);
  });
}
