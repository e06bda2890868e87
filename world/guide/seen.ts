import { isRecord } from '../../common/records';
import type { ZoneId } from '../../common/zones';
import { ME } from '../core/me';

/** Children of one device are told apart by their names. */
const key = () => `lorvi-guide:${ME.name}`;

/** The zones whose card has opened by itself. A page without a store greets the child each time. */
function guideSeenLoad(): Record<string, unknown> {
  try {
    const seen: unknown = JSON.parse(localStorage.getItem(key()) ?? '{}');
    return isRecord(seen) ? seen : {};
  } catch {
    return {};
  }
}

export const guideSeen = (zone: ZoneId): boolean => Object.hasOwn(guideSeenLoad(), zone);

export function guideMarkSeen(zone: ZoneId): void {
  try {
    localStorage.setItem(key(), JSON.stringify({ ...guideSeenLoad(), [zone]: 1 }));
  } catch {}
}
