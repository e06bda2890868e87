import { noBuildColumns, solid } from '../world/core/blocks';
import { W } from '../world/core/world_record';

function hash(text: string): number {
  let value = 0x811c9dc5;
  for (let i = 0; i < text.length; i++) value = Math.imul(value ^ text.charCodeAt(i), 0x01000193);
  // Mixed once more, so that the sum over many alike texts still tells them apart.
  value = Math.imul(value ^ (value >>> 15), 0x85ebca6b);
  return (value ^ (value >>> 13)) >>> 0;
}

function sumOfHashes(texts: Iterable<string>): string {
  let sum = 0;
  for (const text of texts) sum = (sum + hash(text)) >>> 0;
  return sum.toString(16).padStart(8, '0');
}

/** What the zone has: a field that it leaves empty says nothing about it. */
function* layoutTexts(): Generator<string> {
  for (const [field, value] of Object.entries(W)) {
    const isEmpty = !value || (Array.isArray(value) && value.length === 0);
    if (!isEmpty) yield `${field} ${JSON.stringify(value)}`;
  }
}

function* blockTexts(): Generator<string> {
  for (const [key, kind] of solid) yield `${key} ${kind}`;
}

/** One text for the freshly generated zone: its blocks, its reserved columns and its layout. */
export function zoneFingerprint(): string {
  return [blockTexts(), noBuildColumns, layoutTexts()].map(sumOfHashes).join('-');
}
