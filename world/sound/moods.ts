import type { ZoneId } from '../../common/zones';

const SONG = 'audio/bards_tale.mp3';
const LULLABY = 'audio/peaceful_town.ogg';
const WAVES = 'audio/underwater_theme.mp3';

/** What each mood of the world sounds like; none is silence, for games that need the ears. */
export const MUSIC_FILES = {
  meadow: SONG,
  park: SONG,
  nursery: LULLABY,
  winter: LULLABY,
  sky: LULLABY,
  camp: LULLABY,
  sea: WAVES,
  space: WAVES,
  race: null,
  action: null,
  sneak: null,
  boss: null,
} as const;

export type Mood = keyof typeof MUSIC_FILES;
export const MOODS = Object.keys(MUSIC_FILES) as readonly Mood[];

/** Elsewhere it is the meadow. */
export const ZONE_MOODS: { readonly [zone in ZoneId]?: Mood } = {
  island: 'meadow',
  farm: 'meadow',
  egg1: 'meadow',
  egg4: 'meadow',
  gym: 'park',
  park: 'park',
  carball: 'park',
  color: 'park',
  egg3: 'park',
  nursery: 'nursery',
  winter: 'winter',
  egg2: 'winter',
  bridge: 'sky',
  rope: 'sky',
  tower: 'sky',
  camp: 'camp',
  space: 'space',
  race: 'race',
  train: 'action',
  arena: 'action',
  chase: 'action',
  prep: 'action',
  snowball: 'action',
  td: 'action',
  hide: 'sneak',
  school: 'sneak',
};
