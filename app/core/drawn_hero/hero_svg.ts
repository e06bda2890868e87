/*
 * Puts a whole hero together as one svg: accessories behind, the figure in its colours, then
 * accessories in front. The order of the rows in BEHIND and BEFORE is the order of painting, so a
 * hat covers glasses. Unknown ids draw nothing.
 */
import { SKINS } from '../../../common/goods/skins';
import { isHeroId } from '../../../common/heroes';
import { html, type Markup } from '../../../common/html';
import type { AccessorySlot, Outfit } from '../../../common/look';
import type { Mood } from '../pictures';
import { AURAS } from './auras';
import { BACKS } from './backs';
import { FIGURES } from './figures';
import { FOOTWEAR } from './footwear';
import { GLASSES } from './glasses';
import { HATS } from './hats';
import { NECKWEAR } from './neckwear';
import type { Drawings } from './paint';

type Layers = readonly (readonly [slot: AccessorySlot, drawings: Drawings])[];

const BEHIND: Layers = [
  ['aura', AURAS],
  ['back', BACKS],
];
const BEFORE: Layers = [
  ['feet', FOOTWEAR],
  ['neck', NECKWEAR],
  ['glasses', GLASSES],
  ['hat', HATS],
];

/** A hero drawn with the worn accessories, in the colours of a skin. An unknown hero is the bunny. */
export function heroSVG(
  hero: string | null | undefined,
  size: number,
  mood?: Mood,
  outfit: Outfit = {},
  skin?: string | null,
): Markup {
  const figure = FIGURES[isHeroId(hero) ? hero : 'bunny'];
  const worn = (layers: Layers) =>
    layers.map(([slot, drawings]) => {
      const id = outfit[slot];
      // The own-property check keeps an id like 'constructor' from reaching an inherited function,
      // which the next line would call.
      if (!id || !Object.hasOwn(drawings, id) || (slot === 'feet' && !figure.feet)) return null;
      return drawings[id]!(figure);
    });
  const [main = '', second = ''] = figure.colours;
  // A colour that the skin leaves out falls back to the figure's own, and so do both when no skin
  // matches.
  const { col = main, ear = second } = SKINS.find(row => row.id === skin) ?? {};
  return html`<svg width="${size}" height="${size}" viewBox="0 0 120 120" overflow="visible" aria-hidden="true">${worn(BEHIND)}${figure.draw(col, ear, mood)}${worn(BEFORE)}</svg>`;
}
