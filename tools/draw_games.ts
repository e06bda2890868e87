import { mkdirSync } from 'node:fs';
import sharp from 'sharp';
import { type Figure, figureKey, HEIGHT, type Photos, WIDTH } from './games/scene';
import { SCENES } from './games/scenes';
import { openStudio } from './open_studio';

// npx tsx tools/draw_games.ts [GAME...]    the pictures of the games on the home screen, all or some

const FOLDER = 'public/img/games';

async function photographFigures(figures: Figure[]): Promise<Photos> {
  const photos = new Map<string, string>();
  await openStudio(async page => {
    for (const figure of figures) {
      const key = figureKey(figure);
      if (!photos.has(key)) photos.set(key, await page.evaluate(it => window.studio!.figure(it), figure));
    }
  });
  return photos;
}

const wanted = process.argv.slice(2);
const scenes = Object.entries(SCENES)
  .filter(([game]) => wanted.length === 0 || wanted.includes(game))
  .map(([game, build]) => ({ game, scene: build() }));
const photos = await photographFigures(scenes.flatMap(({ scene }) => scene.figures));
mkdirSync(FOLDER, { recursive: true });
for (const { game, scene } of scenes) {
  // Drawn at twice the size: shrinking smooths the edges.
  const drawing = sharp(Buffer.from(scene.svg(photos)), { density: 144, unlimited: true });
  const { size } = await drawing
    .resize(WIDTH, HEIGHT)
    .modulate({ saturation: 1.14, brightness: 1.04 })
    .webp({ quality: 84, effort: 6 })
    .toFile(`${FOLDER}/${game}.webp`);
  console.log(`${game} ${Math.round(size / 1024)} KB`);
}
