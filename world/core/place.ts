import type { Vector3 } from 'three';
import type { GameHandlers, GameMessage } from '../../common/messages/messages';
import type { Goal } from './goal';
import type { PeerHandlers } from './heard';
import { postToParent } from './parent';
import type { Peer, Ride } from './peer';
import type { Target } from './target';

/** Messages of the main page that tell the state of a single place. */
export type PlaceNews =
  'skyState' | 'seaState' | 'prepState' | 'nuState' | 'raceState' | 'parkPaid' | 'arInfo';

/** What others see of the hero beside its pose; a field that is left out is none. */
export interface Seen {
  carry?: string | null;
  prop?: string | null;
  ride?: Ride | null;
  /** Its base on the island. */
  base?: number;
}

/** An animal that comes to the camp at night. */
export interface Beast {
  id: number;
  name: string;
  icon: string;
  /** Hits it still stands. */
  hp: number;
  x: number;
  z: number;
}

/** What hand tools do at a campfire. */
export interface Campfire {
  /** Those about now; none by day. */
  beasts(): readonly Beast[];
  scare(beast: Beast, damage: number): void;
  /** The height of the fire. */
  y: number;
  isDark(): boolean;
  /** A felled tree leaves logs there, but none before or after a game; then it is false. */
  dropLogs(x: number, z: number): boolean;
}

/**
 * What the child sees where the camera doesn't hang behind the hero, before the first wall: it hangs there past all
 * walls, or sees what the hero sees, or goes along with a point so far away, 0 for somebody's eyes.
 */
export type View = 'past walls' | 'own eyes' | { at: Readonly<Vector3>; distance: number };

/**
 * The zone of this visit, as the runtime knows it: each folder of places/ has one. The runtime calls a member at the
 * same point of every frame, whatever the place; one that is missing leaves the world to its usual ways.
 */
export interface Place {
  /** A game with a course or a fight of its own: jets don't work in it. */
  isGame?: true;
  /** What the hero has practised for the chase counts here. */
  isChase?: true;
  /** Builds its blocks and fills the world record, before there is a scene. Saved games refer to what it builds. */
  ground(): void;
  /** Fields that `W` of `__world` has besides: what lies where. The place itself reads its own constants. */
  layout?(): object;
  /** Chunks a side that are drawn as one, 1 if missing: for wide places where blocks hardly ever change. */
  tract?: number;
  /**
   * Small plants and stones are strewn over it, as world/scenery/nature_scatter.ts has it. `isTaken` tells the columns
   * that its rides or tracks need.
   */
  nature?: { isTaken?(x: number, z: number): boolean };
  /** Brings its scene, its page elements and its members of `__world`. The hero comes later. */
  start?(): void;
  /** The main page has told who plays; the world goes on right after. */
  begin?(init: GameMessage<'init'>): void;
  /** What it does with the news of its own state. */
  hears?: Partial<Pick<GameHandlers, PlaceNews>>;
  /** What it does with messages of other players: `{ shot: heard({ id: speaker, power: whole(1, 3) }, showShot) }`. */
  hearsPeers?: PeerHandlers;
  /** Asked whenever the hero's position is told. */
  seen?(): Seen;
  /** Tells others its own state: somebody is new here. */
  introduce?(): void;
  /** Places and dresses another player's hero in the place's own way, right after it has moved. */
  showPeer?(peer: Peer, dt: number): void;
  /** What others may not see of a player here: the name over its head, or all of it. */
  conceals?(peer: Peer): 'name' | 'all' | null;
  campfire?: Campfire;
  /** What F, the tool button and a tap do in a game. */
  fire?(): void;
  /** Starts the round that waits in the lobby. */
  startRound?(): void;
  /** A round counts down or is played: a line that comes back must not tear the child out of it. */
  isPlaying?(): boolean;
  /** First in a frame: moves what the hero stands on, rides or drives. */
  carry?(dt: number): void;
  /** After the hero has moved, also in a pause. */
  tick?(dt: number): void;
  /** What E would do here. It changes nothing. */
  target?(): Target | null;
  /** The same where nothing else offers itself: no tree to fell, no door. Not asked in a pause. */
  lastTarget?(): Target | null;
  /** The hero's speed in units a second, given the one that keys and gear lend it. */
  speed?(usual: number): number;
  /** The touch stick at its rim runs, as Shift does. */
  runsByStick?: true;
  /** Holds the hero: one that stands still can fall, one that is carried goes where `carry` takes it. */
  hold?(): 'still' | 'carried' | null;
  /** What the hero does while it stands still: the name of a clip, or null for nothing special. It runs on a treadmill. */
  clip?(): 'dance' | 'run' | 'jump' | 'drive' | 'idle' | 'sit' | null;
  /** The hero may neither ride nor fly now. In games he never may. */
  barsRiding?(): boolean;
  /** Mounts and wings carry no higher than this. Elsewhere they rise a good way above the start. */
  ceiling?: number;
  /** The hero swims: Space lifts it, and it sinks slowly. */
  isUnderWater?(): boolean;
  /** Where the sun stands, seen from the hero; null for the usual. */
  sun?(): readonly [x: number, y: number, z: number] | null;
  /** What differs from the usual view at the moment. */
  view?(): View | null;
  /** Takes care of a hero who fell off; false sends it back to the start. */
  fall?(): boolean;
  /** Music for a part of the place or a moment; null for the usual. */
  mood?(): 'boss' | 'sea' | 'sky' | null;
  /** Where the guide's arrow can lead, besides the crystals. */
  goals?(): Goal[];
  /** Takes a pressed key for itself. */
  key?(code: string, repeat: boolean): boolean;
  /** Hears of every key that is let go. */
  keyUp?(code: string): void;
  /** Takes a mouse button that is pressed over the world; the camera is not dragged then. */
  press?(button: number): boolean;
  /** The child goes on to another place: ends what others, or a paid ride, wait for. */
  depart?(): void;
  /** Escape and the exit button lead somewhere else than out of the world. */
  leave?(): boolean;
}

/** How `layout` tells a spot. */
export const pair = ({ x, z }: { x: number; z: number }): [x: number, z: number] => [x, z];

export let place: Place;

export function openPlace(opened: Place): void {
  place = opened;
}

/** Escape and the exit button. */
export function leaveZone(): void {
  if (!place.leave?.()) postToParent({ t: 'exit' });
}
