/*
 * Lays the blocks of the training hall and records where its machines stand. buildTrainHall sets
 * the world's sky, fog and spawn, then raises the hall, the machine pads and the ring, and adds
 * portals and signs. The stations it writes to W.gymSt are what the meshes, the menu and the
 * training later go by, so the ground must be laid before the machines are built.
 */
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { around, box, column, dig, onChequer, point } from '../../ground/builder';
import { placePortal } from '../../ground/portal_frame';

const SIDE = 44;
const MACHINES = [
  '💪 Сила · груша',
  '⚡ Ловкость · скакалка',
  '🏃 Выносливость · дорожка',
  '❤️ Здоровье · аэробика',
] as const;
const RUNNING = 2;
/** The ring's ropes, in x and z. */
const RING = { x0: 24, x1: 36, z0: 14, z1: 26 } as const;

const sign = (text: string, x: number, y: number, z: number) => W.decor.push({ t: 'sign', text, x, y, z });

function buildHall(): void {
  for (let x = 0; x < SIDE; x++) {
    for (let z = 0; z < SIDE; z++) {
      setBlock(x, 0, z, onChequer(x, z) ? 'plank2' : 'plank');
      // Inner cells get only a floor; the rest is for the outermost ring of cells.
      if (x > 0 && x < SIDE - 1 && z > 0 && z < SIDE - 1) continue;
      column(x, 1, 2, z, 'brick');
      column(x, 3, 7, z, 'wallG');
      setBlock(x, 8, z, 'lamp');
    }
  }
}

function placeMachines(): void {
  // The index is also the number of the skill and of the entry in GYM_STATIONS, so the order of
  // MACHINES must match both.
  W.gymSt = MACHINES.map((text, i) => {
    // All stand at x 3, with z 14, 19, 24 and 29.
    const [x, z] = [3, 14 + 5 * i];
    around(1, (a, b) => setBlock(x + a, 1, z + b, i === RUNNING ? 'metal' : 'mat'));
    sign(text, 4, 7.4, z);
    return { x, z, i };
  });
  // The punch bag hangs from it.
  box([3, 6, 14], [6, 6, 14], 'metal');
}

/**
 * The ropes run unbroken round all four sides, and the entrance is cut out of them last. Digging
 * before that would see the gap closed again.
 */
function buildRing(): void {
  const { x0, x1, z0, z1 } = RING;
  box([x0, 1, z0], [x1, 1, z1], 'mat');
  for (const x of [x0, x1]) for (const z of [z0, z1]) column(x, 2, 4, z, 'metal');
  for (const [y, kind] of [
    [3, 'baseR'],
    [4, 'wallG'],
  ] as const) {
    for (const z of [z0, z1]) box([x0, y, z], [x1, y, z], kind);
    for (const x of [x0, x1]) box([x, y, z0], [x, y, z1], kind);
  }
  // The way in.
  for (const x of [30, 31]) dig(x, 2, 4, z0);
}

/** A hall with four machines and a boxing ring, from which the arena is reached. */
export function buildTrainHall(): void {
  Object.assign(W, { sky: '#2A2350', fog: [60, 140], killY: -8, hasWater: false });
  W.spawn = point(5, 0.5, 5);
  buildHall();
  placePortal('island', 3, 0, 8);
  sign('🏝️ На остров', 3, 7.4, 8);
  placeMachines();
  buildRing();
  // The middle of the ring, which is also where the place's goal points.
  placePortal('arena', 30, 1, 20);
  sign('⚔️ Арена героев — шагни в портал на ринге', 30, 7.4, 20);
  sign('🏋️ Встань у тренажёра и нажми E — тренируйся и прокачивай навык', 8, 9.4, 22);
  for (const x of [6, 14, 22, 30, 38]) setBlock(x, 7, 1, 'gold');
}
