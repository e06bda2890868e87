/** Writes the game's icon, drawn from the logo: `npx tsx tools/draw_icon.ts`. */
import sharp from 'sharp';
import { TILIMORA_SVG } from '../app/core/pictures';

const SIZE = 512;
const picture = TILIMORA_SVG(SIZE).text.replace('<svg ', '<svg xmlns="http://www.w3.org/2000/svg" ');
await sharp(Buffer.from(picture)).webp({ quality: 88 }).toFile('public/img/icon-512.webp');
