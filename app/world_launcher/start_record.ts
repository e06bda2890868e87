import type { StartRecord } from '../../common/world_messages';
import type { ZoneId } from '../../common/zones';
import { S } from '../core/profile';
import { sndCfg } from '../core/sound_settings';
import { pubName, worldLook } from '../core/world_look';
import type { WorldVisit } from './visit';
import { worldState } from './world_records';

const FARM_ZONES: readonly ZoneId[] = ['farm', 'egg1', 'egg2', 'egg3', 'egg4'];

/** What games that are still being built, and playing together, will tell their pages. */
const COMING = {
  park: null,
  race: null,
  sky: null,
  sea: null,
  prep: null,
  nu: null,
  cb: null,
  ar: null,
  lt: null,
  school: null,
  color: null,
  uni: false,
  net: null,
} as const;

/** All that a page of the world needs to know of the child, as it stands now. */
export function startRecord(zone: ZoneId, visit: WorldVisit): { t: 'init' } & StartRecord {
  const day = worldState();
  const rev = zone === 'race' ? visit.raceEv : 0;
  if (zone === 'race') visit.raceEv = 0;
  return {
    t: 'init',
    ...COMING,
    hero: S.hero ?? 'bunny',
    outfit: S.outfit ?? {},
    look: worldLook(),
    name: pubName(),
    got: day.got,
    chest: day.chests[zone] === true,
    edits: S.worldEdits?.[zone] ?? {},
    pets: S.pets ?? [],
    rev,
    snd: sndCfg(),
    farm: (FARM_ZONES.includes(zone) && S.farm) || null,
    auto: zone === 'color' ? visit.auto : null,
    best: S.mgBest ?? {},
    treasures: day.treasures ?? [],
    secrets: S.secrets ?? [],
  };
}
