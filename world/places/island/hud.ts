import { html } from '../../../common/html';
import { addBefore, onTap, pagePart } from '../../core/hud';
import { askToLock } from './my_base';

/** The lock of the base, which only the island has. */
export function startBaseHud(): void {
  addBefore(
    'buildb',
    html`<button type="button" id="lockb" title="Защитить базу от воришек">🔒<span> База</span></button>`,
  );
  onTap(pagePart('lockb'), askToLock);
}
