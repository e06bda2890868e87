import {
  type BufferGeometry,
  Color,
  ConeGeometry,
  CylinderGeometry,
  ExtrudeGeometry,
  Float32BufferAttribute,
  Shape,
  SphereGeometry,
  TorusGeometry,
  Vector2,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { softBox } from './soft_box';

/** What a part is made of: a colour alone is painted wood or cloth. */
export type Look =
  | string
  | {
      color: string;
      glow?: number;
      rough?: number;
      metal?: number;
      /** Only in see-through parts. */
      alpha?: number;
    };

export const LIGHT_WOOD = '#B07A45';
export const DARK_WOOD = '#7A4E2A';
export const GOLD: Look = { color: '#FFC93C', glow: 0.25, metal: 0.7, rough: 0.3 };

export const shining = (color: string, glow: number): Look => ({ color, glow });
export const clear = (color: string, alpha: number, glow = 0): Look => ({ color, alpha, glow, rough: 0.2 });

/** A coloured form; the place of every part is its middle. */
export type Part = BufferGeometry;

function painted(form: BufferGeometry, look: Look): Part {
  const {
    color,
    glow = 0,
    rough = 0.6,
    metal = 0.05,
    alpha = 1,
  } = typeof look === 'string' ? { color: look } : look;
  const part = form.index ? form.toNonIndexed() : form;
  part.deleteAttribute('uv');
  const { r, g, b } = new Color(color);
  const count = part.getAttribute('position').count;
  const fill = (...values: number[]) => {
    const all = new Float32Array(count * values.length);
    values.forEach((value, k) => {
      for (let i = k; i < all.length; i += values.length) all[i] = value;
    });
    return new Float32BufferAttribute(all, values.length);
  };
  part.setAttribute('color', fill(r, g, b, alpha));
  part.setAttribute('surface', fill(glow, rough, metal));
  return part;
}

/** Soft edges catch the light. Cushions are rounder than boards. */
export function box(
  w: number,
  h: number,
  d: number,
  look: Look,
  x: number,
  y: number,
  z: number,
  round = 0.02,
): Part {
  const radius = Math.min(round, Math.min(w, h, d) * 0.4);
  return painted(softBox([w, h, d], radius, round > 0.04 ? 2 : 1), look).translate(x, y, z);
}

/** An upright one, wider above or below. */
export function cylinder(
  top: number,
  bottom: number,
  h: number,
  look: Look,
  x: number,
  y: number,
  z: number,
  sides = 18,
): Part {
  return painted(new CylinderGeometry(top, bottom, h, sides), look).translate(x, y, z);
}

export function ball(
  radius: number,
  look: Look,
  x: number,
  y: number,
  z: number,
  [sx, sy, sz] = [1, 1, 1],
): Part {
  const sides = radius > 0.15 ? 20 : radius > 0.05 ? 12 : 8;
  return painted(new SphereGeometry(radius, sides, sides * 0.7), look)
    .scale(sx, sy, sz)
    .translate(x, y, z);
}

export function cone(radius: number, h: number, look: Look, x: number, y: number, z: number): Part {
  return painted(new ConeGeometry(radius, h, 8), look).translate(x, y, z);
}

/** A ring that lies flat, or as it is tilted. */
export function ring(
  radius: number,
  tube: number,
  look: Look,
  x: number,
  y: number,
  z: number,
  tilt = Math.PI / 2,
): Part {
  return painted(new TorusGeometry(radius, tube, 8, 28), look)
    .rotateX(tilt)
    .translate(x, y, z);
}

type Outline = readonly (readonly [x: number, y: number])[];

/** A board sawn along an outline, which is seen from the front. */
export function board(outline: Outline, thick: number, look: Look, x: number, y: number, z: number): Part {
  const shape = new Shape(outline.map(([px, py]) => new Vector2(px, py)));
  return painted(new ExtrudeGeometry(shape, { depth: thick, bevelEnabled: false }), look).translate(
    x,
    y,
    z - thick / 2,
  );
}

export function star(size: number, look: Look, x: number, y: number, z: number, thick = 0.02): Part {
  const points = Array.from({ length: 10 }, (_, i) => {
    const reach = i % 2 ? size * 0.45 : size;
    return [Math.sin((i * Math.PI) / 5) * reach, Math.cos((i * Math.PI) / 5) * reach] as const;
  });
  return board(points, thick, look, x, y, z);
}

export function heart(size: number, look: Look, x: number, y: number, z: number, thick = 0.02): Part {
  const points = Array.from({ length: 24 }, (_, i) => {
    const t = (i * Math.PI) / 12;
    const up = 13 * Math.cos(t) - 5 * Math.cos(2 * t) - 2 * Math.cos(3 * t) - Math.cos(4 * t);
    return [size * Math.sin(t) ** 3, (size / 16) * up] as const;
  });
  return board(points, thick, look, x, y, z);
}

/** Four, under the corners. */
export function legs(a: number, b: number, h: number, look: Look, radius = 0.035): Part[] {
  return twice(x => twice(z => [cylinder(radius, radius * 0.8, h, look, x * a, h / 2, z * b, 8)]));
}

/** The same on the left and on the right, or before and behind. */
export function twice(make: (side: -1 | 1) => readonly Part[]): Part[] {
  return [...make(-1), ...make(1)];
}

/** So many parts in a row, or around. */
export function many(count: number, make: (i: number) => Part | readonly Part[]): Part[] {
  return Array.from({ length: count }, (_, i) => make(i)).flat();
}

export const joined = (parts: readonly Part[]): BufferGeometry => mergeGeometries([...parts]);

/** How a part moves: `animateFurniture` tells. */
export type Motion = 'tv' | 'fish' | 'flames' | 'light' | 'jet' | 'globe' | 'eyes';

interface MovingPart {
  /** The point about which it moves. */
  at: readonly [x: number, y: number, z: number];
  /** None for a light. */
  parts: readonly Part[];
}

/** A piece of furniture on the middle of its cell's floor, its front towards z. */
export interface Model {
  still: readonly Part[];
  seeThrough?: readonly Part[];
  moving?: { readonly [motion in Motion]?: readonly MovingPart[] };
}
