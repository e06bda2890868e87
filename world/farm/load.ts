import { showNext } from '../core/hud';
import { padsIncome } from './economy';
import { FARM } from './farm';
import { openFarm } from './record';
import { earnWhileAway } from './rules';

/** Shorter absences are not worth a word. */
const LONG_AWAY = 90;

const sayLater = (text: string, seconds: number) => setTimeout(showNext, 1000 * seconds, text, 5);

/** Opens the stored farm, or a new one for null, and credits what it earned by itself. */
export function farmLoad(stored: unknown): void {
  const now = Date.now();
  const { farm, isKept, hasCarried } = openFarm(stored, now);
  FARM.s = farm;
  const away = earnWhileAway(farm, now);
  if (hasCarried) sayLater('🥚 Ты принёс яйцо! Положи его в инкубатор.', 1.8);
  if (isKept && away > LONG_AWAY && padsIncome(farm) > 0)
    sayLater('Пока тебя не было, питомцы заработали баксы! Они уже у тебя 💵', 3);
}
