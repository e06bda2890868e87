import type { SpecialBlockId } from '../../common/goods/special_blocks';
import { byId } from '../../common/records';

/**
 * What the child chooses from: the kind, its name, its colour or gradient. "door" stands for a closed door of two cells,
 * "furniture" for the piece in the hand.
 */
export type Choice = readonly [kind: string, name: string, swatch: string];

export const FURNITURE_CHOICE: Choice = ['furniture', 'Мебель', '#FFC93C'];

export const BUILD_PALETTE: readonly Choice[] = [
  ['door', 'Дверь', '#8B5A2B'],
  ['roofR', 'Черепица красная', '#C0392B'],
  ['roofB', 'Черепица синяя', '#2F5FA8'],
  ['grass', 'Трава', '#6CC24A'],
  ['dirt', 'Земля', '#9A6B45'],
  ['plank', 'Доски', '#D9A066'],
  ['brick', 'Кирпич', '#C2553F'],
  ['stone', 'Камень', '#9CA3AF'],
  ['glass', 'Стекло', '#9FD8FF'],
  ['snow', 'Снег', '#F7FBFF'],
  ['gold', 'Золото', '#FFC93C'],
  ['lamp', 'Фонарь', '#FFE9A8'],
  ['leaf', 'Листва', '#3FA34D'],
];

const RAINBOW = 'linear-gradient(135deg,#E0503C,#FFC93C,#3FA66B,#3B9BE0,#8A5CD1)';

/** Sold as one set. */
const CASTLE_BLOCKS = ['goldBrick', 'stainedG', 'flagB', 'throneB', 'crystalLamp'] as const;

type BoughtKind = Exclude<SpecialBlockId, 'castleSet'> | (typeof CASTLE_BLOCKS)[number];

/** Blocks that can be bought. */
const SPECIAL_BLOCK_NAMES = byId<BoughtKind, readonly [name: string, swatch: string]>({
  goldBrick: ['Золотой кирпич', '#FFC93C'],
  stainedG: ['Витраж', '#8A5CD1'],
  flagB: ['Королевский флаг', '#E0503C'],
  throneB: ['Трон', '#B8352A'],
  crystalLamp: ['Кристальная лампа', '#7FF0FF'],
  rainbowB: ['Радужный', RAINBOW],
  cloudB: ['Облачко', '#FFFFFF'],
  glowB: ['Светящийся', '#7FF0FF'],
  candyB: ['Карамельная лава', '#FF7A45'],
  tramp: ['Батут', '#E0503C'],
  crystalB: ['Кристальный', '#B388FF'],
});

export const isSpecial = (kind: string): boolean => SPECIAL_BLOCK_NAMES.has(kind);

/** The basic blocks, then those that the child owns. */
export function choicesFor(owned: readonly string[]): Choice[] {
  const kinds = owned.flatMap((id): readonly string[] | string => (id === 'castleSet' ? CASTLE_BLOCKS : id));
  const special = kinds.flatMap((kind): Choice[] => {
    const facts = SPECIAL_BLOCK_NAMES.get(kind);
    return facts ? [[kind, ...facts]] : [];
  });
  return [...BUILD_PALETTE, ...special];
}
