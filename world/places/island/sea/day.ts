import type { SeaRecord } from '../../../../common/messages/side_areas';

/** The child's day under the sea: as the main page told it, and what has been found since. */
export const seaDay: SeaRecord = {
  d: '',
  c: [0, 0, 0, 0],
  p: [],
  sh: [],
  pg: 0,
  pearls: 0,
  best: 0,
  owned: [],
  ringsToday: 0,
};
