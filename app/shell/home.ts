/*
 * Draws the daily landing screen: the day's mission and its progress, the subjects, the games and
 * a dock of further sections. Before that, a child with an unfinished profile is sent to the
 * screen that completes it. Small functions put the markup together from `S` and the day's plan.
 * Buttons with `data-go` name their target themselves, while subject and game buttons get their
 * listeners after the page is filled, as they don't exist earlier.
 */
import { html, type Markup } from '../../common/html';
import { pl } from '../../common/plural';
import type { SubjectId } from '../../common/question';
import { g, L } from '../core/levels';
import { app, fill, onPress } from '../core/page';
import { type DayPlan, S } from '../core/profile';
import { go } from '../core/router';
import type { ScreenName } from '../core/screens';
import { streak } from '../core/streak';
import { SUBJECTS } from '../core/subjects';
import { heroPic } from '../core/themes';
import { worldAvailable } from '../world_launcher/availability';
import { openGame } from '../world_launcher/game_cards';
import { gamePicture } from '../world_launcher/game_picture';
import { homeGames } from '../world_launcher/home_games';
import { AWARDS, checkAwards } from './awards';
import { dayTitle, ensureDay, STEPS } from './day_plan';
import './home.css';
import './dock.css';

/**
 * `target` goes into `data-go`, so it must be the name of a screen. The order here is the order in
 * the dock.
 */
const DOCK: readonly (readonly [icon: string, name: string, target: ScreenName])[] = [
  ['🛍️', 'Магазин', 'shop'],
  ['🎨', 'Рисовалка', 'studio'],
  ['🖼️', 'Мой альбом', 'gallery'],
  ['🏆', 'Награды', 'awards'],
  ['🎉', 'События', 'events'],
  ['🏅', 'Рейтинг', 'rating'],
  ['⚙️', 'Настройки', 'parent'],
];

/** Where a child lands every day. */
export function renderHome(): void {
  // Asked first, because a newcomer may lack age and hero too and would otherwise land on the
  // `age` screen instead of the onboarding.
  if (!S.onboarded) return go('onboard');
  // Runs before the page is drawn, since `missionStats` reads the number of awards from `S.awards`
  // during the drawing.
  if (S.age && S.hero) checkAwards();
  if (!S.age || !S.hero || !S.gender) return go('age');
  fill(
    app(),
    html`<div class="home">
      ${missionCard(ensureDay())}
      <section class="motiv"><span class="motiv-icon">🏅</span>
        <p><b>Проходи задания — получай медали!</b> <span>Лёгкое задание — 1 медаль, среднее — 5, сложное — 10. На медали в Лавке героев можно купить одежду, снаряжение и питомцев для игры.</span></p>
        <button class="btn soft" data-go="shop">🛍️ В Лавку</button></section>
      <section><h2>Уроки</h2><div class="tiles patches">${SUBJECTS.map(patch)}</div></section>
      ${worldAvailable() ? gamesSection() : campfireButton()}
      <nav class="dock tiles2" aria-label="Разделы">${DOCK.map(
        ([icon, name, target]) =>
          html`<button data-go="${target}" ${target === 'parent' && html`class="quieter"`}><span>${icon}</span>${name}</button>`,
      )}</nav>
    </div>`,
  );
  onPress(app(), '[data-subject]', button => go('subject', button.dataset['subject'] as SubjectId));
  onPress(app(), '[data-game]', button => openGame(button.dataset['game'] ?? ''));
}

function missionCard(plan: DayPlan): Markup {
  const stone = ({ ic, t }: (typeof STEPS)[number], i: number) => {
    // At step 2, stones 0 and 1 are done, stone 2 is the current one and the later ones get no
    // class. A finished plan marks all stones as done, whatever its step says.
    const state = plan.done || i < plan.step ? 'done' : i === plan.step ? 'now' : '';
    return html`<li class="${state}" ${state === 'now' && html`aria-current="step"`}><span class="stone">${ic}</span><small>${t}</small></li>`;
  };
  // Parts written as a condition with `&&` count on `html` leaving out `false`. At step 0 the
  // button reads "Начать приключение дня", from step 1 on "Продолжить приключение".
  return html`<section class="mission">
    <button class="crest" data-go="shop" title="Лавка героев" aria-label="Лавка героев">${heroPic(S.hero, 150)}</button>
    <h1>${missionHeading(plan)}</h1>
    <ol class="trail" aria-label="Шаги приключения дня">${STEPS.map(stone)}</ol>
    <div class="actions">${
      plan.done
        ? html`<button class="btn big gold" data-go="studio">🎨 Порисовать</button><button class="btn big soft" data-go="awards">🏆 Мои награды</button>`
        : html`<button class="btn big gold" data-go="adventure">${plan.step === 0 ? 'Начать' : 'Продолжить'} приключение${plan.step === 0 && ' дня'}</button><span>около 25 минут</span>`
    }</div>
    ${missionStats()}
  </section>`;
}

function missionHeading(plan: DayPlan): string {
  // A finished day is handled first, so the step number matters only while the plan is open.
  if (plan.done) {
    return `Сегодняшнее приключение пройдено! Ты ${g('умница', 'молодец')}. Можно порисовать или потренироваться ещё.`;
  }
  if (plan.step === 0) return `Сегодня читаем: «${dayTitle(plan)}». ${g('Готова?', 'Готов?')}`;
  return `Мы остановились на шаге «${STEPS[plan.step]?.t}». Продолжим?`;
}

function missionStats(): Markup {
  // `pl` takes the Russian forms for 1, 2 and 5, as in 1 день, 2 дня, 5 дней.
  const days = streak();
  return html`<ul class="mstats">
    <li><span>🔥</span> <b>${days}</b> ${pl(days, 'день', 'дня', 'дней')} подряд</li>
    <li><span>📅</span> <b>${S.days.length}</b> ${pl(S.days.length, 'занятие', 'занятия', 'занятий')}</li>
    <li><span>🏆</span> <b>${S.awards.length}</b> из ${AWARDS.length} наград</li>
  </ul>`;
}

/**
 * The id serves twice: as a class for the styles and as `data-subject`, which the listener in
 * `renderHome` passes to the subject screen.
 */
const patch = ([id, icon, name]: (typeof SUBJECTS)[number]) =>
  html`<button class="patch ${id}" data-subject="${id}"><span class="pi">${icon}</span><b>${name}</b><small>уровень ${L(id)}</small></button>`;

/**
 * The tiles from `homeGames()` open through `data-game` and the listener in `renderHome`. The last
 * tile is fixed and leads to the `coop` screen by `data-go`.
 */
function gamesSection(): Markup {
  return html`<section aria-label="Игры"><h2>🎮 Игры</h2><div class="tiles games">
    ${homeGames().map(
      ([id, icon, name, tag, colour]) =>
        html`<button class="game" data-game="${id}" style="--game:${colour}" aria-label="Играть: ${name}">
        ${gamePicture(id)}<span class="tag">${tag}</span><span class="play" aria-hidden="true">▶</span><b>${icon} ${name}</b></button>`,
    )}
    <button class="game" data-go="coop" style="--game:#5B4BC4">${gamePicture('friends')}
      <span class="tag">🔑 По коду · Wi-Fi</span><b>👫 Играть с друзьями</b></button>
  </div></section>`;
}

/**
 * Stands in for the games when `worldAvailable()` is false, and leads to the same screen as their
 * last tile.
 */
const campfireButton = () =>
  html`<button class="act" data-go="coop"><span class="ic">🔥</span><span><b>Игры</b><small>Игры и «Ночи у костра» — один или с друзьями</small></span></button>`;
