import type { ZoneId } from '../common/zones';

/**
 * The fingerprint of every finished zone. Saved edits, crystals and containers refer to these very blocks: when
 * one of these texts no longer fits, players lose what they built.
 */
export const FROZEN_ZONES: Partial<Record<ZoneId, string>> = {
  island: '9a140450-ea45a3e3-e200f7e4',
  winter: 'e1b48758-019215f1-ab8dcae2',
  space: '75fa79b1-f5593aa3-0f68a3da',
  nursery: 'eda5a7c4-00000000-bdada79e',
  farm: '9959727e-ef2df992-f57efef1',
  bridge: '4bd637fc-00000000-c166480d',
  rope: 'b506d994-00000000-7f9d1c15',
  tower: '84530d5a-00000000-375987aa',
  hide: '3dcbdc22-00000000-74b00596',
  snowball: '7cbaade8-00000000-c2038f64',
  chase: '01e77e8c-00000000-c4f5932a',
  prep: '02c3e703-00000000-6b55b1ec',
  school: 'a913457a-00000000-becc3549',
  gym: '937b5462-35b77563-763ddf9d',
  color: '7279158f-00000000-e8c81309',
  td: '69c76a04-00000000-0f9f862e',
  race: 'ffd67dba-b2172621-103bfc82',
  camp: '62af56a7-63cfdec3-9180578b',
};
