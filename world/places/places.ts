/*
 * Maps each zone to the module that holds its place, and runs the first step of building it.
 * `loadPlace` fetches the module and hands out its `place`; `buildGround` then takes that object
 * and fills the block store from it.
 */
import type { ZoneId } from '../../common/zones';
import { keepGeneratedBlocks } from '../core/blocks';
import type { Place } from '../core/place';

type Load = () => Promise<{ place: Place }>;

/**
 * The four egg zones share this loader and so receive the very same `Place` object, since a module
 * is evaluated once.
 */
const trail: Load = () => import('./trail/place');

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
  color: () => import('./color/place'),
  hide: () => import('./hide/place'),
  snowball: () => import('./snowball/place'),
  td: () => import('./td/place'),
  park: () => import('./park/place'),
  race: () => import('./race/place'),
  chase: () => import('./chase/place'),
  prep: () => import('./prep/place'),
  nursery: () => import('./nursery/place'),
  carball: () => import('./carball/place'),
  arena: () => import('./arena/place'),
  laser: () => import('./laser/place'),
  train: () => import('./train/place'),
  school: () => import('./school/place'),
  farm: () => import('./farm/place'),
  egg1: trail,
  egg2: trail,
  egg3: trail,
  egg4: trail,
};

/**
 * A failed import rejects the returned promise; nothing here catches it or falls back to another
 * place.
 */
export async function loadPlace(zone: ZoneId): Promise<Place> {
  return (await PLACES[zone]()).place;
}

/** Builds a place into the block store and the world record: once, before there is a scene. */
export function buildGround(place: Place): void {
  // The ground has to be laid first, since the next call deals with the blocks it has generated.
  place.ground();
  keepGeneratedBlocks();
}
