import { point } from '../../ground/builder';

/** The field lies from 0 to these. */
export const FIELD = { x: 46, z: 30 } as const;

export const TEAMS = ['red', 'blue'] as const;
export type Team = (typeof TEAMS)[number];

export const SNOW_TEAM_COLORS: Readonly<Record<Team, string>> = { red: '#E0503C', blue: '#3B9BE0' };
export const SNOW_TEAM_NAMES: Readonly<Record<Team, string>> = { red: 'Красные', blue: 'Синие' };
export const TEAM_SPAWNS = { red: point(5, 0.5, 15), blue: point(40, 0.5, 15) } as const;

/** Where the front of each fort stands, and where one can walk through it. */
export const FORTS: Readonly<Record<Team, number>> = { red: 10, blue: 35 };
export const GAPS: readonly number[] = [11, 18];

export type Spot = readonly [x: number, z: number];

/** Where snowballs are made. */
export const PILES: readonly Spot[] = [
  [6, 7],
  [6, 22],
  [39, 7],
  [39, 22],
  [22.5, 4],
  [22.5, 25],
];
/** Where golden ones are. */
export const ICE_CHEST: Spot = [22.5, 15];
