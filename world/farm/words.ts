import { clockText } from '../../common/numbers';

/** Whole bucks, in groups of three digits. */
export const fmtBucks = (bucks: number): string => Math.floor(bucks).toLocaleString('ru-RU');

export const toTenths = (value: number): number => Math.round(10 * value) / 10;

/** With a decimal comma. */
export const fmtOneDecimal = (value: number): string => String(toTenths(value)).replace('.', ',');

export function fmtDuration(seconds: number): string {
  const left = Math.max(0, Math.ceil(seconds));
  const days = Math.floor(left / 86_400);
  const hours = Math.floor(left / 3600) % 24;
  const minutes = Math.floor(left / 60) % 60;
  if (days) return `${days} д ${hours} ч`;
  if (hours) return `${hours} ч ${String(minutes).padStart(2, '0')} мин`;
  return minutes ? clockText(left) : `${left} с`;
}
