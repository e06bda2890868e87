import { markFigure } from '../../drawing/figures';
import { attachPetModel } from './attach';
import { bossModel } from './boss_boxes';
import type { Creature } from './creature';
import type { CreatureDef } from './looks';

/** The thundercloud has no model and stays as it is built. */
const BOSS_MODELS: ReadonlyMap<string, CreatureDef> = new Map<string, CreatureDef>([
  ['golem', { m: 'G_Demon', h: 5.8, gray: 0.8, boss: true }],
  ['yeti', { m: 'G_Yeti', h: 5.6, boss: true }],
  ['dragon', { m: 'F_Dragon_Evolved', h: 6.2, lift: 0.4, boss: true }],
]);

/** A boss of the island, at once; its title stays when its model comes. */
export function buildBossModel(kind: string): Creature {
  const boss = bossModel(kind);
  const def = BOSS_MODELS.get(kind);
  return def ? attachPetModel(boss, def, 'boss') : markFigure(boss, 5.2);
}
