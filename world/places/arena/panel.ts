import { AR_MAX_LEVEL, AR_SKILLS } from '../../../common/goods/fighting_skills';
import { html } from '../../../common/html';
import { ensureAudio } from '../../core/audio';
import { addTo, fill, keepPresses, onTap, pagePart } from '../../core/hud';
import { postToParent } from '../../core/parent';
import { leaveZone } from '../../core/place';
import { sfx } from '../../core/sfx';
import { AR_BOTS } from './fighter';
import { arBeginSolo, outcome } from './rounds';
import { AR } from './state';

export function buildPanel(): void {
  addTo('side', html`<div id="arpanel" class="panel gamebox" hidden></div>`);
  keepPresses(pagePart('arpanel'));
}

function show(content: ReturnType<typeof html>, isShort: boolean, taps: Record<string, () => void>): void {
  const panel = pagePart('arpanel');
  fill(panel, content);
  panel.classList.toggle('ar-short', isShort);
  panel.hidden = false;
  for (const [selector, work] of Object.entries(taps)) {
    const button = panel.querySelector<HTMLElement>(selector);
    if (button) onTap(button, work);
  }
}

export function hidePanel(): void {
  pagePart('arpanel').hidden = true;
}

/** Skills, the opponent and the ways to begin. */
export function arLobbyPanel(): void {
  if (AR.ph !== 'lobby') return hidePanel();
  const { lv, bot } = AR.cfg;
  const skills = AR_SKILLS.map(({ icon, name }, i) => {
    const level = lv[i]!;
    return html`<li><span>${icon} ${name}</span><i><i style="width:${(100 * level) / AR_MAX_LEVEL}%"></i></i><b>${level}</b></li>`;
  });
  show(
    html`<h2>Арена героев</h2>
    <div class="gb-body"><p class="ar-sub">Побеждай — получай очки прокачки</p>
    <ul class="ar-skills">${skills}</ul>
    <p>${opponent()}</p>
    ${!AR.net && html`<div class="gb-row ar-bots">${AR_BOTS.map(({ name }, i) => html`<button type="button" data-bot="${i + 1}" class="${i + 1 === bot && 'on'}" aria-pressed="${String(i + 1 === bot)}">${name}</button>`)}</div>`}</div>
    <div class="gb-row">
      ${!AR.net && html`<button type="button" class="big ar-go">⚔️ В бой!</button><button type="button" class="ar-online">🌍 Онлайн-дуэль</button>`}
      <button type="button" class="ar-exit">Выйти</button>
    </div>`,
    false,
    {
      '.ar-go': begin,
      '.ar-online': () => postToParent({ t: 'arOnline' }),
      '.ar-exit': leaveZone,
    },
  );
  for (const chip of pagePart('arpanel').querySelectorAll<HTMLElement>('[data-bot]'))
    onTap(chip, () => choose(Number(chip.dataset['bot'])));
}

function opponent() {
  const { net, foe, cfg } = AR;
  if (!net) return html`🤖 Соперник: <b>${AR_BOTS[cfg.bot - 1]!.name}</b> (${cfg.bot} из ${AR_BOTS.length})`;
  return foe ? html`🥊 Соперник: <b>${foe.name}</b>` : html`⏳ Ждём соперника…`;
}

function choose(step: number): void {
  AR.cfg.bot = step;
  postToParent({ t: 'arBot', n: step });
  arLobbyPanel();
  sfx('click');
}

function begin(): void {
  ensureAudio();
  arBeginSolo();
}

export function resultPanel(): void {
  const title = { 1: 'Победа!', 0.5: 'Ничья', 0: 'Поражение' }[outcome()];
  const line = outcome() === 1 ? 'Ты получил очко прокачки!' : 'Тренируйся и возвращайся!';
  show(
    html`<h2>${title}</h2>
    <p class="ar-score">${AR.score.join(' : ')}</p>
    <p>${line}</p>
    <div class="gb-row">
      ${!AR.net && html`<button type="button" class="big ar-again">🔁 Ещё бой</button>`}
      <button type="button" class="ar-exit">Выйти</button>
    </div>`,
    true,
    { '.ar-again': begin, '.ar-exit': leaveZone },
  );
}
