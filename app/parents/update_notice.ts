import { html } from '../../common/html';
import { API, type UpdateOffer, VERSION } from '../core/host';
import { $, el, onPress } from '../core/page';
import { screen } from '../core/screens';
import { startUpdate, updDialog } from './update_dialog';
import { updUrl } from './update_feed';
import { UPD } from './update_state';
import './updates.css';

const FIRST_CHECK = 4000;
const EVERY = 3 * 60 * 60 * 1000;
/** A visit at home checks again after so long. */
const FRESH = 5 * 60 * 1000;

/** Looks for a new version, and tells of it where the child isn't busy. */
export async function updCheck(): Promise<void> {
  if (!API || UPD.busy) return;
  UPD.t = Date.now();
  const answer = await ask();
  if (!answer?.ok || !answer.newer) return;
  UPD.info = answer;
  updBadge();
  updBanner();
  if (UPD.shown || (screen !== 'profiles' && screen !== 'home') || $('.dialog')) return;
  UPD.shown = true;
  updDialog();
}

async function ask(): Promise<UpdateOffer | undefined> {
  try {
    return await API?.updCheckWeb?.(updUrl());
  } catch {
    // The next check may have more luck.
    return undefined;
  }
}

function updBadge(): void {
  if (!UPD.info) return;
  if (!UPD.badge) {
    UPD.badge = el(html`<button class="upd-badge" aria-label="Доступно обновление игры"></button>`);
    UPD.badge.addEventListener('click', updDialog);
    document.body.append(UPD.badge);
  }
  UPD.badge.textContent = `🔔 Обновление ${UPD.info.version}`;
}

/** Shows the new version at the top of the home screen. */
export function updBanner(): void {
  const home = $('.home:has(.dock)');
  if (!home) return;
  $('.upd-banner', home)?.remove();
  if (!UPD.info) return;
  const banner = el(html`<section class="card upd-banner" role="status">
    <span class="upd-icon" aria-hidden="true">🎉</span>
    <p><b>Вышла новая версия ${UPD.info.version}!</b>
      <small>Сейчас у вас ${VERSION}. Прогресс, рисунки и медали сохранятся.</small></p>
    <div class="actions"><button class="btn soft" data-news>Что нового</button><button class="btn" data-update>⬇️ Обновить</button></div>
  </section>`);
  onPress(banner, '[data-news]', updDialog);
  onPress(banner, '[data-update]', () => {
    updDialog();
    startUpdate();
  });
  home.prepend(banner);
}

/** What a visit at home does about updates. */
export function updateAtHome(): void {
  updBanner();
  if (Date.now() - (UPD.t ?? 0) > FRESH) setTimeout(() => void updCheck(), 800);
}

export function startUpdateChecks(): void {
  setTimeout(() => void updCheck(), Math.max(0, FIRST_CHECK - performance.now()));
  setInterval(() => void updCheck(), EVERY);
}
