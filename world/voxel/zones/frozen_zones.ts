import type { ZoneId } from '../../../common/zones';

/**
 * The fingerprint of every finished zone. Saved edits, crystals and containers refer to these very blocks: when
 * one of these texts no longer fits, players lose what they built.
 */
export const FROZEN_ZONES: Partial<Record<ZoneId, string>> = {
  island: '85cfd3f8-ea45a3e3-64166c82',
  winter: '9d3e5486-019215f1-867fbb6c',
  space: '75fa79b1-f5593aa3-1abb5bc8',
  gym: '937b5462-35b77563-5528da90',
};
