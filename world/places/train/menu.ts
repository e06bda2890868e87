/*
 * Offers the machine within reach as a target and opens its menu, which shows the present level
 * and what the next ones cost. Opening it also starts the training: GYM remembers the machine and
 * the hero is set on it. A purchase is only a message to the parent page. Levels change when the
 * answer arrives, and the place then opens this menu anew with the new numbers.
 */
import { AR_MAX_LEVEL, AR_SKILLS, arCost } from '../../../common/goods/fighting_skills';
import { pl } from '../../../common/plural';
import { closeMenu, type MenuRow, menuFor, openMenu } from '../../core/list_menu';
import { isNearOnMap } from '../../core/near';
import { setCam } from '../../core/orbit';
import { postToParent } from '../../core/parent';
import { P, placeAt } from '../../core/player';
import type { Target } from '../../core/target';
import { W } from '../../core/world_record';
import { progress } from '../../fighting/progress';
import { effectAt, GYM, GYM_STATIONS } from './gym';

export const TAG = 'gym';
const REACH = 2.4;
const TEN = 10;

const points = (n: number) => `${n} ${pl(n, 'очко', 'очка', 'очков')}`;
const levels = (n: number) => `${n} ${pl(n, 'уровень', 'уровня', 'уровней')}`;

/**
 * Both are needed: GYM.open remains true after the menu closes until the next gymTick clears it,
 * and another menu may be the one that is open.
 */
export const isTraining = () => GYM.open && menuFor === TAG;

export function gymActTarget(): Target | null {
  // The machine in use is left out, so the hero gets no prompt for what it is already doing, while
  // a neighbouring one within reach is still offered.
  const spot = W.gymSt?.find(
    ({ x, z, i }) => isNearOnMap(x, z, REACH) && P.pos.y < 4 && !(isTraining() && GYM.cur === i),
  );
  if (!spot) return null;
  const { i } = spot;
  const { icon, name } = AR_SKILLS[i]!;
  const text = `[E] ${icon} ${GYM_STATIONS[i]!.name} — тренировать «${name}»`;
  return { kind: 'gymst', text, act: () => gymMenu(i) };
}

/** What the machine trains, and for how much; the hero gets on it. */
export function gymMenu(i: number): void {
  const { icon, name } = AR_SKILLS[i]!;
  const level = progress.lv[i]!;
  const now: MenuRow = {
    ic: '📈',
    n: `Сейчас: ${effectAt(i, level)}`,
    sub: `Уровень ${level} из ${AR_MAX_LEVEL} · у тебя 🏅 ${progress.medals} и ⭐ ${points(progress.pts)}`,
    off: true,
    go: () => undefined,
  };
  // While open is true, trainingClip looks up GYM_STATIONS by cur, so the two are set together.
  GYM.open = true;
  GYM.cur = i;
  openMenu(
    `${icon} ${GYM_STATIONS[i]!.name} · ${name}`,
    [now, ...offers(i, level), { ic: '✖️', n: 'Закрыть', go: closeMenu }],
    TAG,
  );
  // Runs on each opening, so after a purchase the hero and the camera are put back in place too.
  stepOn(i);
}

function offers(i: number, level: number): MenuRow[] {
  if (level >= AR_MAX_LEVEL)
    return [{ ic: '🏆', n: 'Максимум!', sub: 'Навык прокачан полностью', off: true, go: () => undefined }];
  // Never past the highest level: with 4 levels to go, the big training offers and prices 4.
  const most = Math.min(TEN, AR_MAX_LEVEL - level);
  // Builds the handler for a row; nothing is sent until the row is chosen.
  const buy = (how: 'm' | 'p', step: number) => () => postToParent({ t: 'arBuy', i, how, step });
  const forMedals = (ic: string, step: number, praise: string): MenuRow => {
    const price = arCost(level, step);
    // With a price of 50 and 30 medals 20 are missing, so the row is off and says so. Zero or less
    // means it can be paid.
    const missing = price - progress.medals;
    return {
      ic,
      n: `+${levels(step)} — ${price} 🏅`,
      sub: missing > 0 ? `Не хватает ${missing} 🏅` : praise,
      off: missing > 0,
      go: buy('m', step),
    };
  };
  const { pts } = progress;
  return [
    forMedals('⬆️', 1, 'Тренируемся!'),
    forMedals('⏫', most, 'Большая тренировка'),
    {
      ic: '⭐',
      n: '+1 уровень за очко прокачки',
      sub: pts >= 1 ? `Очки дают победы на Арене (у тебя ${pts})` : 'Очки получаешь за победы на Арене',
      off: pts < 1,
      go: buy('p', 1),
    },
    ...(pts >= TEN ? [{ ic: '🌟', n: '+10 уровней за 10 очков', go: buy('p', most) }] : []),
  ];
}

/** It looks into the hall, and the camera at its face. */
function stepOn(i: number): void {
  // Without a station the hero stays where it is.
  const spot = W.gymSt?.[i];
  if (!spot) return;
  placeAt({ x: spot.x, y: GYM_STATIONS[i]!.y, z: spot.z });
  P.yaw = Math.PI / 2;
  setCam(Math.PI / 2 + 0.55, 0.28, 9);
}
