/*
 * Draws the rating screen, with its choice of scope and tab above one table. The local table is
 * ready at once, while the shared one is filled in when the server has answered. Tab and scope are
 * kept in no variable of the module: they travel as arguments and in the data attributes of the
 * buttons, and each press draws the whole screen anew from them.
 */
import { html, type Markup } from '../../common/html';
import { API } from '../core/host';
import { $, $$, app, fill, onPress } from '../core/page';
import { cloudOn } from '../core/server_link';
import { LOCAL_HINTS, localRating } from './local_rating';
import './rating.css';
import { SHARED_HINTS, sharedRating } from './shared_rating';
import { isWinTab, RATING_TABS, type RatingTab, WIN_TABS } from './tabs';

/**
 * The keys are written into data-scope and read back as a Scope, so the buttons of the shared
 * table must use the same ones.
 */
const SCOPES = { all: '🌍 Все игроки', local: '🏠 На этом компьютере' };
type Scope = keyof typeof SCOPES;

/**
 * Where the browser doesn't tell whether it is online, it is taken to be.
 */
const firstScope = (): Scope => (cloudOn() && navigator.onLine !== false ? 'all' : 'local');

/** Who has most: among all players, or among the children of this computer. */
export function renderRating(tab: RatingTab = 'week', scope: Scope = firstScope()): void {
  if (scope === 'all') return void renderRatingAll(tab);
  const line = API
    ? 'Игроки на этом компьютере'
    : 'Здесь пока только ты — общий рейтинг — на вкладке «Все игроки»';
  drawRating(tab, scope, line, LOCAL_HINTS[tab], localRating(tab));
}

/**
 * The loading card is drawn before the request, so the choices can be used during the wait.
 */
async function renderRatingAll(tab: RatingTab): Promise<void> {
  const loading = html`<section class="card" role="status">Загружаем рейтинг…</section>`;
  const body = drawRating(tab, 'all', 'Все игроки «Тилиморы»', SHARED_HINTS[tab], loading);
  const table = await sharedRating(tab);
  // A press meanwhile has drawn a new screen. Without this check the buttons of the old answer
  // would be wired up for a table no longer shown.
  if (!body.isConnected) return;
  fill(body, table);
  // These are the buttons of the failure card: "all" asks again, "local" changes to this computer,
  // both with the same tab.
  onPress(body, '[data-scope]', button => renderRating(tab, button.dataset['scope'] as Scope));
}

/** Draws the screen and hands back the place of its table. */
function drawRating(
  tab: RatingTab,
  scope: Scope,
  line: string,
  hint: string | undefined,
  table: Markup,
): HTMLElement {
  // For a single game such as "w_race" the upper row marks "wins", and the chips below mark the
  // game itself.
  const root = fill(
    app(),
    html`<div class="rating">
      <header class="stephead"><span class="ic">🏅</span><div><h1>Рейтинг героев</h1><p>${line}</p></div></header>
      <div class="rating-choice">
        ${ratingScopeSeg(scope)}
        <div class="segs rating-tabs" role="tablist" aria-label="Что сравниваем">${choices(RATING_TABS, 'tab', isWinTab(tab) ? 'wins' : tab, 'segb')}</div>
        ${isWinTab(tab) && winChips(tab)}
      </div>
      ${hint && html`<p class="note">${hint}</p>`}
      <div class="rating-body">${table}</div>
    </div>`,
  );
  const choice = $('.rating-choice', root)!;
  onPress(choice, 'button', button => {
    // A button carries either a tab or a scope; the one it lacks stays as it is.
    const { tab: newTab = tab, scope: newScope = scope } = button.dataset;
    // The position has to be taken before the new drawing removes this button. It still fits
    // afterwards, because the chips, which come and go, stand last.
    const i = $$('button', choice).indexOf(button);
    renderRating(newTab as RatingTab, newScope as Scope);
    // Whoever works by keyboard goes on from the same choice, and a row that can be moved shows it.
    $$('.rating-choice button')[i]?.focus();
  });
  return $('.rating-body', root)!;
}

const ratingScopeSeg = (scope: Scope): Markup =>
  html`<div class="segs" role="tablist" aria-label="Чей рейтинг">${choices(SCOPES, 'scope', scope, 'segb')}</div>`;

const winChips = (tab: RatingTab): Markup =>
  html`<div class="chips" role="tablist" aria-label="Где победы">${choices(WIN_TABS, 'tab', tab, 'chip')}</div>`;

/**
 * Selected is written out with String, since a bare false is drawn as nothing and the attribute
 * would be left empty.
 */
const choices = (labels: Record<string, string>, name: 'tab' | 'scope', chosen: string, look: string) =>
  Object.entries(labels).map(([id, label]) => {
    const on = id === chosen;
    return html`<button class="${look} ${on && 'on'}" role="tab" aria-selected="${String(on)}" data-${name}="${id}">${label}</button>`;
  });
