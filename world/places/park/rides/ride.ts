import type { Object3D } from 'three';
import type { RideId } from './table';

/** A trip that moves a ride: the own one, or that of another player. */
export interface Trip {
  /** Seconds since it began. */
  t: number;
  /** Rings or bumps. */
  score: number;
  mine: boolean;
}

/** How the camera goes along. It never rolls, and the child may look around. */
export interface RideView {
  /** Metres behind the rider's eyes; at 0 the child looks through them. */
  back: number;
  up?: number;
  /** So far to the right of what lies straight behind, in radians: there posts don't hide the rider. */
  aside?: number;
  /** How steeply it looks down, in radians. */
  pitch: number;
  /**
   * The ride itself turns too fast to look along: the camera watches all of it, over this point, from its free side,
   * which lies there in radians.
   */
  whole?: { over: readonly [x: number, y: number, z: number]; side: number };
}

export interface ParkRide {
  id: RideId;
  /** The entrance. */
  at: readonly [x: number, z: number];
  /** Seconds. */
  dur: number;
  /** Empty objects in the moving parts. A rider's feet are there, and it looks along their z. */
  seats: readonly Object3D[];
  /** How many have room, where each rider brings a seat of its own. */
  places?: number;
  view: RideView;
  /** The rider leans with its seat; elsewhere it sits upright. */
  path?: true;
  /** The seat for somebody who rides alone, if not the first. */
  pick?(): number;
  /** The own child gets in, with that number among those who ride together. */
  start?(rider: number): void;
  /** Moves it, whether anybody rides or not. */
  tick(clock: number, dt: number, trip: Trip | null): void;
  /** What comes unexpected, once a trip. */
  surprise?: { t: number; run(): void };
}

export const placesOf = ({ places, seats }: ParkRide): number => places ?? seats.length;
