import { Color, Fog } from 'three';
import { scene } from '../../../core/graphics';
import { P } from '../../../core/player';
import { W } from '../../../core/world_record';
import { SEA_CEILING_Y, SEA_FOG_COLOR } from './layout';

const MIST = [3, 46] as const;
const blue = new Color(SEA_FOG_COLOR);
const air = new Color();

/** How far the look of the sea has come, 0 to 1. */
export let depth = 0;

export const isUnderWater = (): boolean => P.pos.y < -3;

/** Blends the mist and what is behind it. The zone's own mist may change meanwhile: slow devices see less far. */
export function tickMist(dt: number): void {
  const aim = Number(isUnderWater());
  const { fog, background } = scene;
  if (depth === aim || !(fog instanceof Fog)) return;
  depth += (aim - depth) * Math.min(1, 4 * dt);
  if (Math.abs(aim - depth) < 0.004) depth = aim;
  const [near, far] = W.fog;
  fog.near = near + (MIST[0] - near) * depth;
  fog.far = far + (MIST[1] - far) * depth;
  fog.color.lerpColors(air.set(W.sky), blue, depth);
  if (background instanceof Color) background.copy(fog.color);
}

/** Where the sun stands from the hero: straight above, and below the island, whose shadow would fill the sea. */
export function sunUnderWater(): readonly [x: number, y: number, z: number] {
  const up = Math.max(0.5, SEA_CEILING_Y - 0.5 - P.pos.y);
  return [0.2 * up, up, 0.12 * up];
}
