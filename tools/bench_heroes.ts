import { Mesh } from 'three';
import type { Look, Outfit } from '../common/look';
import { seededRandom } from '../common/random';
import rig from '../data/rig.json';
import { buildAvatar, disposeHero } from '../world/characters/avatar';
import { heroLook } from '../world/characters/hero_looks';
import { buildHero } from '../world/characters/hero_model';
import { setRigData } from '../world/characters/rig';
import { type BenchResult, median, time, usedMegabytes } from './measure';

const HEROES = ['bunny', 'gym', 'cosmo', 'soccer', 'fire', 'director', 'police'];
/** What the calm face is painted on, where there is no page. */
const NO_PEN = new Proxy({}, { get: () => () => ({ addColorStop: () => undefined }), set: () => true });

/** A hero of the world with its outline. */
function drawCalls(id: string, outfit: Outfit): number {
  const hero = buildHero(id, outfit);
  let calls = 0;
  hero.g.traverse(node => {
    if (node instanceof Mesh) calls++;
  });
  disposeHero(hero);
  return calls;
}

/** Looks that nobody has worn yet, in every cut and colour. */
function newLooks(count: number): Look[] {
  const draw = seededRandom(5);
  const one = (ids: string) => {
    const list = ids.split(' ');
    return list[Math.floor(draw() * list.length)]!;
  };
  const color = () =>
    `#${Math.floor(draw() * 0xffffff)
      .toString(16)
      .padStart(6, '0')}`;
  return Array.from({ length: count }, () => ({
    hair: one('short spiky tousled bob pony bun long curly'),
    hairC: color(),
    hat: one('cap beanie cowboy party tiara horns'),
    top: one('tshirt hoodie sweater polo raincoat jersey coat uniform gown fairy'),
    topC: color(),
    bottom: one('cargo joggers jeans shorts skirt'),
    bottomC: color(),
    shoes: one('sneakers boots sandals rollers'),
  }));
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
    const build = (look: Look) => time(() => disposeHero(buildAvatar(look)));
    const first = newLooks(60).map(build);
    const again = HEROES.flatMap(hero => Array.from({ length: 20 }, () => build(heroLook(hero))));
    const calls = Math.max(...HEROES.map(hero => drawCalls(hero, {})));
    const dressed: Outfit = {
      hat: 'crown',
      glasses: 'round',
      neck: 'scarf',
      back: 'goldwings',
      feet: 'rocketboots',
    };
    return [
      { name: 'hero in a new look', value: median(first), unit: 'ms', limit: 30 },
      { name: 'hero in a known look', value: median(again), unit: 'ms', limit: 10 },
      { name: 'draw calls of the costliest hero', value: calls, unit: '', limit: 60 },
      { name: 'the same in full gear', value: drawCalls('police', dressed), unit: '', limit: 60 },
      { name: 'memory left by 300 heroes', value: growth(), unit: 'MB', limit: 4 },
    ];
  } finally {
    Object.assign(globalThis, { document });
  }
}
