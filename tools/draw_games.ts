/*
 * Turns the chosen scenes into WebP pictures. The scenes are built first, their sitters are then
 * photographed in one studio session, and the photographs go into each scene's SVG before sharp
 * rasterises it. One map of photographs serves all scenes, so a sitter that appears twice is taken
 * once.
 */
import { mkdirSync } from 'node:fs';
import sharp from 'sharp';
import { HEIGHT, type Photos, type Sitter, sitterKey, WIDTH } from './games/scene';
import { SCENES } from './games/scenes';
import { openStudio } from './open_studio';

// npx tsx tools/draw_games.ts [GAME...]    the pictures of the games on the home screen, all or some

const FOLDER = 'public/img/games';

async function photographAll(sitters: Sitter[]): Promise<Photos> {
  const photos = new Map<string, string>();
  await openStudio(async page => {
    await page.addScriptTag({ path: 'public/pets.data' });
    for (const sitter of sitters) {
      const key = sitterKey(sitter);
      if (!photos.has(key)) photos.set(key, await page.evaluate(it => window.studio!.figure(it), sitter));
    }
  });
  return photos;
}

const wanted = process.argv.slice(2);
const scenes = Object.entries(SCENES)
  .filter(([game]) => wanted.length === 0 || wanted.includes(game))
  .map(([game, build]) => ({ game, scene: build() }));
/**
 * Building a scene is what fills its sitters, so this has to follow the build step.
 */
const photos = await photographAll(scenes.flatMap(({ scene }) => scene.sitters));
mkdirSync(FOLDER, { recursive: true });
for (const { game, scene } of scenes) {
  // Drawn at twice the size: shrinking smooths the edges.
  const drawing = sharp(Buffer.from(scene.svg(photos)), { density: 144, unlimited: true });
  // At density 144 the 560 by 350 drawing is rasterised at 1120 by 700 before it is halved.
  const { size } = await drawing
    .resize(WIDTH, HEIGHT)
    .modulate({ saturation: 1.14, brightness: 1.04 })
    .webp({ quality: 84, effort: 6 })
    .toFile(`${FOLDER}/${game}.webp`);
  console.log(`${game} ${Math.round(size / 1024)} KB`);
}
