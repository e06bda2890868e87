import { type ZoneId, zoneBuilt } from '../../common/zones';
import { pubAllowed } from './availability';
import { MINI_GAMES } from './mini_games';

export type HomeGame = readonly [id: ZoneId, icon: string, title: string, badge: string, colour: string];

/** The games of the 3D world in the order of the home screen. A game that is still being built says so. */
export function homeGames(): HomeGame[] {
  const games: HomeGame[] = [
    ['island', '🏝️', 'Остров героев', pubAllowed() ? '🌍 Онлайн' : '🏝️ Один', '#2FA564'],
    ['nursery', '🌈', 'Питомник', '🐾 Каждый день', '#9B7BFF'],
    ['carball', '⚽', 'Футбол на машинках', '🏎️ Матч', '#2A7FD4'],
    ['laser', '🔫', 'Лазер таг', '🔫 Командный бой', '#FF2E88'],
    ['arena', '⚔️', 'Арена героев', '🥊 Через спортзал', '#D4432A'],
    ['park', '🎡', 'Парк аттракционов', '🎢 Аттракционы', '#FF7AC8'],
    ['race', '🏁', 'Гоночный парк', '🏎️ Гонки', '#FFC93C'],
    ['camp', '🔥', 'Ночи у костра', '🌲 Выживание', '#FF8A1F'],
    ...MINI_GAMES.map(({ id, icon, title, genre, colour }): HomeGame => [id, icon, title, genre, colour]),
  ];
  return games.map(([id, icon, title, badge, colour]) => [
    id,
    icon,
    title,
    zoneBuilt(id) ? badge : '⏳ Скоро',
    colour,
  ]);
}
