import type { RaceKind } from '../../../../common/goods/race_cars';
import type { SoundName } from '../../../core/recipes';
import type { Point } from '../../../core/world_record';
import type { Level } from '../layout';
import type { RaceTrack } from '../tracks/track';
import type { RaceBot } from './bots';
import type { Items } from './items';
import type { Racer } from './racer';

/** One race of the child: three laps on one track. */
export interface RaceRun {
  kind: RaceKind;
  T: RaceTrack;
  lv: Level;
  me: Racer;
  bots: readonly RaceBot[];
  /** Ids of the children in the order of the grid; "me" for one who races alone. */
  riders: readonly string[];
  slot: number;
  /** Who gathered the race, "me" for the child alone. */
  host: string;
  /** The race clock in seconds: the start signal is at 0. */
  t: number;
  /** The final place; 0 before the finish. */
  place: number;
  /** When it closes, by the race clock. */
  endAt: number;
  /** Riders who have told of their finish. */
  finIds: Set<string>;
  items: Items;
}

/** What the race does to the world around it. */
export interface Surroundings {
  say(text: string, seconds: number): void;
  /** Left out while another message is read. */
  remark(text: string, seconds: number): void;
  sparks(at: Point, color: string): void;
  sound(name: SoundName): void;
  chance(): number;
  /** How many laps another child has done in a race of this kind; null when it races no more. */
  progressOf(rider: string): number | null;
}

/** Laps done, with the part of the present one. */
export function raceProg({ me, T }: Pick<RaceRun, 'me' | 'T'>): number {
  return me.lap + me.idx / T.N;
}
