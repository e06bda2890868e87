/*
 * Lists the building blocks on sale and derives the union of their ids from the rows themselves.
 * The rows pass through `blocks` on their way to `priced`, so a new row needs no second list of
 * ids.
 */
import { priced } from './price';

export interface SpecialBlock<Id extends string = string> {
  id: Id;
  n: string;
  p: number;
  /** The swatch in the shop: a CSS background. */
  col: string;
  d?: string;
  /**
   * Left out for ordinary blocks; the type does not admit false.
   */
  prem?: true;
}

/**
 * `Id extends string` makes TypeScript infer the literal ids; rows typed as plain SpecialBlock
 * would widen them to string.
 */
const blocks = <Id extends string>(rows: readonly SpecialBlock<Id>[]) => priced(rows);

/** Blocks for building that are bought once and for all. */
export const SPECIAL_BLOCKS = blocks([
  {
    id: 'rainbowB',
    n: 'Радужный блок',
    p: 60,
    col: 'linear-gradient(135deg, #E0503C, #FFC93C, #3FA66B, #3B9BE0, #8A5CD1)',
  },
  { id: 'cloudB', n: 'Облачко', p: 60, col: '#FFFFFF' },
  { id: 'glowB', n: 'Светящийся блок', p: 80, col: '#7FF0FF' },
  { id: 'candyB', n: 'Карамельная лава', p: 80, col: '#FF7A45' },
  { id: 'tramp', n: 'Батут', p: 100, col: '#E0503C' },
  { id: 'crystalB', n: 'Кристальный блок', p: 120, col: '#B388FF' },
  {
    id: 'castleSet',
    n: 'Набор «Королевский замок»',
    p: 15000,
    prem: true,
    col: 'linear-gradient(135deg, #FFC93C, #8A5CD1, #E0503C)',
    d: '5 особых блоков для стройки: золотой кирпич, витраж, королевский флаг, трон и кристальная лампа',
  },
]);
export type SpecialBlockId = (typeof SPECIAL_BLOCKS)[number]['id'];
