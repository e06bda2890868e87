import type { WorldEdits } from '../../common/block_edits';
import type { StartRecord } from '../../common/messages/messages';
import type { ZoneId } from '../../common/zones';
import { tellBasePets } from '../core/base_pets';
import { S } from '../core/profile';
import { sndCfg } from '../core/sound_settings';
import { pubName, worldLook } from '../core/world_look';
import { nuEnsureFirst, nurseryInfo } from '../nursery/nursery';
import { arInfo } from './arena';
import { tellEdits } from './buildings';
import { cbInfo } from './car_football';
import { prepInfo } from './chase_skills';
import { unicornChestDue } from './daily_gifts';
import { ltInfo } from './laser';
import { isGuest } from './network_mode';
import { parkInfo } from './park';
import { raceInfo } from './race_garage';
import { seaInfo, skyInfo } from './side_areas';
import type { WorldVisit } from './visit';
import { worldState } from './world_records';

/** What all zones are told in the place of another zone's own fields. */
const OF_OTHERS = {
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
  auto: null,
  rev: 0,
  farm: null,
} as const;

const farm = () => ({ farm: S.farm ?? null });

/** What only the page of one zone is told. */
const OWN_FIELDS: { readonly [zone in ZoneId]?: (visit: WorldVisit) => Partial<StartRecord> } = {
  island: () => ({ sea: seaInfo(), sky: skyInfo() }),
  color: ({ mode: { auto } }) => ({ auto, color: S.color ?? { a: 1, r: 1 } }),
  school: () => ({ school: S.school ?? { max: 1 } }),
  park: () => ({ park: parkInfo() }),
  nursery() {
    nuEnsureFirst();
    return { nu: nurseryInfo() };
  },
  carball: () => ({ cb: cbInfo() }),
  laser: () => ({ lt: ltInfo() }),
  prep: () => ({ prep: prepInfo() }),
  race(visit) {
    const rev = visit.raceEv;
    visit.raceEv = 0;
    return { rev, race: raceInfo() };
  },
  arena: () => ({ ar: arInfo() }),
  train: () => ({ ar: arInfo() }),
  farm,
  egg1: farm,
  egg2: farm,
  egg3: farm,
  egg4: farm,
};

/** A host brings all that is built, in every zone: its guests see it, and what it reports later replaces it. */
function netRecord({ mode: { net } }: WorldVisit, hostEdits: WorldEdits): StartRecord['net'] {
  if (!net?.host) return net;
  return { ...net, hostEdits, ...(S.guestBook && { guests: S.guestBook }) };
}

/** All that a page of the world needs to know of the child, as it stands now. */
export function startRecord(zone: ZoneId, visit: WorldVisit): { t: 'init' } & StartRecord {
  const day = worldState();
  const built = tellEdits();
  return {
    t: 'init',
    ...OF_OTHERS,
    hero: S.hero ?? 'bunny',
    outfit: S.outfit ?? {},
    look: worldLook(),
    name: pubName(),
    got: day.got,
    chest: day.chests[zone] === true,
    edits: isGuest(visit.mode) ? {} : (built[zone] ?? {}),
    plotDraft: visit.mode.net?.pub ? S.plotDraft : null,
    wishes: isGuest(visit.mode) ? (S.wishes ?? []) : [],
    pets: [...tellBasePets(S)],
    snd: sndCfg(),
    net: netRecord(visit, built),
    uni: unicornChestDue(),
    best: S.mgBest ?? {},
    treasures: day.treasures ?? [],
    secrets: S.secrets ?? [],
    ...OWN_FIELDS[zone]?.(visit),
  };
}
