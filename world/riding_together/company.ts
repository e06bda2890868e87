import { listOf, oneOf, orElse, whole } from '../../common/readers';
import { type Hear, heard, type PeerHandlers, playerId, speaker } from '../core/heard';
import { showFirst, showMsg, showNext } from '../core/hud';
import { isConnected, WNET, wsSend } from '../core/net';
import { zone } from '../core/params';
import { paused } from '../core/pause';
import type { Peer } from '../core/peer';
import type { Target } from '../core/target';

/** Seconds in which friends can join. */
export const GATHER_SECS = 15;
/** With fewer seconds left nobody could join in time. */
const LAST_CALL = 3;
/** Seconds that a joined child waits longer: the start may come late. */
const PATIENCE = 6;
const USUAL_LEVEL = 2;

export interface Invitation {
  host: string;
  name: string;
  /** When it ends, in ms of the page's clock. */
  until: number;
  /** The track's level, in a race. */
  lv: number;
}

/** Everybody who goes starts with the same list. */
export interface Start {
  /** The gatherer first. */
  riders: readonly string[];
  /** The own place in `riders`. */
  slot: number;
  host: string;
  lv: number;
}

/** What a place with rides or races says and does; `Id` names a ride or a kind of race. */
export interface Outing<Id extends string> {
  ids: readonly Id[];
  /** Riders at most, the gatherer too. */
  most: number;
  /** The kind of its targets for E. */
  kind: string;
  /** A ride or race of the own child runs: another one doesn't begin. */
  isBusy(): boolean;
  start(id: Id, start: Start): void;
  /** Takes the price; false when the child cannot pay, which it is told. */
  pay?(): boolean;
  /** The trip that was paid for doesn't take place. */
  giveBack?(): void;
  /** The level of the child's own races. */
  level?(id: Id): number;
  /** The name of somebody whose invitation is taken at once, where the child has come for just that. */
  awaited?(id: Id, lv: number): string | null;
  /** A rider has reached the finish of the race of `host`. */
  finished?(rider: string, host: string): void;
  says: {
    called(id: Id): string;
    invited(id: Id, name: string): string;
    joined(name: string): string;
    newRider(name: string): string;
    countdown(friends: number, seconds: number): string;
    alone: string;
    /** Nothing where the start speaks for itself. */
    together?(riders: number): string;
    started: string;
    /** Seconds. */
    startedFor: number;
    failed: string;
    /** Texts for E. */
    go(friends: number, seconds: number): string;
    waiting: string;
    join(id: Id, invitation: Invitation): string;
  };
}

interface Gathering<Id> {
  id: Id;
  riders: string[];
  until: number;
  /** The last whole second that was counted. */
  last: number;
  /** Who was here to hear the call. */
  called: ReadonlySet<Peer>;
  lv: number;
}

/**
 * Friends who set off together: one calls, the others join, and the caller's start tells everybody the same list. From
 * then on each page goes by itself. Nobody answers for a message that is lost: whoever waits in vain gives up.
 * A place gives `hears` to its `hearsPeers`, calls `tick` every frame and asks `target` at each entrance.
 */
export class Company<Id extends string> {
  gathering: Gathering<Id> | null = null;
  joined: { id: Id; host: string; until: number } | null = null;
  invitations: { [id in Id]?: Invitation } = {};
  readonly hears: PeerHandlers;

  constructor(readonly outing: Outing<Id>) {
    const r = oneOf(outing.ids);
    const lv = orElse(whole(1, 3), USUAL_LEVEL);
    const deeds: Readonly<Record<string, Hear>> = {
      gather: heard({ id: speaker, r, lv }, call => this.#hearCall(call.r, call.id, call.lv)),
      join: heard({ id: speaker, r, host: playerId }, wish => this.#hearJoin(wish.r, wish.id, wish.host)),
      go: heard({ id: speaker, r, lv, riders: listOf(playerId, outing.most) }, go =>
        this.#hearGo(go.r, { riders: go.riders, slot: go.riders.indexOf(WNET.id), host: go.id, lv: go.lv }),
      ),
      fin: heard({ id: speaker, host: playerId }, ({ id, host }) => outing.finished?.(id, host)),
    };
    this.hears = {
      ride(message) {
        const deed = String(message['a']);
        if (Object.hasOwn(deeds, deed)) deeds[deed]!(message);
      },
    };
  }

  /** The child calls everybody. `text` and `lv` where they differ from the usual. */
  gather(
    id: Id,
    { text = this.outing.says.called(id), lv = this.outing.level?.(id) ?? USUAL_LEVEL } = {},
  ): void {
    this.leave();
    if (this.outing.pay?.() === false) return;
    const until = performance.now() + GATHER_SECS * 1000;
    this.gathering = { id, riders: [WNET.id], until, last: GATHER_SECS, lv, called: new Set() };
    this.#call(this.gathering);
    showMsg(text, 5);
  }

  join(id: Id, { host, name, until }: Invitation): void {
    this.leave();
    if (this.outing.pay?.() === false) return;
    this.joined = { id, host, until: until + PATIENCE * 1000 };
    this.#send({ a: 'join', r: id, host });
    showMsg(this.outing.says.joined(name), 4);
  }

  /** Whatever the child gathers or has joined goes on without it. */
  leave(): void {
    if (this.gathering || this.joined) this.outing.giveBack?.();
    // Whoever goes with itself has left the others.
    if (this.joined) this.#send({ a: 'join', r: this.joined.id, host: WNET.id });
    this.gathering = null;
    this.joined = null;
  }

  /** The gatherer sets off, with those who are there. */
  go(): void {
    if (!this.gathering) return;
    const { id, lv } = this.gathering;
    const riders = ready(this.gathering);
    this.gathering = null;
    this.#send({ a: 'go', r: id, riders, ...this.#level(lv) });
    const { alone, together } = this.outing.says;
    const text = riders.length === 1 ? alone : together?.(riders.length);
    this.#start(id, { riders, slot: 0, host: WNET.id, lv }, text, riders.length === 1 ? 3.5 : 3);
  }

  /** Tells the others of the race of `host` that the own child is at the finish. */
  finish(id: Id, host: string): void {
    this.#send({ a: 'fin', r: id, host });
  }

  tick(): void {
    const now = performance.now();
    const { gathering, joined, outing } = this;
    if (gathering) {
      const seconds = secondsTo(gathering.until);
      if (seconds !== gathering.last) this.#count(gathering, seconds);
      if (now >= gathering.until) this.go();
    }
    if (joined && now > joined.until && !this.#isAway()) {
      this.leave();
      showFirst(outing.says.failed, 3);
    }
  }

  /** What E does at the entrance of a ride or race; null when nobody gathers for it. */
  target(id: Id): Target | null {
    const { gathering, joined } = this;
    const { kind, says } = this.outing;
    if (gathering?.id === id) {
      const text = says.go(ready(gathering).length - 1, secondsTo(gathering.until));
      return { kind, text, act: () => this.go() };
    }
    if (joined?.id === id) return { kind, text: says.waiting, act: () => undefined };
    const invitation = this.invitations[id];
    if (!invitation || performance.now() > invitation.until) return null;
    return { kind, text: says.join(id, invitation), act: () => this.join(id, invitation) };
  }

  #count(gathering: Gathering<Id>, seconds: number): void {
    gathering.last = seconds;
    if (seconds === 10 || seconds === 5)
      showMsg(this.outing.says.countdown(ready(gathering).length - 1, seconds), 2.5);
    const hasNewcomer = peersHere().some(peer => !gathering.called.has(peer));
    if (hasNewcomer && seconds >= LAST_CALL) this.#call(gathering);
  }

  #call(gathering: Gathering<Id>): void {
    const { id, lv } = gathering;
    gathering.called = new Set(peersHere());
    this.#send({ a: 'gather', r: id, n: 1, ...this.#level(lv) });
  }

  #hearCall(id: Id, host: string, lv: number): void {
    const { outing, gathering, joined } = this;
    const until = performance.now() + GATHER_SECS * 1000;
    const isFree = !outing.isBusy() && !gathering && !joined;
    const awaited = isFree && outing.awaited?.(id, lv);
    if (awaited) return this.join(id, { host, name: awaited, until, lv });
    const name = nameOf(host);
    const last = this.invitations[id];
    this.invitations[id] = { host, name, until, lv };
    const isIn = joined?.id === id && joined.host === host;
    // The call was for somebody who has just come.
    if (isIn || (last?.host === host && performance.now() < last.until)) return;
    if (!outing.isBusy()) showMsg(outing.says.invited(id, name), 5);
  }

  #hearJoin(id: Id, who: string, host: string): void {
    const { gathering, outing } = this;
    if (host !== WNET.id) return this.#miss(who);
    if (gathering?.id !== id) return;
    if (gathering.riders.includes(who) || gathering.riders.length >= outing.most) return;
    gathering.riders.push(who);
    showMsg(outing.says.newRider(nameOf(who)), 2.5);
  }

  /** It goes with others, or not at all. */
  #miss(who: string): void {
    if (this.gathering) this.gathering.riders = this.gathering.riders.filter(rider => rider !== who);
  }

  #hearGo(id: Id, start: Start): void {
    if (this.invitations[id]?.host === start.host) delete this.invitations[id];
    // Only the one whom the child has joined may set it off.
    if (start.slot < 0 || this.joined?.id !== id || this.joined.host !== start.host) return;
    this.joined = null;
    const { started, startedFor } = this.outing.says;
    this.#start(id, start, started, startedFor);
  }

  #start(id: Id, start: Start, text: string | undefined, seconds: number): void {
    if (this.#isAway()) {
      // It gets its token back, and is told, when it has the time to read.
      this.joined = { id, host: start.host, until: 0 };
      return;
    }
    this.outing.start(id, start);
    // What the start itself has said, such as how to steer, must be read too; who has stayed alone needs it first.
    if (text) (start.riders.length > 1 ? showFirst : showNext)(text, seconds);
  }

  /** The child has taken another ride meanwhile, or has a task or a game open: nothing begins behind it. */
  #isAway = () => this.outing.isBusy() || paused;

  #level = (lv: number) => (this.outing.level ? { lv } : {});

  #send(message: Readonly<Record<string, unknown>>): void {
    wsSend({ t: 'ride', id: WNET.id, ...message });
  }
}

const secondsTo = (time: number) => Math.max(0, Math.ceil((time - performance.now()) / 1000));

const nameOf = (id: string) => WNET.peers.get(id)?.name || 'Друг';

/** Whoever is gone or has set off alone would leave its place empty. A lost line may come back in time. */
const ready = ({ riders }: { riders: readonly string[] }) =>
  riders.filter(id => id === WNET.id || WNET.peers.get(id)?.ride === null);

/** Those whom a call would reach. */
export function peersHere(): Peer[] {
  return isConnected() ? [...WNET.peers.values()].filter(peer => peer.zone === zone) : [];
}
