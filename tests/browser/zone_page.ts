import type { ZoneId } from '../../common/zones';
import { zoneFingerprint } from '../../world/ground/fingerprint';
import { buildGround, loadPlace } from '../../world/places/places';

/** What the test of the zones runs inside a browser. */
export async function fingerprintOf(zone: ZoneId): Promise<string> {
  buildGround(await loadPlace(zone));
  return zoneFingerprint();
}
