/*
 * Gathers the park's rides: one builder for each id, all run in a row to give the list.
 */
import { buildBumper } from './bumper';
import { buildCarousel } from './carousel';
import { buildCoaster } from './coaster';
import { buildDrop } from './drop';
import { buildPirate } from './pirate';
import type { ParkRide } from './ride';
import { buildSlide } from './slide';
import { buildSwing } from './swing';
import type { RideId } from './table';
import { buildWheel } from './wheel';

/**
 * The type demands a builder for every id but doesn't check the order, which becomes that of the
 * list.
 */
const BUILDERS: Readonly<Record<RideId, () => ParkRide>> = {
  carousel: buildCarousel,
  wheel: buildWheel,
  coaster: buildCoaster,
  bumper: buildBumper,
  swing: buildSwing,
  pirate: buildPirate,
  drop: buildDrop,
  slide: buildSlide,
};

export const buildRides = (): ParkRide[] => Object.values(BUILDERS).map(build => build());
