interface HideLevel {
  name: string;
  ic: string;
  /** Hiders: animals fill up what children leave. */
  total: number;
  /** Seconds to hide in, where somebody hides, and seconds to seek. */
  hide: number;
  seek: number;
  medals: number;
  dark: boolean;
}

/** Each level is played on the map with its number. */
export const HIDE_LEVELS: readonly HideLevel[] = [
  { name: 'Уютный дом', ic: '🏠', total: 4, hide: 25, seek: 150, medals: 10, dark: false },
  { name: 'Сад-лабиринт', ic: '🌳', total: 5, hide: 25, seek: 150, medals: 12, dark: false },
  { name: 'Дом ночью — в темноте', ic: '🌙', total: 5, hide: 25, seek: 160, medals: 15, dark: true },
  { name: 'Большой склад', ic: '📦', total: 6, hide: 20, seek: 150, medals: 18, dark: false },
  { name: 'Тёмный лабиринт', ic: '🕯️', total: 7, hide: 20, seek: 180, medals: 22, dark: true },
];

export const hideLevel = (lvl: number): HideLevel => HIDE_LEVELS[lvl - 1] ?? HIDE_LEVELS[0]!;
