/*
 * Moves the other players and shows each one either as a full hero with name and companion or as a
 * cheap simple figure, chosen by distance from the camera. Once a frame `peersTick` eases the
 * known positions towards those last received, updates each figure and then builds at most one
 * missing or outdated hero. What belongs to a player in the scene hangs on its entry in `figures`,
 * so whoever removes a peer must also call `dropFigure`, or its hero, name, pet and carried
 * creature stay behind. The two sets of simple figures are shared by all players and must be
 * cleared before the loop and drawn after it.
 */
import type { Sprite } from 'three';
import { zoneFacts } from '../../common/zones';
import { animateCharacter } from '../characters/animator';
import { disposeHero } from '../characters/avatar';
import type { Avatar } from '../characters/avatar_parts';
import { buildPet } from '../characters/creatures/build_pet';
import type { Creature } from '../characters/creatures/creature';
import { buildHero } from '../characters/hero_model';
import { wearAsOneSkin } from '../characters/one_skin';
import { FOLLOWER_SIZE } from '../characters/riding/companion';
import { placeRemoteRider } from '../characters/riding/seat';
import { camera, GFX, scene } from '../core/graphics';
import { turnTowards } from '../core/heading';
import { WNET } from '../core/net';
import { zone } from '../core/params';
import type { Peer } from '../core/peer';
import { place } from '../core/place';
import { makeLabelSprite, removeLabelled } from '../drawing/labels';
import { rainbowTrail } from '../drawing/sparkles';
import { peerToolPose } from '../tools/in_hand';
import { type FarLook, farFigures, farLook, figureShadows } from './far_figures';

/** Distances from the camera: farther than `far` a hero becomes a simple figure, nearer than `near` a hero again. */
const lod = { near: 22, far: 26 };
/**
 * Above the hero's own position; the crown of the own hero uses the same height.
 */
export const NAME_HEIGHT = 2.6;
const CARRY_HEIGHT = 2.2;

/** What shows another player. */
interface Figure {
  /** The looks that it was built for. */
  looks: string;
  /** The hero; none until its turn to be built has come. */
  h: Avatar | null;
  name: Sprite | null;
  companion: Creature | null;
  carried: { type: string; mesh: Creature } | null;
  lite: FarLook;
  /**
   * Kept from the last frame, because the distance at which it changes depends on it.
   */
  far: boolean;
  /** Rides its companion. */
  mnt: boolean;
  /** Grows with the steps. */
  walk: number;
  stT?: number;
  stI?: number;
}

/** Heroes that no child plays, shown like the others; `showBots` fills it. */
export const BOTS = new Map<string, Peer>();

/**
 * Keyed by the peer object, not by its id: a new object under an old id gets a figure of its own.
 */
const figures = new Map<Peer, Figure>();
const simple = farFigures();
const shadows = figureShadows();

/** The hero that shows another player; none while it is far away, elsewhere, or still to be built. */
export function heroOf(peer: Peer): Avatar | null {
  const figure = figures.get(peer);
  // A hidden hero counts as none, so callers need another position to fall back on, such as
  // `peer.pos`.
  return figure?.h?.g.visible ? figure.h : null;
}

/**
 * Keep `near` below `far`: the gap between them stops a hero at the border from changing its shape
 * back and forth.
 */
export function lodSet(near: number, far: number): void {
  Object.assign(lod, { near, far });
}

export function dropFigure(peer: Peer): void {
  const figure = figures.get(peer);
  if (!figure) return;
  undress(figure);
  // Not a part of `undress`, since what is carried outlasts a rebuild of the hero.
  if (figure.carried) removeLabelled(figure.carried.mesh);
  figures.delete(peer);
}

/**
 * Also runs before each rebuild. Setting the fields to null marks the hero as unbuilt, and the
 * figure itself stays in the map.
 */
function undress(figure: Figure): void {
  if (figure.h) disposeHero(figure.h);
  if (figure.name) removeLabelled(figure.name);
  figure.companion?.removeFromParent();
  Object.assign(figure, { h: null, name: null, companion: null });
}

/** Moves and shows all other players. Called once a frame. */
export function peersTick(dt: number): void {
  simple.clear();
  shadows.clear();
  let next: Peer | null = null;
  for (const peers of [WNET.peers, BOTS]) {
    for (const peer of peers.values()) {
      // Until its first position has come a peer has no place to be shown at.
      if (peer.t === 0) continue;
      glide(peer, dt);
      const figure = figures.get(peer) ?? makeFigure(peer);
      if (showPeer(peer, figure, dt)) continue;
      // The nearest to the camera is built first; the others wait for later frames.
      if (!next || distance(peer) < distance(next)) next = peer;
    }
  }
  simple.draw();
  shadows.draw();
  // A hero takes longer than a frame has: never two in one.
  if (next) buildFigure(next, figures.get(next)!);
}

/**
 * Cheap on purpose: the hero itself waits for its turn in `peersTick`.
 */
function makeFigure(peer: Peer): Figure {
  const figure: Figure = {
    looks: '',
    h: null,
    name: null,
    companion: null,
    carried: null,
    lite: farLook(peer),
    far: false,
    mnt: false,
    walk: 0,
  };
  figures.set(peer, figure);
  return figure;
}

const distance = (peer: Peer) => camera.position.distanceTo(peer.pos);

function glide(peer: Peer, dt: number): void {
  // At 60 frames a second this closes a sixth of the gap in each frame. From 0.1 s upwards the
  // share stays 1, so a long frame lands on the target and never beyond it.
  const share = Math.min(1, 10 * dt);
  peer.pos.lerp(peer.tpos, share);
  peer.shownYaw = turnTowards(peer.shownYaw, peer.yaw, share);
}

function buildFigure(peer: Peer, figure: Figure): void {
  undress(figure);
  const { name, nameColor, legend, hero, outfit, skin, companion, looks } = peer;
  // `showPeer` compares this with the looks of the peer; without it the same hero would be built
  // again and again.
  figure.looks = looks;
  figure.lite = farLook(peer);
  figure.h = buildHero(hero, outfit, skin);
  wearAsOneSkin(figure.h);
  // The shadow comes from the simple figure that `moveHero` adds to `shadows`.
  figure.h.g.traverse(piece => {
    piece.castShadow = false;
  });
  figure.name = makeLabelSprite(
    legend ? `👑 ${name}` : name,
    legend ? '#FFC93C' : (nameColor ?? '#FFE9A8'),
    true,
  );
  scene.add(figure.h.g, figure.name);
  if (!companion || zoneFacts(zone).petsStayHome) return;
  figure.companion = buildPet(companion, true);
  figure.companion.scale.setScalar(FOLLOWER_SIZE);
  figure.companion.position.copy(peer.pos);
  scene.add(figure.companion);
}

/** False when the player is here and its hero must be built first. */
function showPeer(peer: Peer, figure: Figure, dt: number): boolean {
  const { h } = figure;
  const concealed = place.conceals?.(peer) ?? null;
  const isHere = peer.zone === zone && concealed !== 'all';
  // After a change of looks the old hero stays in use until the new one is built.
  const isBuilt = h !== null && figure.looks === peer.looks;
  figure.far = isHere && isFar(peer, figure);
  const isNear = isHere && !figure.far;
  if (h) h.g.visible = isNear;
  if (figure.name) figure.name.visible = isNear && concealed !== 'name';
  // Called for players elsewhere too, so that what they carry is hidden.
  carry(peer, figure, isHere);
  // A near player whose hero is still to be built appears as a simple figure meanwhile.
  if (isHere && (figure.far || !h)) showFar(peer, figure);
  if (h && isNear) moveHero(peer, figure, h, dt);
  follow(peer, figure, isHere, dt);
  if (isHere && peer.outfit.aura === 'rainbowtrail' && peer.mv) rainbowTrail(figure, peer.pos, dt);
  // Nothing is known of its looks before its first `hello`.
  return isBuilt || !isNear || !peer.greeted;
}

/** Heroes without bones are simple enough. */
function isFar(peer: Peer, figure: Figure): boolean {
  // These keep their full hero at every distance.
  if (GFX === 0 || peer.hero === 'rubi' || peer.ride || (place.isGame && place.showPeer)) return false;
  // With 22 and 26, a hero at 24 stays a hero and a simple figure at 24 stays simple; only beyond
  // 26 or down to 22 does it change.
  return distance(peer) > (figure.far ? lod.near : lod.far);
}

/**
 * One object reused for all far players; `show` reads it at once and doesn't keep it.
 */
const bobbing = { x: 0, y: 0, z: 0 };

function showFar({ pos, shownYaw, mv }: Peer, { lite }: Figure): void {
  bobbing.x = pos.x;
  // A walker hops by at most 0.08, about once in 377 ms.
  bobbing.y = pos.y + (mv ? Math.abs(Math.sin(performance.now() / 120)) * 0.08 : 0);
  bobbing.z = pos.z;
  simple.show(lite, bobbing, shownYaw);
}

function moveHero(peer: Peer, figure: Figure, h: Avatar, dt: number): void {
  const { pos, shownYaw, ride, companion } = peer;
  h.g.position.copy(pos);
  h.g.rotation.y = shownYaw;
  h.reach = null;
  const rider = { companion, comp: figure.companion, h, pos, yaw: shownYaw, zone: peer.zone };
  // Set before `follow` runs, which leaves a ridden companion where it was put.
  figure.mnt = ride?.[0] === 'mnt' && placeRemoteRider(rider);
  place.showPeer?.(peer, dt);
  // The place may have hidden the hero just now; then it needs no animation and must cast no
  // shadow.
  if (!h.g.visible) {
    if (figure.name) figure.name.visible = false;
    return;
  }
  if (peer.mv) figure.walk += 10 * dt;
  h.anim = ride && clipOn(ride[0]);
  animateCharacter(h, peer.mv, peer.air, figure.walk, dt);
  peerToolPose(peer, h);
  shadows.show(figure.lite, h.g.position, shownYaw);
  // Taken from the hero and not from `pos`, since the steps above may have moved it.
  figure.name?.position.copy(h.g.position).setY(h.g.position.y + NAME_HEIGHT);
}

/**
 * Whatever matches no prefix, a mount included, is ridden sitting.
 */
function clipOn(ride: string): string {
  if (/^(scoot|wake)/.test(ride)) return 'idle';
  return ride.startsWith('kart') ? 'drive' : 'sit';
}

/** The companion runs or flies behind its hero's shoulder. */
function follow({ pos, shownYaw, ride }: Peer, figure: Figure, isHere: boolean, dt: number): void {
  const pet = figure.companion;
  if (!pet || (isHere && figure.mnt)) return;
  pet.visible = isHere && zone !== 'race' && !/^(scoot|kart|wake)/.test(ride?.[0] ?? '');
  // Brings a pet that was larger, as under a rider, back to its size as a follower.
  if (pet.scale.x > FOLLOWER_SIZE) pet.scale.setScalar(FOLLOWER_SIZE);
  const share = Math.min(1, 4 * dt);
  const { position } = pet;
  // The 1.3 lies behind the hero and turns with it, while the 0.6 always points along x. At yaw 0
  // the goal is 0.6 in x and -1.3 in z from the hero.
  position.x += (pos.x - 1.3 * Math.sin(shownYaw) + 0.6 - position.x) * share;
  position.z += (pos.z - 1.3 * Math.cos(shownYaw) - position.z) * share;
  // A flying pet keeps its height exactly; the others ease towards the ground of their hero.
  position.y = pet.userData.fly ? pos.y + 1.6 : position.y + (pos.y - position.y) * share;
  pet.rotation.y = shownYaw;
}

/** The creature over its head. */
function carry({ carry: type, pos, shownYaw }: Peer, figure: Figure, isHere: boolean): void {
  // Builds only when the kind changes, not in every frame.
  if ((figure.carried?.type ?? null) !== type) {
    if (figure.carried) removeLabelled(figure.carried.mesh);
    figure.carried = null;
    if (type !== null) {
      figure.carried = { type, mesh: buildPet(type) };
      scene.add(figure.carried.mesh);
    }
  }
  if (!figure.carried) return;
  const { mesh } = figure.carried;
  mesh.visible = isHere;
  mesh.position.copy(pos).setY(pos.y + CARRY_HEIGHT);
  mesh.rotation.y = shownYaw;
}
