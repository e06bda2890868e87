/*
 * Builds the school's attic: a wooden wall round the edge, two chequered platforms, the gate of
 * the zip line, signs and waypoints. Depths are written relative to the attic and shifted by `oz`
 * when blocks are set.
 */
import { setBlock } from '../../../core/blocks';
import { column } from '../../../ground/builder';
import { SCHOOL } from '../layout';
import { addSign } from './signs';

type Area = readonly [x0: number, x1: number, z0: number, z1: number];

/** Two platforms over a pit; a rope course leads from one towards the other. */
export function buildSchoolAttic(): void {
  const { oz, start } = SCHOOL.attic;
  for (let i = 0; i < SCHOOL.N; i++)
    for (const end of [0, SCHOOL.N - 1]) {
      column(i, 1, 3, oz + end, 'wood');
      column(end, 1, 3, oz + i, 'wood');
    }

  // Rows 55 to 57 belong to neither platform and get no floor here.
  const landing: Area = [1, 14, 26, 54];
  const finish: Area = [1, 16, 58, 76];
  for (const [x0, x1, z0, z1] of [landing, finish])
    for (let x = x0; x <= x1; x++)
      for (let z = z0; z <= z1; z++) setBlock(x, 0, oz + z, (x + z) % 2 ? 'plank' : 'plank2');

  // Posts at x 73 and 75 under a beam at height 5 leave x 74 open to pass.
  for (const x of [73, 75]) column(x, 1, 4, oz + 63, 'wood');
  for (let x = 73; x <= 75; x++) setBlock(x, 5, oz + 63, 'wood');
  setBlock(6, 1, oz + 66, 'gold');
  addRailing(finish, oz);

  addSign('🚡 Зиплайн ⟵', 74, 6.2, oz + 63, '#FFE9A8');
  addSign('🗝️ Ключ', 6, 3.2, oz + 66, '#FFE9A8');
  addSign('🎢 Спуск вниз', 13, 3.2, oz + 72, '#BFE9FF');
  addSign('🏚️ Чердак: перейди пропасть по верёвочному парку!', 20, 4.6, oz + 40, '#FFFFFF');
  // Appends to the shared list, so a second call would add the same three again.
  for (const way of [0, -8, 8]) SCHOOL.wps.push({ x: start.x, z: start.z + way, g: 3 });
}

function addRailing([x0, x1, z0, z1]: Area, oz: number): void {
  for (let x = x0; x <= x1; x++)
    for (let z = z0; z <= z1; z++) {
      const isEdge = x === x0 || x === x1 || z === z0 || z === z1;
      // Leaves two open blocks between posts: along x 1 they stand at z 59, 62, 65 and so on.
      if (isEdge && (x + z) % 3 === 0) setBlock(x, 1, oz + z, 'plank2');
    }
}
