/** What a cabinet shows, and the medals for a win. */
interface Cabinet {
  title: string;
  icon: string;
  color: string;
  medals: number;
}

/** The games in the order of their cabinets in the hall. */
export const ARC_GAMES = {
  seabattle: { title: 'Морской бой', icon: '⚓', color: '#2F5FA8', medals: 5 },
  snake: { title: 'Змейка', icon: '🐍', color: '#3FA66B', medals: 3 },
  blocks: { title: 'Кубики', icon: '🧱', color: '#8A5CD1', medals: 3 },
  breakout: { title: 'Разбей стену', icon: '🏓', color: '#E0503C', medals: 3 },
  space: { title: 'Космический патруль', icon: '🚀', color: '#26324A', medals: 4 },
  ghosts: { title: 'Лабиринт с привидениями', icon: '👻', color: '#5B4BC4', medals: 4 },
  race: { title: 'Гонки', icon: '🏎️', color: '#FF8A1F', medals: 3 },
  flappy: { title: 'Птичка', icon: '🐦', color: '#3B9BE0', medals: 2 },
  memory: { title: 'Память', icon: '🃏', color: '#F25C9A', medals: 3 },
  tir: { title: 'Тир', icon: '🎯', color: '#B8352A', medals: 4 },
} as const satisfies Record<string, Cabinet>;

export type ArcadeGameId = keyof typeof ARC_GAMES;

export const ARCADE_GAME_IDS = Object.keys(ARC_GAMES) as ArcadeGameId[];
