import { pl } from '../../common/plural';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** How long is left of a time in ms. */
export function timeLeft(ms: number): string {
  if (ms <= 0) return 'сейчас';
  const days = Math.floor(ms / DAY);
  const hours = Math.floor((ms % DAY) / HOUR);
  const minutes = Math.floor((ms % HOUR) / MINUTE);
  if (days) return `${days} д ${hours} ч`;
  return hours ? `${hours} ч ${minutes} мин` : `${minutes} мин`;
}

/** How long ago a child was last seen. */
export function agoText(moment: number): string {
  const minutes = Math.round((Date.now() - moment) / MINUTE);
  if (minutes < 2) return 'сейчас в игре';
  if (minutes < 60) return `${minutes} мин назад`;
  const hours = Math.round(minutes / 60);
  if (hours < 24) return `${hours} ч назад`;
  const days = Math.round(hours / 24);
  return `${days} ${pl(days, 'день', 'дня', 'дней')} назад`;
}
