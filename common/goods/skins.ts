import type { Look } from '../look';
import { priced } from './price';

export interface Skin<Id extends string = string> {
  id: Id;
  n: string;
  p: number;
  col: string;
  /** The second colour, where there is one. */
  ear?: string;
  /** Laid over the look; an empty hat takes off the hero's own. */
  look: Look;
}

const skins = <Id extends string>(rows: readonly Skin<Id>[]) => priced(rows);

/** Whole outfits. Profiles hold the ids. */
export const SKINS = skins([
  {
    id: 'redsuit',
    n: 'Красный костюм',
    p: 150,
    col: '#E0503C',
    look: {
      top: 'longsleeve',
      topC: '#E0503C',
      bottom: 'pants',
      bottomC: '#B8352A',
      shoes: 'boots',
      hat: '',
    },
  },
  {
    id: 'panda',
    n: 'Панда',
    p: 200,
    col: '#FFFFFF',
    ear: '#26324A',
    look: {
      top: 'hoodie',
      topC: '#FFFFFF',
      bottom: 'pants',
      bottomC: '#26324A',
      shoes: 'sneakers',
      hat: 'pandaEars',
      hatC: '#26324A',
    },
  },
  {
    id: 'ninja',
    n: 'Ниндзя',
    p: 250,
    col: '#2B3350',
    ear: '#E0503C',
    look: {
      top: 'longsleeve',
      topC: '#2B3350',
      bottom: 'pants',
      bottomC: '#2B3350',
      shoes: 'boots',
      hat: 'headband',
      hatC: '#E0503C',
    },
  },
  {
    id: 'princess',
    n: 'Принцесса',
    p: 250,
    col: '#F7A8C4',
    ear: '#FFFFFF',
    look: { top: 'dress', topC: '#F7A8C4', bottom: 'none', shoes: 'ballet', hat: 'tiara', hatC: '#FFC93C' },
  },
  {
    id: 'gold',
    n: 'Золотой герой',
    p: 300,
    col: '#FFC93C',
    ear: '#FFE9A8',
    look: {
      top: 'longsleeve',
      topC: '#FFC93C',
      bottom: 'pants',
      bottomC: '#E0A82E',
      shoes: 'heavy',
      hat: '',
      gloves: '#FFE9A8',
    },
  },
  {
    id: 'robot',
    n: 'Робот',
    p: 300,
    col: '#9CA3AF',
    ear: '#3B9BE0',
    look: {
      top: 'uniform',
      topC: '#9CA3AF',
      bottom: 'pants',
      bottomC: '#6B7280',
      shoes: 'heavy',
      hat: 'antenna',
      hatC: '#3B9BE0',
      gloves: '#9CA3AF',
    },
  },
  {
    id: 'dragon',
    n: 'Дракон (легендарный)',
    p: 600,
    col: '#3FA66B',
    ear: '#FFC93C',
    look: {
      top: 'hoodie',
      topC: '#3FA66B',
      bottom: 'pants',
      bottomC: '#2E7D4F',
      shoes: 'boots',
      hat: 'horns',
      hatC: '#FFC93C',
    },
  },
]);
export type SkinId = (typeof SKINS)[number]['id'];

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
