/**
 * Lists the hero ids and narrows unknown values to them by exact match.
 */
export const HERO_IDS = ['bunny', 'gym', 'rubi', 'cosmo', 'soccer', 'fire', 'police'] as const;
export type HeroId = (typeof HERO_IDS)[number];

export function isHeroId(value: unknown): value is HeroId {
  return HERO_IDS.includes(value as HeroId);
}
