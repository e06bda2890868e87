import type { HeadStyle } from '../avatar_parts';
import { addBlob } from '../toon';

const short: HeadStyle = (node, color) => {
  addBlob(node, color, 0, 0.14, -0.1, 0.44, 0.36, 0.42);
  addBlob(node, color, 0, 0.33, 0.14, 0.36, 0.14, 0.24);
};

export const HAIR_STYLES: ReadonlyMap<string, HeadStyle> = new Map([['short', short]]);
