import { PETS } from '../../common/goods/critters';
import { HERO_IDS } from '../../common/heroes';
import { readLook, readOutfit } from '../../common/look';
import { round2 } from '../../common/numbers';
import {
  decimal,
  oneOf,
  optional,
  orElse,
  orNull,
  type ReadFields,
  text,
  tupleOf,
  whole,
} from '../../common/readers';
import { ZONE_IDS } from '../../common/zones';
import { sendHostEdits } from '../building/host_edits';
import { MOUNT } from '../characters/riding/mount';
import { heard, type PeerHandlers, playerId, speaker } from '../core/heard';
import { showMsg } from '../core/hud';
import { hasPerk, ME } from '../core/me';
import { WNET, wsSend } from '../core/net';
import { zone } from '../core/params';
import { type Peer, peerGet } from '../core/peer';
import { place } from '../core/place';
import { P } from '../core/player';
import { pendingQuestion } from '../core/questions';
import { GEAR, toolModelId } from '../tools/gear';
import { dropFigure } from './figures';
import { standApart } from './stand_apart';

/** Milliseconds between two positions. */
const POS_EVERY = 90;
/** Milliseconds in which the others answer who they are. */
const ANSWERED = 2000;
/** In a full shared world nobody is told of everybody who comes and goes. */
const CROWD = 8;

let askedAt = Number.NEGATIVE_INFINITY;

/** Who plays here. `ask`: this page knows nobody yet, and the others shall answer; else nobody need. */
export function sendHello(ask = false): void {
  const { name, hero, outfit, skin, companion } = ME;
  if (ask) askedAt = performance.now();
  wsSend({
    t: 'hello',
    id: WNET.id,
    name,
    hero,
    outfit,
    look: outfit.look ?? null,
    skin,
    companion,
    zone,
    base: place.seen?.().base ?? 0,
    legend: Number(hasPerk('legend')),
    ask: Number(ask),
    host: Number(WNET.host),
  });
}

const RIDING: [string, number, number] = ['mnt', 0, 0];

/** Where the own hero is. Called every frame; `force` when something has changed that others must see at once. */
export function sendPos(force = false): void {
  const now = performance.now();
  if (!WNET.ws || (!force && now - WNET.lastSend < POS_EVERY)) return;
  WNET.lastSend = now;
  const { carry = null, prop = null, ride = null } = place.seen?.() ?? {};
  wsSend({
    t: 'pos',
    id: WNET.id,
    zone,
    x: round2(P.pos.x),
    y: round2(P.pos.y),
    z: round2(P.pos.z),
    yaw: round2(P.yaw),
    mv: Number(P.isWalking),
    air: Number(!P.onGround),
    carry,
    prop,
    tool: GEAR.on ? toolModelId() : null,
    ride: ride ?? (MOUNT.on ? RIDING : null),
    busy: Number(pendingQuestion !== null),
  });
}

const id = orElse(orNull(text(48)), null);
const readZone = orElse(orNull(oneOf(ZONE_IDS)), null);

const HELLO = {
  id: speaker,
  name: orElse(text(16), ''),
  hero: orElse(oneOf(HERO_IDS), 'bunny'),
  outfit: orElse(readOutfit, {}),
  look: optional(readLook),
  skin: id,
  companion: id,
  zone: readZone,
  base: orElse(whole(-1, 3), -1),
  legend: Boolean,
  host: Boolean,
  ask: orElse(orNull(oneOf([0, 1])), null),
};

const coordinate = decimal(-10_000, 10_000);
const POS = {
  id: speaker,
  zone: readZone,
  x: coordinate,
  y: coordinate,
  z: coordinate,
  yaw: orElse(decimal(-1000, 1000), 0),
  mv: Boolean,
  air: Boolean,
  busy: Boolean,
  carry: orElse(orNull(oneOf(PETS.map(({ id: kind }) => kind))), null),
  prop: id,
  tool: id,
  ride: orElse(orNull(tupleOf(text(24), orElse(whole(0, 99), 0), orElse(decimal(0, 100_000), 0))), null),
};

export const PRESENCE: PeerHandlers = {
  hello: heard(HELLO, meet),
  pos: heard(POS, follow),
  left: heard({ id: playerId }, ({ id: gone }) => forget(gone)),
};

function forget(id: string): void {
  const peer = WNET.peers.get(id);
  if (!peer) return;
  dropFigure(peer);
  WNET.peers.delete(id);
  tellUnlessCrowd(`${peer.name} вышел из игры.`);
}

/** Those who may have gone while this page had no connection. */
const doubted = new Set<string>();

/** The page is back in its room and has asked who is there: who neither answers nor moves has gone. */
export function doubtPeers(): void {
  const back = performance.now();
  for (const id of WNET.peers.keys()) doubted.add(id);
  setTimeout(() => {
    for (const id of doubted) if ((WNET.peers.get(id)?.t ?? 0) < back) forget(id);
    doubted.clear();
  }, ANSWERED);
}

function meet(hello: ReadFields<typeof HELLO>): void {
  const peer = peerGet(hello.id);
  const { hero, skin, companion, legend, host, base } = hello;
  const name = hello.name.trim() || 'Друг';
  const outfit = hello.look ? { ...hello.outfit, look: hello.look } : hello.outfit;
  const looks = JSON.stringify([hero, outfit, name, skin, companion, legend]);
  Object.assign(peer, { name, hero, outfit, skin, companion, legend, host, looks, base, zone: hello.zone });
  const isNew = !peer.greeted;
  peer.greeted = true;
  // In the shared world the server tells newcomers of everybody. Who doesn't say whether it asks is new when unknown.
  if (!WNET.pub && (hello.ask ?? isNew)) {
    sendHello();
    place.introduce?.();
  }
  // Also who was here before a host that comes back: the two have built on without each other.
  const isBack = doubted.delete(peer.id);
  if (WNET.host && (hello.ask || isNew || isBack)) sendHostEdits(peer.id);
  // Of those who were in a shared world before, its own greeting tells.
  const isThere = WNET.pub && performance.now() - askedAt < ANSWERED;
  if (isNew && !isThere) tellUnlessCrowd(`${name} в игре!`);
}

function follow({ id: who, x, y, z, ...pose }: ReadFields<typeof POS>): void {
  const peer: Peer = peerGet(who);
  peer.tpos.set(x, y, z);
  const isFirst = peer.t === 0;
  if (isFirst) peer.pos.copy(peer.tpos);
  Object.assign(peer, pose, { t: performance.now() });
  if (isFirst && peer.t - askedAt < ANSWERED) standApart();
  // A position may overtake the answer, but who stays unknown has missed the question.
  if (!peer.greeted && !WNET.pub && peer.t - askedAt > ANSWERED) sendHello(true);
}

function tellUnlessCrowd(text: string): void {
  if (!WNET.pub || WNET.peers.size < CROWD) showMsg(text, 2.5);
}
