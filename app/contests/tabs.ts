/*
 * Names the tabs of both ratings and formats their values. The single games come from the list of
 * zones, so a new zone there asks for a label here before the code compiles.
 */
import type { WIN_LOC } from '../../common/zones';
import { fmtM } from '../core/medals';

export const RATING_TABS = {
  week: '⭐ За неделю',
  total: '⭐ Всего',
  speed: '⚡ Скорость',
  spent: '💸 Потрачено',
  wins: '🏆 Победы',
} as const;

type WinTab = 'wins' | `w_${(typeof WIN_LOC)[number]}`;
export type RatingTab = keyof typeof RATING_TABS | WinTab;

export const WIN_TABS: Record<WinTab, string> = {
  wins: '🏆 Все',
  w_chase: '🏃 Погоня',
  w_race: '🏁 Гонки',
  w_snowball: '❄️ Снежки',
  w_hide: '🫣 Прятки',
  w_color: '🎨 Цветной пол',
  w_td: '🏰 Защита замка',
};

/**
 * True for "wins" as well, which stands in both maps; whoever needs a single game has to exclude
 * it.
 */
export const isWinTab = (tab: RatingTab): tab is WinTab => Object.hasOwn(WIN_TABS, tab);

/** How the tab's measure is shown; the speed is in ms. */
export function measure(tab: RatingTab, value: number): string {
  // 1234 becomes "1,2 с", with a decimal comma.
  if (tab === 'speed') return `${(value / 1000).toFixed(1).replace('.', ',')} с`;
  if (tab === 'spent') return `${fmtM(value)} 🏅`;
  return `${value} ${isWinTab(tab) ? '🏆' : '⭐'}`;
}
