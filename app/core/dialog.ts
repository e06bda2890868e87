import { html, type Markup } from '../../common/html';
import { ignoreSecondTap } from './motion';
import { $, $$, el } from './page';

interface Dialog {
  root: HTMLElement;
  close: () => void;
}

let closeOpen: (() => void) | null = null;

/** Closes the dialog that stands over the page, if there is one: it belongs to the screen under it. */
export function closeDialog(): void {
  closeOpen?.();
}

/** Opens a dialog over the page. Its `data-close` buttons, the dimmed background and Escape close it, when it may be closed. */
export function openDialog(label: string, content: Markup, mayClose: () => boolean = () => true): Dialog {
  const opener = document.activeElement as HTMLElement | null;
  const behind = $$('#top, #app');
  const root = el(html`<div class="shade">
    <div class="dialog" role="dialog" aria-modal="true" aria-label="${label}" tabindex="-1">${content}</div>
  </div>`);
  const close = () => {
    root.remove();
    ignoreSecondTap();
    closeOpen = null;
    for (const area of behind) area.inert = false;
    opener?.focus({ preventScroll: true });
  };
  root.addEventListener('click', event => {
    const target = event.target as Element;
    if ((target === root || target.closest('[data-close]')) && mayClose()) close();
  });
  root.addEventListener('keydown', event => {
    if (event.key === 'Escape' && mayClose()) close();
  });
  closeOpen = close;
  for (const area of behind) area.inert = true;
  $('#layer')!.append(root);
  ignoreSecondTap();
  $('.dialog', root)!.focus();
  return { root, close };
}
