import type { Sprite } from 'three';
import { scene } from '../core/graphics';
import { makeLabelSprite, removeLabelled } from '../drawing/labels';

type Place = readonly [x: number, y: number, z: number];

/** Read from ten steps away, and no wider than the way to the next pad. */
const WIDTH = 5.6;

export const labels = new Map<string, { sprite: Sprite; look: string }>();

/** A sign that is drawn anew only when it says something else. Else it stays where it hangs. */
export function upsertLabel(key: string, text: string, color: string, at: Place, size = 1): Sprite {
  const look = color + text;
  const known = labels.get(key);
  if (known?.look === look) return known.sprite;
  dropLabel(key);
  const sprite = makeLabelSprite(text, color, true);
  sprite.scale.set(WIDTH * size, (WIDTH * size) / 8, 1);
  sprite.position.set(...at);
  scene.add(sprite);
  labels.set(key, { sprite, look });
  return sprite;
}

export function dropLabel(key: string): void {
  const known = labels.get(key);
  if (!known) return;
  removeLabelled(known.sprite);
  labels.delete(key);
}
