import { type HtmlValue, html } from '../../common/html';
import { fill, onTap, pagePart } from './hud';
import './list_menu.css';
import { closePanel, openPanel } from './panels';
import { sfx } from './sfx';

/** One choice. Its texts are escaped unless the `html` tag made them. */
export interface MenuRow {
  /** Usually one emoji. */
  ic?: string;
  /** The address of a picture in the place of the icon, and the pet that it shows. */
  img?: string;
  pet?: string;
  /** A colour of its own. */
  col?: string;
  n: HtmlValue;
  sub?: HtmlValue;
  /** Cannot be chosen now. */
  off?: boolean;
  go(): void;
}

/** Whose menu is open, or null: the feature can renew or close it. */
export let menuFor: string | null = null;

/** Later rows enter together with this one. */
const LAST_STEP = 9;

/**
 * The world's one menu: it takes the place of the one before. The world goes on behind it. Choosing a row doesn't close
 * it; the row's `go` does, or opens the next menu.
 */
export function openMenu(title: HtmlValue, rows: readonly MenuRow[], tag: string): void {
  sfx('click');
  const panel = pagePart('campmenu');
  const isOpen = menuFor !== null;
  const isRenewed = menuFor === tag;
  const scrolled = panel.scrollTop;
  const chosen = buttons().indexOf(document.activeElement as HTMLButtonElement);
  const isFarm = tag === 'farm';
  panel.classList.toggle('cm-farm', isFarm);
  panel.classList.toggle('cm-in', isFarm && !isOpen);
  fill(
    panel,
    html`<header class="cm-h"><b>${title}</b>
    <button type="button" class="cm-x" aria-label="Закрыть">✕</button></header>${rows.map(rowMarkup)}`,
  );
  openPanel(panel, () => {
    menuFor = null;
  });
  menuFor = tag;
  onTap(panel.querySelector<HTMLElement>('.cm-x')!, closeMenu);
  for (const button of panel.querySelectorAll<HTMLElement>('.cm-row')) {
    button.addEventListener('click', ({ detail }) => {
      // The second half of a double tap would choose what has just come under the finger.
      if (detail < 2) rows[Number(button.dataset['i'])]?.go();
    });
  }
  panel.scrollTop = isRenewed ? scrolled : 0;
  buttons()[isRenewed && chosen > 0 ? chosen : 1]?.focus({ preventScroll: true });
}

function rowMarkup({ ic, img, pet, col, n, sub, off }: MenuRow, i: number): HtmlValue {
  const picture = img ? html`<img class="cm-img" data-pet="${pet}" src="${img}" alt="">` : ic;
  return html`<button type="button" class="cm-row ${img && 'has-img'}" data-i="${i}" ${off && html`disabled`}
    style="--i:${Math.min(i, LAST_STEP)};--rc:${col ?? 'transparent'}">
    <span class="cm-ic">${picture}</span><span><b>${n}</b>${sub && html`<small>${sub}</small>`}</span></button>`;
}

export function closeMenu(): void {
  closePanel(pagePart('campmenu'));
}

/** The close button first, then the rows that can be chosen. */
function buttons(): HTMLButtonElement[] {
  return [...pagePart('campmenu').querySelectorAll<HTMLButtonElement>('button:not([disabled])')];
}

/** The arrows go from row to row, Enter chooses, Escape closes. All other keys stay with the hero. */
export function menuKey(code: string): boolean {
  if (menuFor === null) return false;
  if (code === 'Escape') closeMenu();
  else if (code === 'ArrowDown') step(1);
  else if (code === 'ArrowUp') step(-1);
  else return false;
  return true;
}

function step(by: 1 | -1): void {
  const all = buttons();
  const at = all.indexOf(document.activeElement as HTMLButtonElement);
  all[(Math.max(at, 0) + by + all.length) % all.length]?.focus();
}
