import { html } from '../../../../common/html';
import { clockText } from '../../../../common/numbers';
import { addBefore, addTo, fill, keepPresses, pagePart, setText } from '../../../core/hud';
import { setRoundOn } from '../../../core/panels';
import { CB, ownCarOf } from '../cb';
import { startThumbButtons } from '../controls';
import { cbHostEvent } from '../online/events';
import './carball.css';

export function cbBuildUi(): void {
  document.body.classList.add('carball');
  addTo(
    'score',
    html`<div id="cbhud" role="status" hidden><b class="blue">0</b><b class="clock">3:00</b><b class="orange">0</b></div>`,
  );
  addTo('notes', html`<section id="cbtrain" hidden></section>`);
  addBefore('lower', html`<div id="cbbig" role="status" hidden></div>`);
  addTo(
    'right',
    html`<div id="cbtouch" hidden>
        <button type="button" id="cbbb" aria-label="Буст">🚀</button>
        <button type="button" id="cbcb" aria-label="Камера на мяч">🎯</button>
      </div>
      <div id="cbboost" hidden><span>БУСТ</span> <b>33</b><i></i></div>`,
  );
  addTo('side', html`<section id="cbpanel" class="panel gamebox" hidden></section>`);
  pagePart('cbtrain').addEventListener('pointerdown', event => event.stopPropagation());
  keepPresses(pagePart('cbpanel'));
  startThumbButtons(pagePart('cbbb'), pagePart('cbcb'), pagePart('jumpb'));
  for (const id of ['buildb', 'crysp']) pagePart(id).hidden = true;
}

/** What the child sees while it drives; the school has no score. */
export function showDriving(on: boolean, hasScore = on): void {
  pagePart('cbhud').hidden = !hasScore;
  pagePart('cbboost').hidden = !on;
  pagePart('cbtouch').hidden = !on;
  document.body.classList.toggle('driving', on);
  if (on) pagePart('cbpanel').hidden = true;
  setRoundOn(on);
  cbHud();
}

export function cbHud(): void {
  const { score, clock, ot } = CB;
  const [blue, time, orange] = pagePart('cbhud').children as unknown as [
    HTMLElement,
    HTMLElement,
    HTMLElement,
  ];
  setText(blue, String(score[0]));
  setText(orange, String(score[1]));
  setText(time, ot ? '⚡ ГОЛ РЕШАЕТ' : clockText(Math.max(0, Math.ceil(clock))));
  time.classList.toggle('ot', ot);
  const boost = Math.trunc(ownCarOf(CB)?.boost ?? 0);
  setText(pagePart('cbboost').querySelector('b')!, String(boost));
  pagePart('cbboost').style.setProperty('--full', `${boost}%`);
}

let hiding = 0;

/** Big words in the middle; without seconds they stay. Others in the match see them too. */
export function cbBigText(text: string, sub = '', seconds = 0): void {
  cbHostEvent(['big', text, sub, seconds]);
  const big = pagePart('cbbig');
  big.hidden = text === '';
  if (big.hidden) return;
  fill(big, html`<p>${text}${sub && html`<small>${sub}</small>`}</p>`);
  if (seconds === 0) return;
  clearTimeout(hiding);
  hiding = window.setTimeout(() => {
    big.hidden = true;
  }, seconds * 1000);
}
