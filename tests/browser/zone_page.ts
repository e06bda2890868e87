/** What the test of the zones runs inside a browser. */
export { zoneFingerprint } from '../../world/voxel/zones/fingerprint';
export { generateZone } from '../../world/voxel/zones/zone_generators';
