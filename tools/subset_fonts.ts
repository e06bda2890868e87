/** Writes the Latin parts of the text font with only the signs that the game uses: `npx tsx tools/subset_fonts.ts`. */
import { readFileSync, writeFileSync } from 'node:fs';
import subsetFont from 'subset-font';

const WHOLE = readFileSync('node_modules/@fontsource-variable/nunito/files/nunito-latin-wght-normal.woff2');
const PRINTABLE = Array.from({ length: 0x7f - 0x20 }, (_, i) => String.fromCharCode(0x20 + i)).join('');
const SIGNS = '\u00A0«»°±·×÷¹²³½¼–—‘’“”„…′″‹›→←€−';
const WIDE_PLUS = '＋';

const latin = await subsetFont(WHOLE, PRINTABLE + SIGNS, { targetFormat: 'woff2' });
writeFileSync('common/fonts/nunito-latin.woff2', latin);
const plus = await subsetFont(await renamedPlus(), WIDE_PLUS, { targetFormat: 'woff2' });
writeFileSync('common/fonts/nunito-wide-plus.woff2', plus);

/** The font has no wide plus: here its plus goes by that name. */
async function renamedPlus(): Promise<Buffer> {
  const font = Buffer.from(await subsetFont(WHOLE, '+', { targetFormat: 'truetype' }));
  // The table of characters has one range, from the plus to the plus, and what to add for the glyph's number.
  const table = font.readUInt32BE(font.indexOf('cmap') + 8);
  const range = table + font.readUInt32BE(table + 8);
  const [last, first, toGlyph] = [range + 14, range + 20, range + 24] as const;
  const name = WIDE_PLUS.charCodeAt(0);
  const glyph = font.readUInt16BE(first) + font.readUInt16BE(toGlyph);
  font.writeUInt16BE(name, first);
  font.writeUInt16BE(name, last);
  font.writeUInt16BE((glyph - name) & 0xffff, toGlyph);
  return font;
}
