import { html } from '../../../common/html';
import { $, addBefore, onTap } from '../../core/hud';
import './hud.css';
import { askToLock } from './my_base';

/** What only the island shows over the picture: the lock of the base and the arrow to it. */
export function startBaseHud(): void {
  addBefore(
    'buildb',
    html`<button type="button" id="lockb" title="Защитить базу от воришек">🔒<span> База</span></button>`,
  );
  addBefore('quest', html`<div id="navarrow" hidden><i>⬆</i><span>К базе</span><b>0 м</b></div>`);
  onTap($('lockb'), askToLock);
}
