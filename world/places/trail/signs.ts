import type { Sprite } from 'three';
import { makeLabelSprite } from '../../drawing/labels';

/** A line of text that belongs to a thing and comes and goes with it. */
export function sign(
  text: string,
  color: string,
  at: readonly [x: number, y: number, z: number],
  width = 4.8,
): Sprite {
  const label = makeLabelSprite(text, color);
  label.scale.set(width, width / 8, 1);
  label.position.set(...at);
  return label;
}
