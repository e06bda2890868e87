/*
 * Makes the meshes of eggs and traps out of glowing parts. An egg takes its colour from the world
 * and tier of its nest, also when it is carried or lies on the ground. The name given to
 * `glowingShape` holds what varies between the parts, the colour or `own`; the size of an egg
 * isn't in it and is set on the finished mesh instead.
 */
import { Group, type Mesh } from 'three';
import {
  cone,
  glowingShape,
  type Part,
  sphere,
  tube,
} from '../../characters/creatures/exclusive/glowing_shape';
import { haloSprite } from '../../drawing/halo';
import { eggTier } from '../../farm/egg_worlds';
import type { Egg, EggNest } from './state';

const SHELL = [0.8, 1.1, 0.8] as const;
const SPOTS = [
  [0.3, 0.2, 0.5],
  [-0.35, -0.1, 0.45],
  [0.1, -0.4, 0.6],
] as const;

const colorOf = ({ w, tier }: EggNest): string => eggTier(w, tier).c;

/** The one that floats over a nest, with light around it. */
export function nestEgg(nest: EggNest): Group {
  const color = colorOf(nest);
  const shell = glowingShape(`nest egg ${color}`, [
    { solid: sphere(0.75, 24, 16), color, at: [0, 0, 0], scale: SHELL, glow: 0.3 },
    ...SPOTS.map(([x, y, z]): Part => {
      const at = [x * SHELL[0], y * SHELL[1], z * SHELL[2]] as const;
      return { solid: sphere(0.12, 10, 8), color: '#FFFFFF', at, scale: SHELL, glow: 0 };
    }),
  ]);
  return new Group().add(shell, haloSprite(color, 0.7, 3.6));
}

/** One in the hands or on the ground. Those that hold a giant are huge. */
export function eggMesh({ n, ex }: Egg, size: number, giant: number): Mesh {
  const color = colorOf(n);
  const egg = glowingShape(`egg ${color}`, [
    { solid: sphere(0.4, 20, 14), color, at: [0, 0, 0], scale: SHELL, glow: 0.35 },
  ]);
  // An `ex` of 0 counts as a giant too; only a negative one gives the plain `size`.
  egg.scale.setScalar(ex >= 0 ? giant : size);
  return egg;
}

const TEETH = 8;

/** The child's own are lighter. */
export function trapMesh(own: boolean): Mesh {
  const teeth = Array.from({ length: TEETH }, (_, i): Part => {
    // Eight teeth stand 45 degrees apart on a circle of radius 0.6: number 2 is at 90 degrees, x 0
    // and z 0.6.
    const angle = (2 * Math.PI * i) / TEETH;
    const at = [0.6 * Math.cos(angle), 0.28, 0.6 * Math.sin(angle)] as const;
    return { solid: cone(0.1, 0.45, 5), color: '#C9D2DE', at, glow: 0 };
  });
  const plate: Part = {
    solid: tube(0.9, 0.9, 0.12, 14),
    color: own ? '#6B7A8F' : '#3A3F4A',
    at: [0, 0, 0],
    glow: 0,
  };
  return glowingShape(`trap ${own}`, [plate, ...teeth]);
}
