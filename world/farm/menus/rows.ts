import { type HtmlValue, html } from '../../../common/html';
import { closeMenu, type MenuRow, openMenu } from '../../core/list_menu';
import { petIncome } from '../economy';
import { FARM } from '../farm';
import { PET_NAMES, PET_RARITIES } from '../pets';
import { petPortrait } from '../portraits';
import type { FarmRecord, Pet } from '../record';
import { fmtOneDecimal } from '../words';

/** Every menu of the farm is drawn from the record as it is now; without one there is none. */
export function openFarmMenu(
  draw: (farm: FarmRecord) => readonly [title: HtmlValue, rows: readonly MenuRow[]] | null,
): void {
  const menu = FARM.s && draw(FARM.s);
  if (menu) openMenu(...menu, 'farm');
  else closeMenu();
}

export const CLOSE: MenuRow = { ic: '❌', n: 'Закрыть', go: closeMenu };

/** A row to read, not to choose. */
export const told = (ic: string, n: HtmlValue, sub?: HtmlValue): MenuRow => ({
  ic,
  n,
  sub,
  off: true,
  go() {},
});

export const petName = ({ t, lv }: Pet): string => `${PET_NAMES[t]} · ур. ${lv}`;

export function petRow(farm: FarmRecord, pet: Pet, chip: string, go: (() => void) | null): MenuRow {
  const { n, c } = PET_RARITIES[pet.r]!;
  const income = fmtOneDecimal(petIncome(pet, farm, FARM.cmb));
  return {
    ic: '🐾',
    img: petPortrait(pet.t),
    pet: pet.t,
    col: c,
    n: petName(pet),
    sub: html`<span class="chip rarity" style="--c:${c}">${n}</span>
      <span class="chip income">+${income} 💵/с</span>
      ${chip && html`<span class="chip pad">${chip}</span>`}`,
    off: go === null,
    go: go ?? (() => {}),
  };
}

export function padChip({ pads }: FarmRecord, index: number): string {
  const pad = pads.indexOf(index);
  return pad < 0 ? 'в запасе' : `на дорожке ${pad + 1}`;
}

/** One page of a list, and the row that leads to the next; after the last comes the first. */
export function pageOf<T>(
  all: readonly T[],
  size: number,
  page: number,
  open: (page: number) => void,
): { shown: readonly T[]; page: number; next: MenuRow[] } {
  const pages = Math.max(1, Math.ceil(all.length / size));
  const at = Math.min(page, pages - 1);
  const next = { ic: '▶', n: `Дальше — страница ${at + 1} из ${pages}`, go: () => open((at + 1) % pages) };
  return { shown: all.slice(at * size, (at + 1) * size), page: at, next: pages > 1 ? [next] : [] };
}
