/*
 * Supplies the figure type that the simple accessories are hung on, along with a helper for
 * painted boxes and a glowing gold.
 */
import type { Group, Material, Mesh, Object3D } from 'three';
import { makeMaterial } from '../../drawing/materials';
import type { BlockyParts } from '../avatar_parts';
import { box, type Point } from '../shapes';
import { place } from '../toon';
import { glowing } from './gear_pieces';

/** The figure of boxes while it is being built. */
export interface BlockyFigure {
  g: Group;
  head: Group;
  parts: BlockyParts;
}

export function block(
  parent: Object3D,
  size: Point,
  paint: Material | string,
  at: Point,
  turn?: Point,
): Mesh {
  // A colour text becomes a material here already, because `place` would turn it into a toon
  // material.
  return place(parent, box(...size), typeof paint === 'string' ? makeMaterial(paint) : paint, at, { turn });
}

export const goldLit = () => glowing('#FFC93C', 0.3, '#5A3A00');
