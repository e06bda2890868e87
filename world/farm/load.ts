import { showNext } from '../core/hud';
import { padsIncome } from './economy';
import { FARM, saveFarm } from './farm';
import { type FarmRecord, openFarm } from './record';
import { earnWhileAway } from './rules';

/** Seconds. Shorter absences are not worth a word. */
const LONG_AWAY = 90;

const sayLater = (text: string, seconds: number) => setTimeout(showNext, 1000 * seconds, text, 5);

/** Opens the stored farm, or a new one for null, and credits what it earned by itself. */
export function farmLoad(stored: unknown): void {
  const now = Date.now();
  const { farm, isKept, hasCarried } = openFarm(stored, now);
  FARM.s = farm;
  const away = earnWhileAway(farm, now);
  if (hasCarried) sayLater('🥚 Ты принёс яйцо! Положи его в инкубатор.', 1.8);
  if (isKept) tellEarnings(farm, away);
}

function tellEarnings(farm: FarmRecord, away: number): void {
  if (away > LONG_AWAY && padsIncome(farm) > 0)
    sayLater('Пока тебя не было, питомцы заработали баксы! Они уже у тебя 💵', 3);
}

/** Called every frame. A page that lies aside has none: its farm earns like one that was left. */
export function earnAsleep(farm: FarmRecord, now: number): void {
  if (now - farm.last > 1000 * LONG_AWAY) {
    tellEarnings(farm, earnWhileAway(farm, now));
    saveFarm();
  }
  farm.last = now;
}
