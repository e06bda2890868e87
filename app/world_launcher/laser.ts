/*
 * Keeps the laser tag record of the profile and pays for finished battles. Readers go through one
 * function that fills gaps in the stored record and puts the result back, so later changes to it
 * land in the profile. A battle raises two counts together, the coins of the day and the coins to
 * spend.
 */
import type { WorldMessage } from '../../common/messages/messages';
import type { LaserInfo } from '../../common/messages/sports';
import { clamp } from '../../common/numbers';
import { laserCoinsW } from '../../common/plural';
import { S, save } from '../core/profile';
import { toast } from '../core/toast';
import { pubName } from '../core/world_look';
import { paidToday } from './day_records';

/** Laser tag has coins of its own, which never become medals. */

const COINS_A_DAY = 4000;
const MOST_HITS = 60;
const OWNED_BY_ALL = ['g0', 's0'] as const;

type LaserRecord = Required<NonNullable<typeof S.laser>>;

const fresh = (): LaserRecord => ({
  c: 0,
  own: [],
  gun: 'g0',
  suit: 's0',
  w: 0,
  l: 0,
  h: 0,
  mode: 'team',
  wt: 'rifle',
});

/** The child's record, whole whatever was stored. */
export function ltEnsure(): LaserRecord {
  // Stored values win over the defaults because they are spread last. Every call stores a new
  // object, so a record held from before another call is no longer the one in the profile.
  const record: LaserRecord = { ...fresh(), ...S.laser };
  record.own = [...new Set([...record.own, ...OWNED_BY_ALL])];
  S.laser = record;
  return record;
}

/** What the world is told. */
export function ltInfo(): LaserInfo {
  const { mode, wt, gun, suit, c } = ltEnsure();
  return { mode, wt, gun, suit, name: pubName() || 'Герой', coins: c };
}

export function ltResult({ win, hits: told, mode }: WorldMessage<'ltResult'>): void {
  const record = ltEnsure();
  const day = paidToday('ltDay');
  const hits = clamp(told, 0, MOST_HITS);
  const [earned, title] = win === 1 ? [90, 'Победа!'] : win === 0.5 ? [50, 'Ничья'] : [30, 'Бой окончен'];
  // The day's remainder caps the pay: a team win with 10 hits is worth 130, but after 3900 coins
  // today it brings 100.
  const coins = clamp(earned + 4 * hits + (mode === 'crystal' ? 20 : 0), 0, COINS_A_DAY - day.c);
  day.c += coins;
  record.c += coins;
  if (win === 1) record.w++;
  else if (win !== 0.5) record.l++;
  record.h += hits;
  save();
  toast(`🔫 ${title}${coins > 0 ? ` +${laserCoinsW(coins)}` : ''} · всего ${record.c}`);
}
