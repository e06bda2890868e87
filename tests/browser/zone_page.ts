import type { ZoneId } from '../../common/zones';
import { buildGround, loadPlace } from '../../world/places/places';
import { zoneFingerprint } from '../fingerprint';

/** What the test of the zones runs inside a browser. */
export async function fingerprintOf(zone: ZoneId): Promise<string> {
  buildGround(await loadPlace(zone));
  return zoneFingerprint();
}
