/*
 * Redraws the whole bar from the open profile and the current screen, so it has to be called again
 * after either changes. Where profiles are chosen it shows only the logo and the name; elsewhere
 * childBar adds the greeting, medals, sound and navigation as far as the profile has them. The
 * sound panel's code is loaded when its button is pressed.
 */
import { html } from '../../common/html';
import { framed, frameOn } from './frames';
import { API } from './host';
import { $, fill, onPress } from './page';
import { TILIMORA_SVG } from './pictures';
import { S } from './profile';
import { screen } from './screens';
import { avatarHTML, CUR, TH } from './themes';
import { toast } from './toast';

/** Redraws the top bar. Buttons that name a screen are routed by the router. */
export function topbar(): void {
  const bar = $('#top');
  if (!bar) return;
  // It shows the settings of the child who opened it.
  $('#sndpop')?.remove();
  const choosing = screen === 'profiles';
  // `||` gives an empty hero the bunny too, as heroPic does.
  document.body.dataset['hero'] = choosing ? '' : S.hero || 'bunny';
  fill(bar, choosing ? html`${TILIMORA_SVG(40)}<b class="hello">Тилимора</b>` : childBar());
  onPress(bar, '.sndtop', openSound);
}

function openSound(): void {
  // The second handler hears only a failed load; an error thrown by sndPanel itself doesn't bring
  // this notice.
  import('./sound_panel').then(
    panel => panel.sndPanel(),
    () => toast('Не получилось открыть. Проверь интернет и попробуй ещё раз.'),
  );
}

const childBar = () => html`
  <button class="avatar" aria-label="На главную" ${S.onboarded && html`data-go="home"`}>${framed(avatarHTML(46), frameOn())}</button>
  <b class="hello">${S.name ? html`<span>Привет, </span>${S.name}!` : 'Тилимора'}</b>
  ${
    S.hero &&
    html`<span class="medals" title="${TH().cur[2]}">${CUR()}<b id="carrotN">${S.carrots}</b></span>
      <button class="sndtop" title="Звук и музыка" aria-label="Звук и музыка">🔊</button>`
  }
  ${screen !== 'home' && S.onboarded && html`<button class="homebtn" data-go="home" aria-label="Домой">🏠</button>`}
  ${API && html`<button class="homebtn" data-go="profiles" aria-label="Игроки" title="Сменить игрока">👥</button>`}`;
