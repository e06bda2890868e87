import type { ZoneId } from '../../../common/zones';
import { zone } from '../../core/params';
import type { Point } from '../../core/world_record';
import type { Avatar } from '../avatar_parts';
import type { Creature } from '../creatures/creature';
import type { MountDef } from '../creatures/mounts';
import { mountOf } from './mount';

/** How high over the ground a flying mount keeps its feet. */
export const FLOAT = 0.3;
/** The princess has short legs: lower down they would be inside the mount. */
const SHORT_LEGS = 0.16;

/** Puts a hero on the back of the mount that stands at `at`; a share below 1 leaves him on the way up or down. */
export function seatHero(
  { g, parts }: Avatar,
  { scale, userData }: Creature,
  { seat, flies }: MountDef,
  at: Point,
  yaw: number,
  share = 1,
): void {
  const { h = 0, back = 0 } = userData.def ?? {};
  const height = h * back * scale.y + seat.y + (flies ? FLOAT : 0) + (parts.rubi ? SHORT_LEGS : 0);
  g.position.set(
    at.x + Math.sin(yaw) * seat.z * share,
    at.y + height * share,
    at.z + Math.cos(yaw) * seat.z * share,
  );
}

/** What is known of another player who may ride. */
interface Rider {
  companion: string | null;
  /** The model of the companion, and of the hero. */
  comp: Creature | null;
  h: Avatar;
  pos: Point;
  yaw: number;
  zone: ZoneId | null;
}

/** Seats another player on the companion; false when it cannot carry anybody, or not yet. */
export function placeRemoteRider({ companion, comp, h, pos, yaw, zone: theirs }: Rider): boolean {
  const def = mountOf(companion);
  if (!def || !comp?.userData.model) return false;
  comp.visible = theirs === zone;
  comp.scale.setScalar(def.scale);
  comp.position.set(pos.x, pos.y + (def.flies ? FLOAT : 0), pos.z);
  comp.rotation.y = yaw;
  seatHero(h, comp, def, pos, yaw);
  h.reach = comp.userData.grips ?? null;
  return true;
}
