import type { ParkRide, Trip } from './rides/ride';
import type { SeatPose } from './seat_pose';

/** The own child's trip. */
export interface OwnTrip extends Trip {
  ride: ParkRide;
  /** Its seat among those of the ride. */
  idx: number;
  pose: SeatPose;
}

/** This visit of the park. What must last is kept by the main page. */
export const PARK = {
  tokens: 0,
  /** The child's level in mathematics: sets how hard the sums of the arcade are. */
  lvl: 3,
  rides: [] as ParkRide[],
  ride: null as OwnTrip | null,
};
