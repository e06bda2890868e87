import { dstr } from '../../common/dates';
import { SUBJECT_IDS } from '../../common/question';
import { frameOn } from '../core/frames';
import { API, VERSION } from '../core/host';
import { L } from '../core/levels';
import { type ProfileState, S } from '../core/profile';
import { playerIdentity } from '../core/server_link';

const ACKNOWLEDGED_AT_ONCE = 50;
/** Fewer answers say nothing of the speed. */
const FEWEST_TIMES = 10;

/** Tasks solved at the first try, today and on the six days before. */
export function weekStars({ starLog = {} }: ProfileState): number {
  const now = new Date();
  let stars = 0;
  for (let back = 0; back < 7; back++) {
    stars += starLog[dstr(new Date(now.getFullYear(), now.getMonth(), now.getDate() - back))] ?? 0;
  }
  return stars;
}

export const totalStars = ({ stats }: ProfileState): number =>
  Object.values(stats).reduce((sum, { ok }) => sum + ok, 0);

/** The mean of the fastest nine tenths of the answer times, in ms. */
export function avgSpeed({ speed = [] }: ProfileState): number | null {
  if (speed.length < FEWEST_TIMES) return null;
  const fastest = [...speed].sort((a, b) => a - b).slice(0, Math.ceil(speed.length * 0.9));
  return fastest.reduce((sum, time) => sum + time, 0) / fastest.length;
}

export function platform(agent = navigator.userAgent): 'pc' | 'android' | 'ios' | 'web' {
  if (API) return 'pc';
  if (/android/i.test(agent)) return 'android';
  return /iphone|ipad|macintosh.*mobile/i.test(agent) ? 'ios' : 'web';
}

/** What the server is told of the child at every sync. */
export const playerCard = () => ({
  ...playerIdentity(),
  name: S.name,
  age: S.age,
  hero: S.hero,
  carrots: S.carrots,
  lv: Object.fromEntries(SUBJECT_IDS.map(id => [id, L(id)])),
  ver: VERSION,
  plat: platform(),
  ws: weekStars(S),
  ts: totalStars(S),
  sm: S.spent ?? 0,
  wn: S.wins ?? {},
  sp: Math.round(avgSpeed(S) ?? 0),
  pubr: S.settings.ratingPub === false ? 0 : 1,
  fr: frameOn(),
  ack: (S.giftAck ?? []).slice(-ACKNOWLEDGED_AT_ONCE),
});
