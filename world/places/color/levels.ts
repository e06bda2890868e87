import { zoneFacts } from '../../../common/zones';

/** A colour's place in the list is its number; its tiles are of the kind "c" and that number. */
export const COLORS = [
  { ru: 'красный', en: 'RED', hex: '#E0503C' },
  { ru: 'синий', en: 'BLUE', hex: '#3B9BE0' },
  { ru: 'зелёный', en: 'GREEN', hex: '#3FA66B' },
  { ru: 'жёлтый', en: 'YELLOW', hex: '#FFC93C' },
  { ru: 'фиолетовый', en: 'PURPLE', hex: '#8A5CD1' },
  { ru: 'розовый', en: 'PINK', hex: '#F25C9A' },
] as const;

/** Where a game is set. Winning in one opens the next. */
export const CONCEPTS = [
  { icon: '🌈', name: 'Радужный луг' },
  { icon: '🍬', name: 'Конфетная страна' },
  { icon: '🧊', name: 'Ледяной каток' },
  { icon: '🚀', name: 'Космос' },
  { icon: '🌋', name: 'Лавовая пещера' },
] as const;

export type TaskKind = 'ru' | 'eng' | 'math';

export interface ColorLevel {
  /** Last on the dance floor, or reach the cup. */
  mode: 'arena' | 'run';
  name: string;
  /** To survive; in the run the sections of its track. */
  rounds: number;
  /** Seconds to reach the cup. */
  limit: number;
  /** So many colours are in play. */
  cols: number;
  /** Seconds that a task is shown: at first, and at least. */
  time: number;
  min: number;
  /** The tasks take turns. */
  kinds: readonly TaskKind[];
  /** How likely a bot finds the colour. */
  bp: number;
  /** Units a second that bots run. */
  spd: number;
  medals: number;
  /** The number of its concept. */
  th: number;
}

type Own = Omit<ColorLevel, 'mode' | 'name' | 'th' | 'limit' | 'spd'>;

const arena = (th: number, own: Own): ColorLevel => ({
  mode: 'arena',
  name: `Квадрат · ${CONCEPTS[th]!.name}`,
  th,
  limit: 0,
  spd: 4.2,
  ...own,
});
const run = (th: number, limit: number, spd: number, own: Own): ColorLevel => ({
  mode: 'run',
  name: `Забег · ${CONCEPTS[th]!.name}`,
  th,
  limit,
  spd,
  ...own,
});

const RU = ['ru'] as const;
const WORDS = ['ru', 'eng'] as const;
const ALL = ['ru', 'eng', 'math'] as const;

export const CFL: Readonly<Record<number, ColorLevel>> = {
  1: arena(0, { rounds: 8, cols: 4, time: 8, min: 4, kinds: RU, bp: 0.62, medals: 6 }),
  2: arena(1, { rounds: 10, cols: 5, time: 7.5, min: 3.8, kinds: WORDS, bp: 0.66, medals: 8 }),
  3: arena(2, { rounds: 12, cols: 6, time: 7, min: 3.5, kinds: ALL, bp: 0.7, medals: 10 }),
  4: arena(3, { rounds: 14, cols: 6, time: 6.5, min: 3.2, kinds: ALL, bp: 0.74, medals: 12 }),
  5: arena(4, { rounds: 16, cols: 6, time: 6, min: 3, kinds: ALL, bp: 0.78, medals: 15 }),
  6: run(0, 100, 4, { rounds: 12, cols: 4, time: 5.5, min: 4, kinds: RU, bp: 0.66, medals: 10 }),
  7: run(1, 108, 4.3, { rounds: 14, cols: 5, time: 5.2, min: 3.8, kinds: WORDS, bp: 0.7, medals: 13 }),
  8: run(2, 115, 4.6, { rounds: 16, cols: 6, time: 5, min: 3.6, kinds: ALL, bp: 0.72, medals: 16 }),
  9: run(3, 122, 4.9, { rounds: 18, cols: 6, time: 4.8, min: 3.4, kinds: ALL, bp: 0.75, medals: 19 }),
  10: run(4, 130, 5.2, { rounds: 20, cols: 6, time: 4.5, min: 3.2, kinds: ALL, bp: 0.78, medals: 24 }),
};
export const MOST_LEVEL = zoneFacts('color').levels;
/** The levels of each mode; those of the run follow on those of the dance floor. */
export const STEPS = CONCEPTS.length;

export const colorLevel = ({ lvl }: { lvl: number }): ColorLevel => CFL[lvl] ?? CFL[1]!;
