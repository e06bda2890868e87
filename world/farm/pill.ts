import { html } from '../../common/html';
import { addBefore, addTo, onTap, pagePart, setText } from '../core/hud';
import { questPanelShow } from '../core/quest_panel';
import { padsIncome } from './economy';
import { EGG_WORLDS } from './egg_worlds';
import { FARM } from './farm';
import './farm.css';
import { petIndexMenu } from './menus/pet_index';
import { eggPetsMenu } from './menus/pets';
import { trainerMenu } from './menus/trainer';
import { nextGoal } from './next_goal';
import type { FarmRecord } from './record';
import { fmtBucks, fmtOneDecimal } from './words';

/** The money of the farm in the place of crystals and medals, and its buttons at the left edge. */
export function showFarmParts(): void {
  for (const id of ['buildb', 'crysp', 'medp']) pagePart(id).hidden = true;
  addBefore(
    'questb',
    html`<div id="farmp" class="pill" title="Баксы — деньги только этой игры">💵 <b id="farmn">0</b><span id="farmr"></span><span id="farmnote"></span></div>`,
  );
  addTo(
    'notes',
    html`<div id="farmbuttons">
      <button type="button" id="eggpets">🐾 Питомцы</button>
      <button type="button" id="eggindex">📖 Индекс</button>
      <button type="button" id="egglentup" hidden>⬆️ Улучшить ленту</button>
    </div>`,
  );
  onTap(pagePart('eggpets'), () => eggPetsMenu(0));
  onTap(pagePart('eggindex'), () => petIndexMenu(0));
  onTap(pagePart('egglentup'), trainerMenu);
}

const GOAL_STAYS = 8000;
let speed = -1;

/** The line under 💡 tells what comes next. It comes out by itself when the hero has become fast enough for new eggs. */
export function showGoal(farm: FarmRecord, now: number): void {
  setText(pagePart('quest'), nextGoal(farm, now));
  if (speed >= 0 && EGG_WORLDS.some(({ need }) => need > speed && need <= farm.spd))
    questPanelShow(true, GOAL_STAYS);
  speed = farm.spd;
}

export function showMoney(farm: FarmRecord, note: string): void {
  setText(pagePart('farmn'), fmtBucks(farm.b));
  setText(pagePart('farmr'), `+${fmtOneDecimal(padsIncome(farm, FARM.cmb))}/с · ⚡${farm.spd}`);
  setText(pagePart('farmnote'), note);
  pagePart('egglentup').hidden = !FARM.runOn;
}
