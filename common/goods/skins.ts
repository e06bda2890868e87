import type { Look } from '../look';
import { priced } from './price';
import { SKIN_LOOKS, type SkinId } from './skin_looks';

export interface Skin {
  id: SkinId;
  n: string;
  p: number;
  col: string;
  /** The second colour, where there is one. */
  ear?: string;
  look: Look;
}

/** Whole outfits. Profiles hold the ids. */
export const SKINS = priced<Skin>([
  {
    id: 'redsuit',
    n: 'Красный костюм',
    p: 150,
    col: '#E0503C',
    look: SKIN_LOOKS.redsuit,
  },
  {
    id: 'panda',
    n: 'Панда',
    p: 200,
    col: '#FFFFFF',
    ear: '#26324A',
    look: SKIN_LOOKS.panda,
  },
  {
    id: 'ninja',
    n: 'Ниндзя',
    p: 250,
    col: '#2B3350',
    ear: '#E0503C',
    look: SKIN_LOOKS.ninja,
  },
  {
    id: 'princess',
    n: 'Принцесса',
    p: 250,
    col: '#F7A8C4',
    ear: '#FFFFFF',
    look: SKIN_LOOKS.princess,
  },
  {
    id: 'gold',
    n: 'Золотой герой',
    p: 300,
    col: '#FFC93C',
    ear: '#FFE9A8',
    look: SKIN_LOOKS.gold,
  },
  {
    id: 'robot',
    n: 'Робот',
    p: 300,
    col: '#9CA3AF',
    ear: '#3B9BE0',
    look: SKIN_LOOKS.robot,
  },
  {
    id: 'dragon',
    n: 'Дракон (легендарный)',
    p: 600,
    col: '#3FA66B',
    ear: '#FFC93C',
    look: SKIN_LOOKS.dragon,
  },
]);

/** The keys of a look that belong to the skin while one is worn. */
export const SKIN_KEYS = [
  'top',
  'topC',
  'bottom',
  'bottomC',
  'shoes',
  'hat',
  'hatC',
  'gloves',
  'socks',
] as const satisfies readonly (keyof Look)[];

/** Whom a skin is made for; the others suit everybody. */
export const SKIN_G: ReadonlyMap<string, 'm' | 'f'> = new Map<SkinId, 'm' | 'f'>([
  ['princess', 'f'],
  ['redsuit', 'm'],
  ['ninja', 'm'],
  ['dragon', 'm'],
  ['robot', 'm'],
]);
