import { Vector3 } from 'three';
import { type ArStats, arStats, type Levels } from '../../../common/goods/fighting_skills';
import type { HeroId } from '../../../common/heroes';

/** The bots from the weakest on; one level stands for all four skills. */
export const AR_BOTS = [
  { name: 'Новичок', lv: 1, hero: 'police' },
  { name: 'Боец', lv: 5, hero: 'fire' },
  { name: 'Чемпион', lv: 11, hero: 'cosmo' },
  { name: 'Легенда', lv: 60, hero: 'soccer' },
  { name: 'Титан', lv: 250, hero: 'gym' },
  { name: 'Бог арены', lv: 800, hero: 'bunny' },
] as const satisfies readonly { name: string; lv: number; hero: HeroId }[];

interface Move {
  n: string;
  /** Strength that it takes. */
  st: number;
  /** Seconds it lasts, and those before it lands. */
  dur: number;
  hit: number;
  /** Factors on the fighter's damage and on its rest afterwards. */
  dm: number;
  cdm: number;
  /** Reach, and the speed that it gives to whoever is hit. */
  rg: number;
  kb: number;
  /** It takes a full rage bar. */
  sup: 0 | 1;
  /** It hits on all sides. */
  all: 0 | 1;
}

export const AR_MOVES = {
  punch: { n: 'Удар рукой', st: 12, dur: 0.55, hit: 0.2, dm: 1, rg: 2.7, kb: 6, cdm: 1, sup: 0, all: 0 },
  kick: { n: 'Удар ногой', st: 20, dur: 0.75, hit: 0.33, dm: 1.7, rg: 3.5, kb: 12, cdm: 1.5, sup: 0, all: 0 },
  sp: { n: 'Супер-кулак', st: 0, dur: 1.15, hit: 0.7, dm: 4.5, rg: 3.9, kb: 22, cdm: 2, sup: 1, all: 0 },
  sk: { n: 'Супер-вихрь', st: 0, dur: 1, hit: 0.5, dm: 3.5, rg: 4.6, kb: 18, cdm: 2, sup: 1, all: 1 },
} as const satisfies Record<string, Move>;
export type MoveKey = keyof typeof AR_MOVES;

/** The reach of a punch. */
export const AR_REACH = 2.7;
/** How far from the middle of the ring a round begins. */
export const AR_START_OFFSET = 6.5;

/** One fighter in a round. Times are seconds that are left. */
export interface ArFighter {
  lv: Levels;
  d: ArStats;
  hp: number;
  /** Strength for blows, blocks and dashes, and the wait before it comes back. */
  st: number;
  stP: number;
  blk: boolean;
  /** The move in progress, and when it lands. */
  atkK: MoveKey | null;
  atkT: number;
  hitT: number;
  hitDone: boolean;
  cd: number;
  /** Nobody can hit whoever dashes. */
  dashT: number;
  dcd: number;
  ko: boolean;
  /** The speed with which it is pushed. */
  kb: Vector3;
  /** Punches in a row, and the time for the next one. */
  combo: number;
  comboT: number;
  stun: number;
  /** 0 to 100; a full bar is one super move. */
  rage: number;
  rageSaid: boolean;
  /** The last plain move decides which super move comes. */
  last: 'punch' | 'kick';
  lunged: boolean;
}

export function arFighter(lv: Levels): ArFighter {
  const d = arStats(lv);
  return {
    lv,
    d,
    hp: d.mhp,
    st: d.mst,
    stP: 0,
    blk: false,
    atkK: null,
    atkT: 0,
    hitT: 0,
    hitDone: true,
    cd: 0,
    dashT: 0,
    dcd: 0,
    ko: false,
    kb: new Vector3(),
    combo: 0,
    comboT: 0,
    stun: 0,
    rage: 0,
    rageSaid: false,
    last: 'punch',
    lunged: false,
  };
}
