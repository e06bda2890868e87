/*
 * Puts furniture in the scene in place of players who are disguised, the own child and peers
 * alike. Every frame `showDisguises` compares what each wearer should look like with what `worn`
 * holds, and builds or removes meshes only where they differ. A mesh stays in the scene as long as
 * its entry is in `worn`.
 */
import type { Object3D } from 'three';
import { leaveHeroOut } from '../../characters/own_hero';
import { scene } from '../../core/graphics';
import { WNET } from '../../core/net';
import { zone } from '../../core/params';
import type { Peer } from '../../core/peer';
import { P } from '../../core/player';
import type { Point } from '../../core/world_record';
import { BOTS } from '../../net/figures';
import { knownProp, type PropKind } from './disguises';
import { buildPropMesh } from './prop_model';

interface Disguise {
  kind: PropKind;
  mesh: Object3D;
}

/** By whoever wears it: the own child is `P`. */
const worn = new Map<Peer | typeof P, Disguise>();

/** Shows everybody who pretends to be furniture. Called every frame. */
export function showDisguises(own: PropKind | null): void {
  show(P, own, P.pos, P.yaw);
  leaveHeroOut(own !== null);
  const peers = new Set([...WNET.peers.values(), ...BOTS.values()]);
  // Whoever left is in no list any more, so its furniture must be taken away here.
  for (const wearer of worn.keys()) if (wearer !== P && !peers.has(wearer as Peer)) takeOff(wearer);
  for (const peer of peers)
    show(peer, peer.zone === zone ? knownProp(peer.prop) : null, peer.pos, peer.shownYaw);
}

function show(wearer: Peer | typeof P, kind: PropKind | null, { x, y, z }: Point, yaw: number): void {
  // A missing entry gives undefined, so null is turned into undefined too: without a disguise
  // before and now, nothing happens.
  if (worn.get(wearer)?.kind !== (kind ?? undefined)) takeOff(wearer);
  if (!kind) return;
  let disguise = worn.get(wearer);
  if (!disguise) {
    disguise = { kind, mesh: buildPropMesh(kind) };
    worn.set(wearer, disguise);
    scene.add(disguise.mesh);
  }
  disguise.mesh.position.set(x, y, z);
  disguise.mesh.rotation.y = yaw;
}

function takeOff(wearer: Peer | typeof P): void {
  worn.get(wearer)?.mesh.removeFromParent();
  worn.delete(wearer);
}
