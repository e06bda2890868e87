import { ConeGeometry, SphereGeometry } from 'three';
import { solid } from '../../../core/blocks';
import { postToParent } from '../../../core/parent';
import type { Point } from '../../../core/world_record';
import { makeMaterial } from '../../../drawing/materials';
import { type ChestLook, DayChest } from '../side_areas/day_chests';
import { Finds } from '../side_areas/finds';
import { seaDay } from './day';
import { SEA_CHESTS, SEA_PEARLS, SEA_SHELLS } from './layout';

const CHEST: ChestLook = {
  body: { size: [1.5, 0.9, 1.1], color: '#B8864A' },
  lid: { size: [1.6, 0.35, 1.2], color: '#FFC93C', glow: ['#FFB300', 0.3] },
  label: '💎 Сундук',
};
const CAPTAINS_CHEST: ChestLook = {
  ...CHEST,
  body: { ...CHEST.body, color: '#8B5A2B' },
  label: '🏴‍☠️ Сундук капитана',
};
const CAPTAINS = 3;

export const PEARL_WORTH = 1;
export const SHELL_WORTH = 3;

export function makeChests(): DayChest[] {
  return SEA_CHESTS.map((place, i) => {
    const chest = new DayChest(i === CAPTAINS ? CAPTAINS_CHEST : CHEST);
    chest.position.set(place.x, onTheSand(place), place.z);
    return chest;
  });
}

/** The sand lies higher towards the edge. */
function onTheSand({ x, y, z }: Point): number {
  let free = y;
  while (solid.hasAt(x, free, z)) free++;
  return free - 0.5;
}

export function makePearls(): Finds {
  return new Finds({
    places: SEA_PEARLS,
    shape: new SphereGeometry(0.42, 18, 12),
    material: makeMaterial('#FFFFFF', { emissive: '#BFE6FF', emissiveIntensity: 0.5 }),
    reach: 1.9,
    color: '#FFFFFF',
    move(pearl, { y }, time, i) {
      pearl.position.y = y + 0.15 * Math.sin(2 * time + i);
    },
    take(i) {
      seaDay.p.push(i);
      seaDay.pearls += PEARL_WORTH;
      postToParent({ t: 'seaPearl', i });
      return [`🦪 Жемчужина! У тебя: ${seaDay.pearls}`, 1.6];
    },
  });
}

export function makeShells(): Finds {
  return new Finds({
    places: SEA_SHELLS,
    shape: new ConeGeometry(0.4, 0.9, 12).rotateZ(Math.PI / 2),
    material: makeMaterial('#FFB3D1', { emissive: '#FF6FA6', emissiveIntensity: 0.4 }),
    reach: 1.9,
    color: '#FF9AC8',
    move(shell, _, time) {
      shell.rotation.y = time;
    },
    take(i) {
      seaDay.sh.push(i);
      seaDay.pearls += SHELL_WORTH;
      postToParent({ t: 'seaShell', i });
      return [`🐚 Редкая ракушка: +3 жемчужины! У тебя: ${seaDay.pearls}`, 2];
    },
  });
}
