import { deflateSync } from 'node:zlib';
import { Color } from 'three';

/** What light and shade do to a colour: shade is warm and a little violet, never grey. Linear light, like the renderer's. */
export function lit(color: string, light: number): [r: number, g: number, b: number] {
  const { r, g, b } = new Color(color);
  const shade = Math.max(0, Math.min(1, light));
  const [low, high] = [
    [0.62, 0.48, 0.56],
    [1.04, 1.03, 1],
  ] as const;
  return [r, g, b].map((value, i) => Math.min(1, value * (low[i]! + (high[i]! - low[i]!) * shade))) as [
    number,
    number,
    number,
  ];
}

export const PALETTE_SIZE = 64;
export const PALETTE_COLUMNS = 16;

/** A PNG with a column for each colour, in deep shade at its foot and fully lit at its top. */
export function palettePng(colors: readonly string[]): Buffer {
  const row = 1 + PALETTE_SIZE * 3;
  const pixels = Buffer.alloc(row * PALETTE_SIZE);
  const wide = PALETTE_SIZE / PALETTE_COLUMNS;
  for (let y = 0; y < PALETTE_SIZE; y++)
    for (let x = 0; x < PALETTE_SIZE; x++) {
      const color = colors[Math.min(colors.length - 1, Math.floor(x / wide))]!;
      const [r, g, b] = lit(color, 1 - y / (PALETTE_SIZE - 1));
      const shown = new Color(r, g, b).convertLinearToSRGB();
      for (const [i, value] of [shown.r, shown.g, shown.b].entries())
        pixels[y * row + 1 + x * 3 + i] = Math.round(value * 255);
    }
  // Each row but the first only tells how it differs from the one above: a gradient then takes a third of the room.
  for (let y = PALETTE_SIZE - 1; y > 0; y--) {
    pixels[y * row] = 2;
    for (let x = 1; x < row; x++)
      pixels[y * row + x] = (pixels[y * row + x]! - pixels[(y - 1) * row + x]!) & 255;
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(PALETTE_SIZE, 0);
  header.writeUInt32BE(PALETTE_SIZE, 4);
  // Eight bits for each of red, green and blue.
  header.set([8, 2], 8);
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(pixels, { level: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  frame.writeUInt32BE(checksum(body), 4);
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)]);
}

/** CRC-32, which Node's own zlib offers only in newer versions. */
function checksum(bytes: Buffer): number {
  let crc = ~0;
  for (const byte of bytes) {
    crc ^= byte;
    for (let k = 0; k < 8; k++) crc = (crc >>> 1) ^ (crc & 1 ? 0xedb88320 : 0);
  }
  return ~crc >>> 0;
}
