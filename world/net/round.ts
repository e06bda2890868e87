import type { HeroId } from '../../common/heroes';
import { round2 } from '../../common/numbers';
import { anyRecord, type Reader } from '../../common/readers';
import { heard, type PeerHandlers } from '../core/heard';
import { showMsg } from '../core/hud';
import { ME } from '../core/me';
import { WNET, wsSend } from '../core/net';
import { zone } from '../core/params';
import type { Peer } from '../core/peer';
import { P } from '../core/player';
import type { Point } from '../core/world_record';

export interface Player {
  /** The name in the room, "me" for a child who plays alone. */
  id: string;
  name: string;
  hero: HeroId;
  /** Where its feet are. The rules of some games ask for it. */
  pos?: Readonly<Point>;
}

/** Everybody who is in the game now, the own child first. */
export type Players = readonly Player[];
type Chance = () => number;

interface Shared {
  /** A round waits for its beginning in the phase "lobby". */
  phase: string;
  /** What is told of each player, by its id. */
  score?: Record<string, { name: string }>;
}

/**
 * A game that several children play. Its rules know neither scene nor connection and run the same alone, as host and in
 * tests. The state holds plain data only: it travels whole. They may change the one they are given and return it.
 */
export interface Rules<State extends Shared, Action> {
  fresh(): State;
  /** A child does something. It may come late, or make no sense now. */
  apply(state: State, action: Action, player: Player, players: Players, chance: Chance): State;
  tick(state: State, dt: number, players: Players, chance: Chance): State;
  /** The door for what others send. */
  readState: Reader<State>;
  readAction: Reader<Action>;
  /** Such a round is not given up: neither an own one for the host's, nor one that the host has lost. */
  isRunning(state: State): boolean;
}

/** Names of its messages, and how often the host tells the state, in milliseconds. */
interface Wire {
  state: 'mg' | 'camp';
  action: 'mact' | 'cact';
  every: number;
}

export const GAME_WIRE: Wire = { state: 'mg', action: 'mact', every: 200 };
export const CAMP_WIRE: Wire = { state: 'camp', action: 'cact', every: 250 };

/** Seconds to wait for a host who may be in another place; a matched team comes together more slowly. */
const PATIENCE = { friends: 3, team: 30 };
/** Seconds without news from a host who was there: first the game only stands still, then the child is told. */
const STILL = 1;
const SILENCE = 6;

/**
 * One round that all in the room share. The host's page alone applies and ticks the rules and tells everybody the
 * state, so whoever comes late has it at once. Without a connection, or when the host is elsewhere, each plays alone.
 * A place that has one calls `tick` every frame, draws `state`, and gives `hears` to its `hearsPeers`.
 */
export class Round<State extends Shared, Action> {
  state: State;
  readonly hears: PeerHandlers;
  /** Plays an own round beside that of the room. */
  solo = false;
  #hasHeard = false;
  #waited = 0;
  #toldAt = Number.NEGATIVE_INFINITY;

  constructor(
    readonly rules: Rules<State, Action>,
    readonly wire: Wire = GAME_WIRE,
    readonly chance: Chance = Math.random,
  ) {
    this.state = rules.fresh();
    // The room may span several places.
    const g = (value: unknown) => value === undefined || value === zone || undefined;
    this.hears = {
      [wire.state]: heard({ g, s: rules.readState }, message => this.#follow(message.s as State)),
      [wire.action]: heard({ g, a: anyRecord }, ({ a }) => this.#obey(a)),
    };
  }

  /** This page decides what happens, also while it tries to connect again: the host has not gone quiet then. */
  get isAuthority(): boolean {
    return !WNET.ws || WNET.rc > 0 || WNET.host || this.solo;
  }

  /** The host has gone quiet, and its game with it. */
  get standsStill(): boolean {
    return !this.isAuthority && this.#waited > STILL;
  }

  get me(): Player {
    const { name, hero } = ME;
    return { id: WNET.id || 'me', name, hero, pos: P.pos };
  }

  /** Whoever plays alone has nobody to wait for, though others may be about. */
  get players(): Players {
    const isShared = WNET.ws && WNET.rc === 0 && !this.solo;
    return isShared ? [this.me, ...[...WNET.peers.values()].filter(isHere).map(this.asPlayer)] : [this.me];
  }

  /** The rules find others where this page shows them. */
  protected asPlayer(peer: Peer): Player {
    return peer;
  }

  /** The own child does something. */
  send(action: Action): void {
    const { me, players } = this;
    if (this.isAuthority) this.state = this.rules.apply(this.state, action, me, players, this.chance);
    else wsSend({ t: this.wire.action, g: zone, a: { ...action, pid: me.id } });
  }

  /** The same for trying the game by program: what comes in is nobody's yet. */
  sendRead(action: unknown): void {
    const read = this.rules.readAction(action);
    if (read) this.send(read);
  }

  /** A bot does something. Only the page that decides moves bots. */
  sendFor(id: string, action: Action): void {
    const { me, players } = this;
    this.state = this.rules.apply(this.state, action, { ...me, id }, players, this.chance);
  }

  tick(dt: number): void {
    if (!this.isAuthority) return this.#await(dt);
    this.#waited = 0;
    this.state = this.rules.tick(this.state, dt, this.players, this.chance);
    const now = performance.now();
    if (!WNET.ws || !WNET.host || now - this.#toldAt <= this.wire.every) return;
    this.#toldAt = now;
    this.#tell();
  }

  #follow(state: State): void {
    // Nobody decides for the whole of a shared world.
    if (WNET.pub) return;
    if (WNET.host) {
      if (this.#hasLost(state, this.state)) this.state = state;
      return;
    }
    this.#hasHeard = true;
    this.#waited = 0;
    if (!this.solo && this.#hasLost(this.state, state)) return this.#tell();
    if (this.solo && this.rules.isRunning(this.state)) return;
    this.solo = false;
    this.state = state;
    // Others know only the beginning of a long name, and the host is one of them.
    const own = state.score?.[this.me.id];
    if (own) own.name = this.me.name;
  }

  /** A host whose page was loaded anew stands in a lobby again, while the others still hold the game it was deciding. */
  #hasLost(held: State, hosts: State): boolean {
    return hosts.phase === 'lobby' && this.rules.isRunning(held);
  }

  #tell(): void {
    wsSend({ t: this.wire.state, g: zone, s: this.state }, twoDecimals);
  }

  #obey(action: Readonly<Record<string, unknown>>): void {
    const read = this.rules.readAction(action);
    const player = WNET.peers.get(String(action['pid']));
    if (!WNET.host || !read || !player || !isHere(player)) return;
    this.state = this.rules.apply(this.state, read, this.asPlayer(player), this.players, this.chance);
  }

  #await(dt: number): void {
    const before = this.#waited;
    this.#waited += dt;
    if (this.#hasHeard) {
      // Nobody takes the round over: several who did would each play a different one when the host is back.
      if (before <= SILENCE && this.#waited > SILENCE)
        showMsg('Хозяин комнаты не отвечает, и игра ждёт его. Можно выйти и начать свою.', 8);
      return;
    }
    if (this.#waited <= (WNET.match ? PATIENCE.team : PATIENCE.friends)) return;
    this.solo = true;
    showMsg('Хозяин комнаты сейчас в другом месте — играешь сам. Друзья могут присоединиться позже.', 5);
  }
}

/** What the others see. Exact numbers are for the host alone: rounded ones would hold a slow walker back. */
const twoDecimals = (_name: string, value: unknown) => (typeof value === 'number' ? round2(value) : value);

/** Nobody plays before its name and hero are known: a game writes them down once. */
export const isHere = (peer: Peer) => peer.zone === zone && peer.greeted;
