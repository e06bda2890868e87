/*
 * Leads a new child through the first run: a form for name, birth date and gender, then the choice
 * or the drawing of a hero. The form writes its values into `S` together, once they have passed
 * the checks, and goes on to the step `hero`. Both ways to a hero end in `finish`, which marks the
 * profile as onboarded, saves it and goes home.
 */
import type { HeroId } from '../../common/heroes';
import { html } from '../../common/html';
import { ageFromBirth, OLDEST, YOUNGEST } from '../core/birthday';
import { $, app, fill, onPress } from '../core/page';
import { S, save } from '../core/profile';
import { go, lazy } from '../core/router';
import { onlineBase } from '../core/server_link';
import { speak } from '../core/speech';
import { sWin } from '../core/tones';
import { topbar } from '../core/topbar';
import './arrival.css';
import { genderChips, heroCards, wireChips } from './about_child';
import { openRestore } from './restore';

/**
 * Only the lower bound of the date picker. The form is `novalidate`, so an earlier date that is
 * typed in is still judged by the age alone.
 */
const FIRST_BIRTH = '2005-01-01';
const LONGEST_LIFE = 110;

/** The latest birth date that can be chosen: five years ago. */
export function birthMax(now = new Date()): string {
  // A copy, because `setFullYear` changes a date in place and would alter the caller's.
  const latest = new Date(now);
  latest.setFullYear(latest.getFullYear() - 5);
  // The first ten characters of the ISO text are the date, as in 2021-09-10, the form a date field
  // takes for `max`.
  return latest.toISOString().slice(0, 10);
}

/** The first-run screens: about the child, then the hero; any other step draws the hero. */
export function renderOnboard(step?: string): void | Promise<void> {
  if (!step || step === '1') renderAboutYou();
  else if (step === 'hero') renderHeroChoice();
  else return drawHero(undefined);
}

/**
 * The `import()` sits inside a function, so the drawing code is not loaded together with this
 * module.
 */
const drawHero = lazy(
  () => import('./drawing/hero_drawing'),
  drawing => drawing.renderHeroDrawing(finish),
);

function renderAboutYou(): void {
  // Held apart from `S` until the form is sent. It starts with the stored value, so the chips and
  // the check below begin from the same answer.
  let gender = S.gender;
  const root = fill(
    app(),
    html`<section class="card middle">
      <img src="img/icon-512.webp" width="150" height="150" alt="">
      <h1>Добро пожаловать в Тилимору!</h1>
      <p>Каждый день здесь можно читать, считать, узнавать новое и получать награды за задания. А ещё — 3D-остров, игры и приключения с друзьями.</p>
      <form class="about-form" novalidate>
        <label class="field">Как тебя зовут?
          <input id="nm" maxlength="20" placeholder="Твоё имя" autocomplete="off" value="${S.name}">
        </label>
        <label class="field">Дата рождения
          <input id="bd" type="date" min="${FIRST_BIRTH}" max="${birthMax()}" value="${S.birth}">
        </label>
        <div class="field">Ты… ${genderChips(gender)}</div>
        <p class="message" role="status"></p>
        <button class="btn big">Дальше →</button>
      </form>
      <p class="note">Нажимая «Дальше», ты вместе с родителями соглашаешься с
        <a href="${onlineBase()}/legal/privacy" target="_blank" rel="noopener">Политикой конфиденциальности</a> и
        <a href="${onlineBase()}/legal/terms" target="_blank" rel="noopener">Пользовательским соглашением</a>.</p>
      <button class="btn quiet" id="restore">🔑 У меня уже есть код восстановления</button>
    </section>`,
  );
  const nameField = $('#nm', root) as HTMLInputElement;
  const birthField = $('#bd', root) as HTMLInputElement;
  const message = $('.message', root) as HTMLElement;
  // Marks the given field and clears the other. Without a field both marks go, and an empty text
  // takes the complaint back.
  const complain = (text: string, field?: HTMLInputElement) => {
    for (const each of [nameField, birthField]) each.classList.toggle('wrong', each === field);
    message.textContent = text;
    field?.focus();
  };

  wireChips(
    root,
    () => {},
    chosen => {
      gender = chosen;
    },
  );
  birthField.addEventListener('input', () => complain(''));
  $('form', root)?.addEventListener('submit', event => {
    event.preventDefault();
    const name = nameField.value.trim();
    const birth = birthField.value;
    const age = ageFromBirth(birth);
    // The checks stop at the first failure, so one complaint shows at a time and `S` stays
    // untouched.
    if (!name) return complain('Напиши своё имя', nameField);
    // A half-typed year is a date of long ago.
    if (!age || age > LONGEST_LIFE) return complain('Введи свою дату рождения', birthField);
    // The picker allows dates from five years ago, so a five-year-old's true date can be entered
    // and leads to this message.
    if (age < YOUNGEST) return complain('Игра для детей от 6 лет. Попроси помощи у родителей');
    if (!gender) return complain('Выбери: девочка или мальчик');
    // The age is capped, so 21 years are stored as 17, while `birth` keeps the date as entered.
    Object.assign(S, { name, birth, age: Math.min(age, OLDEST), gender });
    save();
    topbar();
    go('onboard', 'hero');
  });
  onPress(root, '#restore', () => void openRestore(undefined));
  nameField.focus({ preventScroll: true });
  speak('Добро пожаловать в Тилимору! Как тебя зовут?');
}

function renderHeroChoice(): void {
  const root = fill(
    app(),
    html`<section class="card middle wide">
      <h1>${S.name}, выбери своего героя!</h1>
      <p>Герой будет с тобой во всех заданиях. Потом его можно поменять в разделе «Настройки».</p>
      ${heroCards(S.hero)}
    </section>`,
  );
  speak('Выбери своего героя: зайчик, гимнастка или космонавт.');
  onPress(root, '.hero-card', card => {
    // Set before `finish`, which saves and goes home, where a missing hero would lead to the `age`
    // screen.
    S.hero = card.dataset['hero'] as HeroId;
    finish();
    sWin();
  });
}

function finish(): void {
  // Has to come before `go('home')`, because the home screen sends a child who is not yet
  // onboarded back here.
  S.onboarded = true;
  save();
  go('home');
}
