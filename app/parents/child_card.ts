import type { HeroId } from '../../common/heroes';
import { html, type Markup } from '../../common/html';
import { pl } from '../../common/plural';
import type { SoundSettings } from '../../common/sound';
import { OLDEST, YOUNGEST } from '../core/birthday';
import { API } from '../core/host';
import { rename } from '../core/new_name';
import { $, $$, el, onPress } from '../core/page';
import { resetRecord, S, save } from '../core/profile';
import { go } from '../core/router';
import { changeSound, sndCfg } from '../core/sound_settings';
import { THEMES } from '../core/themes';
import { sClick } from '../core/tones';
import { topbar } from '../core/topbar';
import { needTwoPresses } from '../core/two_presses';
import { dropImg } from '../shell/drawing/album';
import { options } from './options';

const AGES = Array.from({ length: OLDEST - YOUNGEST + 1 }, (_, i) => {
  const age = YOUNGEST + i;
  return [age, `${age} ${pl(age, 'год', 'года', 'лет')}`] as const;
});
const HEROES = Object.values(THEMES).map(({ id, name, cur }) => [id, `${name} (${cur[2]})`] as const);
const RATES = [
  [0.75, 'Медленно'],
  [0.9, 'Обычно'],
  [1.05, 'Быстрее'],
] as const;
const DEFAULT_RATE = 0.9;

type Choices = Parameters<typeof options>[0];
const field = (name: string, label: string, choices: Choices, chosen: string | number): Markup =>
  html`<label class="field">${label}<select name="${name}">${options(choices, chosen)}</select></label>`;
const onOff = (word: string): Choices => [
  ['1', `Включен${word}`],
  ['0', `Выключен${word}`],
];
const volume = (name: 'mVol' | 'sVol', label: string): Markup =>
  html`<label class="field"><span>${label}: <output>${sndCfg()[name]}%</output></span>
    <input type="range" name="${name}" aria-label="${label}" min="0" max="100" step="5" value="${sndCfg()[name]}"></label>`;

/**
 * Who the child is, and how the game speaks and sounds. Sounds change at once, the rest when it is saved; `onSaved`
 * hears of that.
 */
export function childCard(onSaved: () => void): HTMLElement {
  const { tts, voice = 'neural', rate } = S.settings;
  const { mOn, sOn } = sndCfg();
  const card = el(html`<section class="card">
    <h2>Настройки</h2>
    <form class="child-form" novalidate>
      <label class="field">Имя ребёнка<input name="name" maxlength="20" autocomplete="off" value="${S.name}"></label>
      ${field('age', 'Возраст', AGES, S.age ?? 8)}
      ${field(
        'gender',
        'Ребёнок',
        [
          ['f', 'девочка'],
          ['m', 'мальчик'],
        ],
        S.gender ?? 'f',
      )}
      ${field('hero', 'Герой', HEROES, S.hero ?? 'bunny')}
      ${field('tts', 'Озвучка заданий', onOff('а'), Number(tts).toString())}
      ${field(
        'voice',
        'Голос',
        [
          ['neural', 'Живой голос (нейросеть)'],
          ['system', 'Голос Windows'],
        ],
        voice,
      )}
      ${field('rate', 'Скорость голоса', RATES, RATES.some(([each]) => each === rate) ? rate : DEFAULT_RATE)}
      ${!API?.tts && html`<p class="note">Живого голоса на этом устройстве нет: задания читает голос самого устройства.</p>`}
      <fieldset>
        ${field('mOn', '🎵 Фоновая музыка', onOff('а'), Number(mOn).toString())}
        ${volume('mVol', 'Громкость музыки')}
        ${field('sOn', '🔔 Звуки (прыжки, рубка, подбор…)', onOff('ы'), Number(sOn).toString())}
        ${volume('sVol', 'Громкость звуков')}
      </fieldset>
      <div class="actions">
        <button class="btn">Сохранить настройки</button>
        <button class="btn soft" type="button" data-draw>Перерисовать героя</button>
        <button class="btn soft" type="button" data-reset></button>
        <span class="message good" role="status"></span>
      </div>
    </form>
  </section>`);
  const form = $<HTMLFormElement>('form', card)!;
  const saved = $('.message', card)!;
  form.addEventListener('input', () => {
    saved.textContent = '';
  });
  form.addEventListener('submit', event => {
    event.preventDefault();
    keepChild(new FormData(form));
    onSaved();
    saved.textContent = 'Сохранено ✓';
  });
  serveSounds($('fieldset', card)!);
  onPress(card, '[data-draw]', () => go('onboard', 'draw'));
  const reset = $<HTMLButtonElement>('[data-reset]', card)!;
  needTwoPresses(reset, 'Сбросить весь прогресс', 'Точно? Удалятся все рисунки и награды', startAnew);
  return card;
}

function keepChild(form: FormData): void {
  const chosen = (name: string) => String(form.get(name));
  rename(() => {
    S.name = chosen('name').trim() || S.name;
  });
  S.age = Number(chosen('age'));
  S.gender = chosen('gender') as 'f' | 'm';
  S.hero = chosen('hero') as HeroId;
  S.settings.tts = chosen('tts') === '1';
  S.settings.voice = chosen('voice') as 'neural' | 'system';
  S.settings.rate = Number(chosen('rate'));
  save();
  topbar();
}

function serveSounds(controls: HTMLElement): void {
  for (const control of $$<HTMLInputElement | HTMLSelectElement>('input, select', controls)) {
    const name = control.name as keyof SoundSettings;
    control.addEventListener('input', () => {
      const value = Number(control.value);
      changeSound({ [name]: control instanceof HTMLSelectElement ? value === 1 : value });
      const shown = $('output', control.parentElement!);
      if (shown) shown.textContent = `${value}%`;
    });
    if (name === 'sOn' || name === 'sVol') control.addEventListener('change', sClick);
  }
}

function startAnew(): void {
  const drawings = [...S.gallery.map(({ img }) => img), S.avatar ?? ''];
  if (resetRecord()) drawings.forEach(dropImg);
  go('onboard');
}
