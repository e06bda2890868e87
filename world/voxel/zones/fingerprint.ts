import { noBuildColumns, solid } from '../../core/blocks';
import { W } from '../../core/world_record';

function hash(text: string): number {
  let value = 0x811c9dc5;
  for (let i = 0; i < text.length; i++) value = Math.imul(value ^ text.charCodeAt(i), 0x01000193);
  // Mixed once more, so that the sum over many alike texts still tells them apart.
  value = Math.imul(value ^ (value >>> 15), 0x85ebca6b);
  return (value ^ (value >>> 13)) >>> 0;
}

/** One text for the freshly generated zone: every block, every reserved column and the layout. */
export function zoneFingerprint(): string {
  let blocks = 0;
  for (const [key, kind] of solid) blocks = (blocks + hash(`${key} ${kind}`)) >>> 0;
  let columns = 0;
  for (const key of noBuildColumns) columns = (columns + hash(key)) >>> 0;
  const layout = hash(JSON.stringify(W));
  return [blocks, columns, layout].map(part => part.toString(16).padStart(8, '0')).join('-');
}
