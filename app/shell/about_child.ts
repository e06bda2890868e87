import type { HeroId } from '../../common/heroes';
import { HERO_IDS } from '../../common/heroes';
import { html, type Markup } from '../../common/html';
import { $$ } from '../core/page';
import type { ProfileState } from '../core/profile';
import { heroPic, THEMES } from '../core/themes';
import { tone } from '../core/tones';

type Gender = NonNullable<ProfileState['gender']>;

const AGES = Array.from({ length: 12 }, (_, i) => i + 6);
const GENDERS: readonly [Gender, string][] = [
  ['f', '👧 Девочка'],
  ['m', '👦 Мальчик'],
];

const mark = (on: boolean) => html`class="chip${on && ' on'}" aria-pressed="${String(on)}"`;

/** One card for each hero; it carries the hero's id in `data-hero`. */
export function heroCards(selected: HeroId | null): Markup {
  return html`<div class="heroes">${HERO_IDS.map(
    id => html`<button type="button" class="hero-card${id === selected && ' on'}" data-hero="${id}" aria-pressed="${String(id === selected)}">
      ${heroPic(id, 130)}<b>${THEMES[id].name}</b><small>${THEMES[id].tag}</small>
    </button>`,
  )}</div>`;
}

export function genderChips(selected: Gender | null): Markup {
  return html`<div class="chips" role="group" aria-label="Девочка или мальчик">${GENDERS.map(
    ([id, label]) =>
      html`<button type="button" ${mark(id === selected)} data-gender="${id}">${label}</button>`,
  )}</div>`;
}

export function ageChips(selected: number | null): Markup {
  return html`<div class="chips ages" role="group" aria-label="Возраст">${AGES.map(
    age => html`<button type="button" ${mark(age === selected)} data-age="${age}">${age}</button>`,
  )}</div>`;
}

/** Marks one of several buttons that exclude each other. */
export function choose(buttons: readonly HTMLElement[], chosen: HTMLElement): void {
  for (const button of buttons) {
    button.classList.toggle('on', button === chosen);
    button.setAttribute('aria-pressed', String(button === chosen));
  }
}

/** Makes the age and gender chips inside a root exclusive and reports what is pressed. */
export function wireChips(
  root: HTMLElement,
  ageChosen: (age: number) => void,
  genderChosen: (gender: Gender) => void,
): void {
  const wire = (selector: string, chosen: (chip: HTMLElement) => void) => {
    const chips = $$(selector, root);
    for (const chip of chips) {
      chip.addEventListener('click', () => {
        choose(chips, chip);
        chosen(chip);
      });
    }
  };
  wire('[data-age]', chip => {
    const age = Number(chip.dataset['age']);
    tone([520 + 30 * age], 0.07);
    ageChosen(age);
  });
  wire('[data-gender]', chip => genderChosen(chip.dataset['gender'] as Gender));
}
