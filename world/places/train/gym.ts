import { AR_SKILLS, type ArStats, arStats, type Levels } from '../../../common/goods/fighting_skills';

interface Station {
  /** The machine. */
  name: string;
  /** What the skill does for a fighter. */
  eff(stats: ArStats): string;
  clip: 'jump' | 'run' | 'dance' | null;
  /** The height at which the hero stands on it. */
  y: number;
}

/** In the order of the skills. */
export const GYM_STATIONS: readonly Station[] = [
  { name: 'Груша', eff: ({ dmg }) => `урон удара: ${Math.round(dmg * 10) / 10}`, clip: null, y: 1.5 },
  {
    name: 'Скакалка и лесенка',
    eff: ({ spd }) => `скорость +${Math.round((spd - 1) * 100)}%, быстрее удары`,
    clip: 'jump',
    y: 1.5,
  },
  { name: 'Беговая дорожка', eff: ({ mst }) => `запас сил: ${Math.round(mst)}`, clip: 'run', y: 1.9 },
  { name: 'Аэробика', eff: ({ mhp }) => `жизней: ${Math.round(mhp)}`, clip: 'dance', y: 1.5 },
];

export function effectAt(i: number, level: number): string {
  const levels = AR_SKILLS.map((_, skill) => (skill === i ? level : 0)) as Levels;
  return GYM_STATIONS[i]!.eff(arStats(levels));
}

export const GYM = {
  /** A machine's menu is open and the hero trains on it: this one, or the last one. */
  open: false,
  cur: -1,
  /** Seconds of the hall. */
  t: 0,
};

/** What the hero does on its machine. */
export const trainingClip = () => (GYM.open ? GYM_STATIONS[GYM.cur]!.clip : null);
