import { Vector3 } from 'three';
import type { HeroId } from '../../common/heroes';
import type { Outfit } from '../../common/look';
import type { BasePet } from '../../common/messages/island';
import type { ZoneId } from '../../common/zones';
import { WNET } from './net';

/** A ride, a vehicle or "mnt" for the own companion; the seat; seconds since it began. */
export type Ride = [id: string, seat: number, time: number];

/** Another player of the room, as its page describes it. What shows it is the business of world/net. */
export interface Peer {
  readonly id: string;
  name: string;
  hero: HeroId;
  outfit: Outfit;
  skin: string | null;
  companion: string | null;
  legend: boolean;
  /** Of the name over its head, where a game gives it one. */
  nameColor: string | null;
  /** Changes with all that is seen of its hero. */
  looks: string;
  /** Its first `hello` was answered. */
  greeted: boolean;
  /** Its page decides for the room. */
  host: boolean;
  /** None until it has told. */
  zone: ZoneId | null;
  /** Where it is shown, gliding to where it was last said to be. */
  pos: Vector3;
  tpos: Vector3;
  yaw: number;
  /** The heading it is shown with, turning to `yaw`. */
  shownYaw: number;
  /** When its last `pos` came (ms of the page's clock), 0 before the first. */
  t: number;
  /** Walks on the ground, is in the air. */
  mv: boolean;
  air: boolean;
  /** The carried creature, the disguise and the tool in the hand. */
  carry: string | null;
  prop: string | null;
  tool: string | null;
  ride: Ride | null;
  /** It solves a task: games leave it in peace. */
  busy: boolean;
  /** Its base on the island; -1 before it has told. */
  base: number;
  /** Who lives there, and until when nobody can steal them (ms since the epoch). */
  pets: readonly BasePet[];
  lock: number;
}

/** Nothing is known of it yet. */
export const newPeer = (id: string): Peer => ({
  id,
  name: 'Друг',
  hero: 'bunny',
  outfit: {},
  skin: null,
  companion: null,
  legend: false,
  looks: '',
  nameColor: null,
  greeted: false,
  host: false,
  zone: null,
  pos: new Vector3(),
  tpos: new Vector3(),
  yaw: 0,
  shownYaw: 0,
  t: 0,
  mv: false,
  air: false,
  carry: null,
  prop: null,
  tool: null,
  ride: null,
  busy: false,
  base: -1,
  pets: [],
  lock: 0,
});

/** The record of a player, made when it is first heard of. */
export function peerGet(id: string): Peer {
  const peer = WNET.peers.get(id) ?? newPeer(id);
  WNET.peers.set(id, peer);
  return peer;
}
