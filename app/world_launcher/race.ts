/*
 * Settles a finished race. The place and the track give the medals; a first place also counts for
 * the online wins and the vehicle, and may bring a trophy. A won kart event is paid into the
 * farm's record before all this.
 */
import type { WorldMessage } from '../../common/messages/messages';
import { clamp } from '../../common/numbers';
import { medalsW } from '../../common/plural';
import { isRecord } from '../../common/records';
import { giveTrophy } from '../core/artifacts';
import { S, save } from '../core/profile';
import { toast } from '../core/toast';
import { paidToday } from './day_records';
import { recordWin } from './online_wins';
import { recordCarWin } from './race_garage';
import { pay } from './rewards';

const TROPHIES_A_DAY = 2;
const PLACE_MEDALS = [6, 4, 3];
const TRACK_FACTOR = new Map([
  [1, 0.5],
  [3, 1.5],
]);

export function endRace({ place: reported, text, lv, online, ev, veh }: WorldMessage<'raceWin'>): void {
  const place = Math.max(1, reported);
  if (reported === 1 && ev) winKartEvent(ev);
  // Second place on track 3 gives 4 × 1.5 = 6, third on track 1 gives 1.5, rounded to 2. From the
  // fourth place on the base is 2, and a track without a factor counts once.
  const medals = Math.round((PLACE_MEDALS[place - 1] ?? 2) * (TRACK_FACTOR.get(lv) ?? 1));
  pay('race', {
    n: Math.max(1, medals),
    text: paid => `${text ?? 'Гонка'}: ${place}-е место! +${medalsW(paid)}`,
  });
  if (place === 1) {
    if (online) recordWin('race');
    recordCarWin({ veh, lv, online });
    raceTrophy();
  }
  save();
}

/** Each kart event pays the farm once. */
function winKartEvent(event: number): void {
  const farm = S.farm;
  // Without a farm record there is nothing to pay into, and the event isn't marked as paid.
  if (!isRecord(farm) || farm['evWin'] === event) return;
  const number = (value: unknown) => Number(value) || 0;
  S.farm = {
    ...farm,
    evWin: event,
    spd: clamp(Math.trunc(number(farm['spd'])) + 1, 0, 1000),
    b: number(farm['b']) + 1_000_000,
  };
  save();
  toast('🏆 Победа в гонке! +1 к скорости ⚡ и 1 000 000 баксов');
}

/** The cup comes first, other trophies by chance. */
function raceTrophy(): void {
  const day = paidToday('raceDay');
  if (day.art >= TROPHIES_A_DAY) return;
  const cup = S.artifacts?.includes('cup') ? undefined : 'cup';
  // A missing cup is certain to come; after that a win brings a trophy with a chance of 0.3. Both
  // count towards the day's two.
  if (cup || Math.random() < 0.3) {
    day.art += 1;
    giveTrophy('race', cup);
  }
}
