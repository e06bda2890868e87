import { powerOf } from '../../../common/goods/worn_powers';
import { ME } from '../../core/me';
import { place } from '../../core/place';
import { P } from '../../core/player';
import { MOUNT, mountDef } from './mount';
import { FLIGHT } from './wing_flight';

/** What mounts and wings make of the walking speed. */
export function moveSpeedFactor(): number {
  if (MOUNT.on) return mountDef()?.speed ?? 1;
  return FLIGHT.on ? (powerOf(ME.outfit.back).wingSpeed ?? 1) : 1;
}

export function mountJumpFactor(): number {
  return (MOUNT.on && mountDef()?.jump) || 1;
}

/** Who has practised for the chase jumps up to a third higher in it. */
export function chaseJumpFactor(): number {
  return place.isChase ? 1 + (0.35 * ME.csk.jump) / 1000 : 1;
}

/** In the air Space lifts the hero, and without it he sinks slowly. */
export const isFlying = (): boolean => !P.onGround && ((MOUNT.on && mountDef()?.flies === true) || FLIGHT.on);
