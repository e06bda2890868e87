import type { ZoneId } from '../../common/zones';
import { keepGeneratedBlocks } from '../core/blocks';
import type { Place } from '../core/place';

type Load = () => Promise<{ place: Place }>;

const coming: Load = () => import('./coming/place');

/** Where each place lives. Only the one that is visited is loaded. */
const PLACES: Record<ZoneId, Load> = {
  island: () => import('./island/place'),
  winter: () => import('./winter/place'),
  space: () => import('./space/place'),
  gym: () => import('./gym/place'),
  camp: () => import('./camp/place'),
  bridge: () => import('./bridge/place'),
  rope: () => import('./rope/place'),
  tower: () => import('./tower/place'),
  color: coming,
  hide: coming,
  snowball: coming,
  td: () => import('./td/place'),
  park: coming,
  race: () => import('./race/place'),
  chase: coming,
  prep: () => import('./prep/place'),
  nursery: () => import('./nursery/place'),
  carball: () => import('./carball/place'),
  arena: () => import('./arena/place'),
  laser: coming,
  train: () => import('./train/place'),
  school: () => import('./school/place'),
  farm: () => import('./farm/place'),
  egg1: coming,
  egg2: coming,
  egg3: coming,
  egg4: coming,
};

export async function loadPlace(zone: ZoneId): Promise<Place> {
  return (await PLACES[zone]()).place;
}

/** Builds a place into the block store and the world record: once, before there is a scene. */
export function buildGround(place: Place): void {
  place.ground();
  keepGeneratedBlocks();
}
