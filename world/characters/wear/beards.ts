import type { HeadStyle } from '../avatar_parts';
import { SIDES } from '../shapes';
import { addBlob } from '../toon';

/** Built on the head anchor itself, which is not scaled as the hair is. */
export const BEARD_STYLES: ReadonlyMap<string, HeadStyle> = new Map([
  [
    'goatee',
    (head, color) => {
      addBlob(head, color, 0, -0.25, 0.2, 0.11, 0.12, 0.1);
      for (const s of SIDES) {
        addBlob(head, color, 0.07 * s, -0.062, 0.322, 0.09, 0.036, 0.05).rotation.z = -0.28 * s;
      }
    },
  ],
]);
