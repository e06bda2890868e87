import { Mesh } from 'three';
import type { Look } from '../common/look';
import rig from '../data/rig.json';
import { buildAvatar, disposeHero } from '../world/characters/avatar';
import { heroLook } from '../world/characters/hero_looks';
import { setRigData } from '../world/characters/rig';
import { type BenchResult, median, time, usedMegabytes } from './measure';

const HEROES = ['bunny', 'gym', 'cosmo', 'soccer', 'fire', 'director', 'police'];
/** What the calm face is painted on, where there is no page. */
const NO_PEN = new Proxy({}, { get: () => () => ({ addColorStop: () => undefined }), set: () => true });

function drawCalls(look: Look): number {
  const hero = buildAvatar(look);
  let calls = 0;
  hero.g.traverse(node => {
    if (node instanceof Mesh) calls++;
  });
  disposeHero(hero);
  return calls;
}

/** Heap that stays after thirty heroes have come and gone ten times, once the caches are warm. */
function growth(): number {
  const crowd = () => {
    const heroes = Array.from({ length: 30 }, (_, i) => buildAvatar(heroLook(HEROES[i % HEROES.length]!)));
    for (const hero of heroes) disposeHero(hero);
  };
  for (let i = 0; i < 3; i++) crowd();
  const before = usedMegabytes();
  for (let i = 0; i < 10; i++) crowd();
  return usedMegabytes() - before;
}

/** Draw calls of the heroes, the time to build one, and whether a crowd leaves memory behind. */
export function benchHeroes(): BenchResult[] {
  setRigData(rig);
  const page = { createElement: () => ({ getContext: () => NO_PEN }) };
  const { document } = globalThis;
  Object.assign(globalThis, { document: page });
  try {
    // The pages build one hero while they load; the others meet a warm page.
    disposeHero(buildAvatar(heroLook('bunny')));
    const first = HEROES.slice(1).map(hero => time(() => disposeHero(buildAvatar(heroLook(hero)))));
    const again = HEROES.flatMap(hero =>
      Array.from({ length: 20 }, () => time(() => disposeHero(buildAvatar(heroLook(hero))))),
    );
    const calls = Math.max(...HEROES.map(hero => drawCalls(heroLook(hero))));
    return [
      { name: 'hero in a new look', value: median(first), unit: 'ms', limit: 30 },
      { name: 'hero in a known look', value: median(again), unit: 'ms', limit: 10 },
      { name: 'draw calls of the costliest hero', value: calls, unit: '', limit: 60 },
      { name: 'memory left by 300 heroes', value: growth(), unit: 'MB', limit: 4 },
    ];
  } finally {
    Object.assign(globalThis, { document });
  }
}
