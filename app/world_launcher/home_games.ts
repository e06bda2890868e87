import { ZONE_ICONS, ZONE_TITLES, type ZoneId, zoneBuilt } from '../../common/zones';
import { pubAllowed } from './availability';
import { MINI_GAMES } from './mini_games';

type HomeGame = readonly [id: ZoneId, icon: string, title: string, badge: string, colour: string];

/** The games of the 3D world in the order of the home screen. A game that is still being built says so. */
export function homeGames(): HomeGame[] {
  const games: [id: ZoneId, badge: string, colour: string][] = [
    ['island', pubAllowed() ? '🌍 Онлайн' : '🏝️ Один', '#2FA564'],
    ['nursery', '🐾 Каждый день', '#9B7BFF'],
    ['carball', '🏎️ Матч', '#2A7FD4'],
    ['laser', '🔫 Командный бой', '#FF2E88'],
    ['arena', '🥊 Через спортзал', '#D4432A'],
    ['park', '🎢 Аттракционы', '#FF7AC8'],
    ['race', '🏎️ Гонки', '#FFC93C'],
    ['camp', '🌲 Выживание', '#FF8A1F'],
  ];
  for (const { id, genre, colour } of MINI_GAMES) games.push([id, genre, colour]);
  return games.map(([id, badge, colour]) => [
    id,
    ZONE_ICONS[id],
    ZONE_TITLES[id],
    zoneBuilt(id) ? badge : '⏳ Скоро',
    colour,
  ]);
}
