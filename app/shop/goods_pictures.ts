/*
 * Turns a row of goods into markup, small for its rack and large for the mirror. The tab picks the
 * way of drawing, and both sizes share the same helpers. A null for the mirror is an answer too:
 * it tells the caller to show the living hero. Portrait frames are drawn round the hero of the
 * current profile, so they depend on S as well as on the row.
 */
import type { SkinId } from '../../common/goods/skin_looks';
import { SKINS } from '../../common/goods/skins';
import { html, type Markup } from '../../common/html';
import { byId } from '../../common/records';
import { framed, frameOn } from '../core/frames';
import { S } from '../core/profile';
import { heroPic } from '../core/themes';
import { companionSVG } from './companion_svg';
import type { GoodsRow, GoodsTab } from './racks';

const SKIN_ICON = byId<SkinId, string>({
  redsuit: '🦸',
  panda: '🐼',
  ninja: '🥋',
  princess: '👸',
  gold: '🥇',
  robot: '🤖',
  dragon: '🐲',
});

/** A round chip in the skin's colour. */
function skinChip(id: string): Markup {
  // An id that SKINS doesn't know, or a skin without a colour, gets the pale grey.
  const { col = '#EEE' } = SKINS.find(skin => skin.id === id) ?? {};
  return html`<span class="skin-chip" style="background:${col}">${SKIN_ICON.get(id)}</span>`;
}

const accessory = ({ id }: GoodsRow, size: number): Markup =>
  html`<img src="img/acc/${id}.webp" width="${size}" height="${size}" alt="" decoding="async" draggable="false">`;
const icon = ({ ic }: GoodsRow): Markup => html`<span class="ware-icon">${ic}</span>`;

/** An item on its rack. */
export function warePicture(tab: GoodsTab, row: GoodsRow): Markup {
  switch (tab) {
    case 'clothes':
    case 'wings':
      return accessory(row, 84);
    case 'skins':
      // The row of the hero's own clothes brings its icon along, for SKINS has no colour for it.
      return row.ic ? icon(row) : skinChip(row.id);
    case 'pets':
      return companionSVG(row.id, 70);
    case 'blocks':
      return html`<span class="block-swatch" style="background:${row.col}"></span>`;
    case 'frames':
      return framed(heroPic(S.hero, 52), row.id);
    default:
      return icon(row);
  }
}

/** What stands in the mirror in place of the living hero, if anything does. */
export function mirrorPicture(tab: GoodsTab, row: GoodsRow | undefined): Markup | null {
  if (tab === 'frames') return framed(heroPic(S.hero, 150), row?.id ?? frameOn());
  if (tab === 'pets') {
    const id = row?.id ?? S.companion;
    return id ? companionSVG(id, 230) : html`<span class="ware-icon">🐾</span>`;
  }
  // Frames and pets had to come first, since they have a picture even with nothing chosen.
  if (tab === 'skins' || !row) return null;
  // A row with a slot is drawn at 230 instead of the rack's 84; others keep their rack picture.
  return row.slot ? accessory(row, 230) : warePicture(tab, row);
}
