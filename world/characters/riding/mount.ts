import { ME } from '../../core/me';
import { MOUNT_DEFS, type MountDef } from '../creatures/mounts';

/** The ride on the own companion. `k` goes from the size of one that follows, 0, to that of a mount, 1. */
export const MOUNT = { on: false, k: 0 };

/** How a companion carries its rider; null for one that only follows. */
export function mountOf(companion: string | null): MountDef | null {
  return companion !== null && Object.hasOwn(MOUNT_DEFS, companion)
    ? MOUNT_DEFS[companion as keyof typeof MOUNT_DEFS]
    : null;
}

export const mountDef = (): MountDef | null => mountOf(ME.companion);
