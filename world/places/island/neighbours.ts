import { isCritter } from '../../../common/goods/critters';
import { listOf, orElse, type Reader, recordOf, whole } from '../../../common/readers';
import { buildPet } from '../../characters/creatures/build_pet';
import type { Creature } from '../../characters/creatures/creature';
import { scene } from '../../core/graphics';
import { heard, type PeerHandlers, speaker } from '../../core/heard';
import { WNET } from '../../core/net';
import { type Peer, peerGet } from '../../core/peer';
import { W } from '../../core/world_record';
import { sendHello } from '../../net/presence';
import { baseSpot, myBase, renderMyBase, sendBase } from './my_base';

const baseIndex: Reader<number> = value => [0, 1, 2, 3].find(i => i === value);
export const critter: Reader<string> = value =>
  typeof value === 'string' && isCritter(value) ? value : undefined;

/** What shows the creatures on the bases of friends, by the friend's id. In the shared world nobody sees them. */
const neighbours = new Map<string, Creature[]>();

export const NEIGHBOURS: PeerHandlers = {
  hello: heard({ id: speaker, base: baseIndex }, ({ id, base }) => {
    // One of the two must move: the one whose id sorts later.
    if (base === myBase.i && id < WNET.id) moveBase();
  }),
  base: heard(
    {
      id: speaker,
      base: baseIndex,
      pets: listOf(recordOf({ type: critter }), 40),
      lock: orElse(whole(0), 0),
    },
    ({ id, ...home }) => {
      const peer = Object.assign(peerGet(id), home);
      if (!WNET.pub) showBase(peer);
    },
  ),
};

/** Whoever has gone takes them along, also who went while this page had no connection. Called every frame. */
export function tickNeighbours(): void {
  for (const id of neighbours.keys()) if (!WNET.peers.get(id)?.pets.length) removeBase(id);
}

function showBase({ id, base: index, pets }: Peer): void {
  removeBase(id);
  const base = W.bases[index];
  if (!base) return;
  const petMeshes = pets.map(({ type }, i) => {
    const pet = buildPet(type, true);
    pet.position.copy(baseSpot(base, i));
    pet.rotation.y = Math.PI;
    scene.add(pet);
    return pet;
  });
  neighbours.set(id, petMeshes);
}

function removeBase(id: string): void {
  for (const pet of neighbours.get(id) ?? []) pet.removeFromParent();
  neighbours.delete(id);
}

/** The first base that nobody in the room has; with all taken, the first of them. */
function freeBase(): number {
  const taken = new Set([...WNET.peers.values()].filter(peer => peer.zone !== null).map(({ base }) => base));
  return [0, 1, 2, 3].find(i => !taken.has(i)) ?? 0;
}

function moveBase(): void {
  const free = freeBase();
  if (free === myBase.i) return;
  myBase.i = free;
  renderMyBase();
  sendHello();
  sendBase();
}
