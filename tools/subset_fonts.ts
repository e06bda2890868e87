/** Writes the Latin half of the text font with only the signs that the game uses: `npx tsx tools/subset_fonts.ts`. */
import { readFileSync, writeFileSync } from 'node:fs';
import subsetFont from 'subset-font';

const WHOLE = 'node_modules/@fontsource-variable/nunito/files/nunito-latin-wght-normal.woff2';
const PRINTABLE = Array.from({ length: 0x7f - 0x20 }, (_, i) => String.fromCharCode(0x20 + i)).join('');
const SIGNS = '\u00A0«»°±·×÷¹²³½¼–—‘’“”„…′″‹›→←€−';

const font = await subsetFont(readFileSync(WHOLE), PRINTABLE + SIGNS, { targetFormat: 'woff2' });
writeFileSync('common/fonts/nunito-latin.woff2', font);
