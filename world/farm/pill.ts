import { html } from '../../common/html';
import { $, addBefore, onTap, setText } from '../core/hud';
import { padsIncome } from './economy';
import { FARM } from './farm';
import './farm.css';
import { petIndexMenu } from './menus/pet_index';
import { eggPetsMenu } from './menus/pets';
import { trainerMenu } from './menus/trainer';
import type { FarmRecord } from './record';
import { fmtBucks, fmtOneDecimal } from './words';

/** The money of the farm in the place of crystals and medals, and its buttons at the left edge. */
export function showFarmParts(): void {
  for (const id of ['buildb', 'crysp', 'medp']) $(id).hidden = true;
  addBefore(
    'questb',
    html`<div id="farmp" class="pill" title="Баксы — деньги только этой игры">💵 <b id="farmn">0</b><span id="farmr"></span><span id="farmnote"></span></div>`,
  );
  addBefore(
    'quest',
    html`<div id="farmbuttons">
      <button type="button" id="eggpets">🐾 Питомцы</button>
      <button type="button" id="eggindex">📖 Индекс</button>
      <button type="button" id="egglentup" hidden>⬆️ Улучшить ленту</button>
    </div>`,
  );
  onTap($('eggpets'), () => eggPetsMenu(0));
  onTap($('eggindex'), () => petIndexMenu(0));
  onTap($('egglentup'), trainerMenu);
}

export function showMoney(farm: FarmRecord, note: string): void {
  setText($('farmn'), fmtBucks(farm.b));
  setText($('farmr'), `+${fmtOneDecimal(padsIncome(farm, FARM.cmb))}/с · ⚡${farm.spd}`);
  setText($('farmnote'), note);
  $('egglentup').hidden = !FARM.runOn;
}
