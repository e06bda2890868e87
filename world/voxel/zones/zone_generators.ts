import type { ZoneId } from '../../../common/zones';
import { keepGeneratedBlocks } from '../../core/blocks';
import { genGym } from './gym';
import { genIsland } from './island';
import { genSmallPlace } from './small_place';
import { genSpace } from './space';
import { genVillage } from './village';
import { genWinter } from './winter';

/**
 * What each zone is built by. Saved edits, crystals and containers refer to what a generator builds,
 * so a finished zone never changes.
 */
const ZONE_GENERATORS: Record<ZoneId, () => void> = {
  island: genIsland,
  winter: genWinter,
  space: genSpace,
  gym: genGym,
  camp: () => genSmallPlace('camp'),
  bridge: () => genSmallPlace('bridge'),
  rope: () => genSmallPlace('rope'),
  tower: () => genSmallPlace('tower'),
  color: () => genSmallPlace('color'),
  hide: () => genSmallPlace('hide'),
  snowball: () => genSmallPlace('snowball'),
  td: () => genSmallPlace('td'),
  park: () => genSmallPlace('park'),
  race: () => genSmallPlace('race'),
  chase: () => genSmallPlace('chase'),
  prep: () => genSmallPlace('prep'),
  nursery: () => genSmallPlace('nursery'),
  carball: () => genSmallPlace('carball'),
  arena: () => genSmallPlace('arena'),
  laser: () => genSmallPlace('laser'),
  train: () => genSmallPlace('train'),
  school: () => genSmallPlace('school'),
  farm: () => genSmallPlace('farm'),
  egg1: () => genSmallPlace('egg1'),
  egg2: () => genSmallPlace('egg2'),
  egg3: () => genSmallPlace('egg3'),
  egg4: () => genSmallPlace('egg4'),
};

/** Builds the page's zone into the block store and the world record: once, before there is a scene. */
export function generateZone(zone: ZoneId): void {
  ZONE_GENERATORS[zone]();
  if (zone === 'island') genVillage();
  keepGeneratedBlocks();
}
