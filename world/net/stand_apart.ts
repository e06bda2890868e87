import { WNET } from '../core/net';
import { zone } from '../core/params';
import { place } from '../core/place';
import { P, placeAt } from '../core/player';
import { APART, startSpots } from '../core/start_spots';
import { type Point, W } from '../core/world_record';

/** Two who stand nearer to each other look like one. */
const INSIDE = 0.8 * APART;

/** For who has just come and still stands at the start: if somebody is right there, it takes a place beside. */
export function standApart(): void {
  if (place.hold?.() || Math.hypot(P.vel.x, P.vel.z) > 0 || far(P.pos, W.spawn) > 2 * APART) return;
  const others = [...WNET.peers.values()].filter(peer => peer.t > 0 && peer.zone === zone);
  const isTaken = (at: Readonly<Point>) => others.some(({ tpos }) => far(tpos, at) < INSIDE);
  if (!isTaken(P.pos)) return;
  const free = startSpots(W.spawn, P.yaw).filter(at => !isTaken(at));
  // By chance: two who come at once both give way.
  if (free.length > 0) placeAt(free[Math.floor(Math.random() * free.length)]);
}

const far = (a: Readonly<Point>, b: Readonly<Point>) => Math.hypot(a.x - b.x, a.z - b.z);
