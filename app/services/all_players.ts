import { isRecord } from '../../common/records';
import { API } from '../core/host';
import { mergeState, PID, type ProfileState, S } from '../core/profile';
import { avgSpeed, totalStars, weekStars } from './player_card';

/** A child of this computer, and how it stands. */
export interface LocalPlayer {
  id: string;
  /** The one who plays now. */
  open: boolean;
  record: ProfileState;
  week: number;
  total: number;
  /** In ms; null before there are enough answers. */
  speed: number | null;
  spent: number;
  wins: number;
}

/** All children of this computer, in the host program's order; without one only the child itself. */
export function allPlayers(): LocalPlayer[] {
  if (!API) return [player('me', true, S)];
  return profileIds().flatMap(id => {
    const record = id === PID ? S : storedRecord(id);
    return record?.name ? player(id, id === PID, record) : [];
  });
}

function profileIds(): string[] {
  try {
    return API?.listProfiles?.().map(({ id }) => id) ?? [];
  } catch {
    return [];
  }
}

/** One damaged record leaves the others alone. */
function storedRecord(id: string): ProfileState | null {
  try {
    const stored = API?.loadProfile?.(id);
    return isRecord(stored) ? mergeState(stored) : null;
  } catch {
    return null;
  }
}

const player = (id: string, open: boolean, record: ProfileState): LocalPlayer => ({
  id,
  open,
  record,
  week: weekStars(record),
  total: totalStars(record),
  speed: avgSpeed(record),
  spent: record.spent ?? 0,
  wins: winSum(record),
});

const winSum = ({ wins = {} }: ProfileState): number =>
  Object.values(wins).reduce((sum, count) => sum + count, 0);
