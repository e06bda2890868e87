import { readFileSync } from 'node:fs';
import type { Browser, CDPSession, Page } from 'playwright-core';
import { Box3 } from 'three';
import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';
import { instantiatePetModel } from '../world/characters/creatures/instantiate';
import { visitBuiltGame } from './bench_site';
import { LEAVE_UNPAINTED } from './chromium';
import { type BenchResult, median, time } from './measure';

/** Milliseconds of script, and draw calls, of a frame. */
interface Cost {
  script: number;
  calls: number;
}

/** What it takes to build a creature whose model is known, and what a crowd of them adds to a frame on the island. */
export async function benchCreatures(): Promise<BenchResult[]> {
  const build = await timeBuilding();
  const { script, calls } = await visitBuiltGame(
    ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
    meetCrowd,
  );
  return [
    { name: 'creature of a known model', value: build, unit: 'ms', limit: 2 },
    { name: 'script of a frame for 60 creatures', value: script, unit: 'ms', limit: 1.5 },
    { name: 'draw calls of 60 creatures', value: calls, unit: '', limit: 80 },
  ];
}

/** The fox has no texture, which only a page could read. */
async function timeBuilding(): Promise<number> {
  const script = readFileSync('public/pets.data', 'utf8');
  const models = JSON.parse(script.slice(script.indexOf('{'), script.lastIndexOf(';')));
  // The reader tells its progress, and Node has no event for that.
  Object.assign(globalThis, { ProgressEvent: Event });
  const { scene, animations } = await new GLTFLoader().parseAsync(JSON.stringify(models.A_Fox), '');
  const parsed = { scene, animations, box: new Box3().setFromObject(scene) };
  const build = () => time(() => void instantiatePetModel(parsed, { m: 'A_Fox', h: 1.2 }));
  build();
  return median(Array.from({ length: 200 }, build));
}

const FRAMES = 60;
const ROUNDS = 9;

async function meetCrowd(browser: Browser, url: string): Promise<Cost> {
  const page = await browser.newPage({ viewport: { width: 160, height: 90 }, bypassCSP: true });
  // Painting is the graphics card's work.
  await page.addInitScript(LEAVE_UNPAINTED);
  await page.goto(`${url}world.html?zone=island&gfx=2`);
  await page.waitForFunction(() => window.__world);
  await page.evaluate(CROWD);
  await page.waitForFunction('crowd.every(({ userData }) => userData.model)');
  await page.evaluate(WALK);
  const session = await page.context().newCDPSession(page);
  // Counts only while the thread works, not while it waits for the renderer or other programs.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  const costs: Cost[] = [];
  // In turns, so that a busy moment of the machine meets both.
  for (let round = 0; round < ROUNDS; round++) {
    await page.evaluate('for (const pet of crowd) PET3D.live.add(scene.add(pet) && pet)');
    const together = await walk(page, session);
    await page.evaluate('scene.remove(...crowd)');
    const alone = await walk(page, session);
    costs.push({ script: together.script - alone.script, calls: together.calls - alone.calls });
  }
  return {
    script: median(costs.map(({ script }) => script)),
    calls: median(costs.map(({ calls }) => calls)),
  };
}

/** Creatures of ten kinds before the hero. */
const CROWD = `
  Object.assign(window, __world);
  // From now on the world draws only when it is told to.
  run(0);
  const kinds = ['fox', 'wolf', 'banakot', 'robopes', 'akulapchela', 'kosmokit', 'drakonchik', 'yeti', 'bunny', 'cow'];
  window.crowd = Array.from({ length: 60 }, (_, i) => {
    const pet = buildPet(kinds[i % kinds.length], true);
    pet.position.set(P.pos.x - 6 + (i % 12), P.pos.y, P.pos.z - 4 - 2 * Math.floor(i / 12));
    scene.add(pet);
    return pet;
  });
`;

/** Frames in which the crowd walks to and fro. */
const WALK = `
  for (let i = 0; i < ${FRAMES}; i++) {
    for (const pet of crowd) pet.position.x += i < ${FRAMES / 2} ? 0.04 : -0.04;
    run(1 / 60);
    getRenderer().render(scene, getCamera());
  }
  getRenderer().info.render.calls;
`;

async function walk(page: Page, session: CDPSession): Promise<Cost> {
  const worked = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;
  };
  const start = await worked();
  const calls = await page.evaluate<number>(WALK);
  return { script: ((await worked()) - start) / FRAMES, calls };
}
