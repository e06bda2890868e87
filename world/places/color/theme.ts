import { Color, Fog } from 'three';
import { solid } from '../../core/blocks';
import { scene } from '../../core/graphics';
import { W } from '../../core/world_record';
import { skyDome } from '../../scenery/sky';
import { rebuildDirtyChunks } from '../../voxel/chunk_mesher';
import { HALLS } from './layout';

interface Theme {
  sky: string;
  fog: readonly [near: number, far: number];
  /** The two kinds of the halls' floor. */
  a: string;
  b: string;
}

/** One for each concept. */
const THEMES: readonly Theme[] = [
  { sky: '#D9CCFF', fog: [60, 150], a: 'mat', b: 'mat2' },
  { sky: '#FFD3EA', fog: [60, 150], a: 'c5', b: 'snow' },
  { sky: '#CFEFFF', fog: [60, 150], a: 'snow', b: 'stone' },
  { sky: '#0E0E33', fog: [40, 110], a: 'mat2', b: 'stone' },
  { sky: '#3A120E', fog: [40, 110], a: 'c0', b: 'brick' },
];

let painted = -1;

/** The halls and the sky of a concept. May be called every frame. */
export function paintColorTheme(concept: number): void {
  if (concept === painted) return;
  painted = concept;
  const { sky, fog, a, b } = THEMES[concept]!;
  for (const { x0, x1, z0, z1 } of HALLS)
    for (let x = x0 + 1; x < x1; x++)
      for (let z = z0 + 1; z < z1; z++) solid.setAt(x, 0, z, (x + z) % 2 ? a : b);
  scene.background = new Color(sky);
  // A slow device sees less far.
  scene.fog = new Fog(sky, fog[0], Math.min(fog[1], W.fog[1]));
  // The dome has the colours of the first one.
  if (skyDome) skyDome.visible = concept === 0;
  rebuildDirtyChunks();
}
