/*
 * Names parts of the profile's nursery type and builds the empty record.
 */
import type { ProfileState } from '../core/profile';

/** What a profile keeps of the nursery. */
export type NurseryRecord = NonNullable<ProfileState['nu']>;
export type NurseryPet = NurseryRecord['pets'][number];
export type NurseryDay = NonNullable<NurseryRecord['d']>;

/**
 * Builds new objects at each call, so no two records share a streak.
 */
export const freshNursery = (): NurseryRecord => ({
  pets: [],
  egg: false,
  star: 0,
  streak: { n: 0, last: '', freeze: 1, fw: '' },
  d: null,
});
