import {
  BoxGeometry,
  type BufferGeometry,
  CapsuleGeometry,
  ConeGeometry,
  CylinderGeometry,
  OctahedronGeometry,
  SphereGeometry,
  TorusGeometry,
} from 'three';

export type Point = readonly [x: number, y: number, z: number];

/** For what a hero has twice, at -x and at +x. */
export const SIDES = [-1, 1] as const;
export const QUARTER_TURN = Math.PI / 2;

/**
 * Primitive geometries, made once per size and shared by every hero of the page. Nobody changes or disposes of
 * them: scale, turn and place the mesh instead.
 */
const shared = new Map<string, BufferGeometry>();

export function sharedGeometry(key: string, make: () => BufferGeometry): BufferGeometry {
  let geometry = shared.get(key);
  if (!geometry) {
    geometry = make();
    geometry.userData['shared'] = true;
    shared.set(key, geometry);
  }
  return geometry;
}

export const unitSphere = () => sharedGeometry('ball', () => new SphereGeometry(1, 20, 14));

export const fineSphere = () => sharedGeometry('fine ball', () => new SphereGeometry(1, 40, 28));

/** The upper half of a unit sphere, flat side down and open. */
export const unitHemisphere = () =>
  sharedGeometry('dome', () => new SphereGeometry(1, 20, 10, 0, Math.PI * 2, 0, Math.PI / 2));

const FACE_WIDTH = 1.9;
const FACE_HEIGHT = 1.6;

/** The front of a unit sphere that the face is painted on, centred on +z. */
export const facePatch = () =>
  sharedGeometry(
    'face',
    () =>
      new SphereGeometry(
        1,
        32,
        24,
        Math.PI / 2 - FACE_WIDTH / 2,
        FACE_WIDTH,
        Math.PI / 2 - FACE_HEIGHT / 2,
        FACE_HEIGHT,
      ),
  );

export function capsule(radius: number, length: number): BufferGeometry {
  const [r, l] = [radius.toFixed(3), Math.max(length, 0.001).toFixed(3)];
  return sharedGeometry(`${r}:${l}`, () => new CapsuleGeometry(Number(r), Number(l), 5, 12));
}

/** Centred, standing along y. `arc` starts at +z and runs towards +x, as the renderer's cylinders do. */
export function cylinder(
  top: number,
  bottom: number,
  height: number,
  sides: number,
  { open = false, from = 0, arc = Math.PI * 2 } = {},
): BufferGeometry {
  return sharedGeometry(
    `cylinder ${top} ${bottom} ${height} ${sides} ${open} ${from} ${arc}`,
    () => new CylinderGeometry(top, bottom, height, sides, 1, open, from, arc),
  );
}

/** Apex up, centred at half its height. */
export function cone(radius: number, height: number, sides: number, open = false): BufferGeometry {
  return sharedGeometry(
    `cone ${radius} ${height} ${sides} ${open}`,
    () => new ConeGeometry(radius, height, sides, 1, open),
  );
}

/** In the xy plane, its axis along z: `around` segments around the tube, `along` segments along the ring. */
export function ring(
  radius: number,
  tube: number,
  around: number,
  along: number,
  arc = Math.PI * 2,
): BufferGeometry {
  return sharedGeometry(
    `ring ${radius} ${tube} ${around} ${along} ${arc}`,
    () => new TorusGeometry(radius, tube, around, along, arc),
  );
}

export function box(width: number, height: number, depth: number): BufferGeometry {
  return sharedGeometry(`box ${width} ${height} ${depth}`, () => new BoxGeometry(width, height, depth));
}

/** A small faceted solid: gems, stars, sparkles. */
export function gem(radius: number): BufferGeometry {
  return sharedGeometry(`gem ${radius}`, () => new OctahedronGeometry(radius));
}
