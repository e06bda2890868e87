import type { AccessoryId } from './accessories';
import type { PerkId } from './perks';

/** What a worn accessory lets the hero do in the world. */
interface Power {
  /** Factor of walking and running. */
  speed?: number;
  /** Perks that come with it. */
  perks?: readonly PerkId[];
  /** Space in the air lifts the hero. */
  jets?: true;
  /** It carries the hero through the air, and this much faster than he walks. */
  wingSpeed?: number;
  /** The hero runs over water. */
  hovers?: true;
}

const POWERS: ReadonlyMap<string, Power> = new Map<AccessoryId, Power>([
  ['hoverboard', { speed: 1.3, hovers: true }],
  ['turboskates', { speed: 1.4 }],
  ['jetpack', { jets: true }],
  ['wings', { wingSpeed: 1.3 }],
  ['cloudwings', { wingSpeed: 1.5 }],
  ['dragonwings', { wingSpeed: 1.75 }],
  ['goldwings', { wingSpeed: 2, perks: ['double', 'glider'] }],
  ['rainbowwings', { wingSpeed: 2.4, perks: ['double', 'glider'] }],
  ['heroamulet', { perks: ['magnet'] }],
]);

const NONE: Power = {};

/** An unknown accessory does nothing. */
export const powerOf = (id: string | undefined): Power => POWERS.get(id ?? '') ?? NONE;
