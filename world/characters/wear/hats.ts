import type { HeadStyle } from '../avatar_parts';
import { unitHemisphere } from '../shapes';
import { addBlob, addMesh } from '../toon';

export const HAT_STYLES: ReadonlyMap<string, HeadStyle> = new Map([
  [
    'cap',
    (node, color) => {
      addMesh(node, unitHemisphere(), color, 0, 0.16, -0.04, 0.5, 0.42, 0.5);
      addBlob(node, '#FFFFFF', 0, 0.58, -0.04, 0.05);
    },
  ],
]);
