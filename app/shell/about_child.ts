import { HERO_IDS, type HeroId } from '../../common/heroes';
import { html, type Markup } from '../../common/html';
import { OLDEST, YOUNGEST } from '../core/birthday';
import { $$, onPress } from '../core/page';
import type { ProfileState } from '../core/profile';
import { heroPic, THEMES } from '../core/themes';
import { tone } from '../core/tones';

type Gender = NonNullable<ProfileState['gender']>;

const AGES = Array.from({ length: OLDEST - YOUNGEST + 1 }, (_, i) => YOUNGEST + i);
const GENDERS: readonly [Gender, string][] = [
  ['f', '👧 Девочка'],
  ['m', '👦 Мальчик'],
];

/** The attributes of one of several buttons that exclude each other. */
const choice = (look: 'chip' | 'hero-card', on: boolean) =>
  html`type="button" class="${look}${on && ' on'}" aria-pressed="${String(on)}"`;

/** One card for each hero; it carries the hero's id in `data-hero`. */
export function heroCards(selected: HeroId | null): Markup {
  return html`<div class="heroes">${HERO_IDS.map(
    id => html`<button ${choice('hero-card', id === selected)} data-hero="${id}">
      ${heroPic(id, 130)}<b>${THEMES[id].name}</b><small>${THEMES[id].tag}</small>
    </button>`,
  )}</div>`;
}

export function genderChips(selected: Gender | null): Markup {
  return html`<div class="chips" role="group" aria-label="Девочка или мальчик">${GENDERS.map(
    ([id, label]) => html`<button ${choice('chip', id === selected)} data-gender="${id}">${label}</button>`,
  )}</div>`;
}

export function ageChips(selected: number | null): Markup {
  return html`<div class="chips ages" role="group" aria-label="Возраст">${AGES.map(
    age => html`<button ${choice('chip', age === selected)} data-age="${age}">${age}</button>`,
  )}</div>`;
}

/** Lets a press on one of the matching buttons take the mark from the others, and reports the pressed one. */
export function onChoice(root: HTMLElement, selector: string, chosen: (button: HTMLElement) => void): void {
  const buttons = $$(selector, root);
  onPress(root, selector, pressed => {
    for (const button of buttons) {
      button.classList.toggle('on', button === pressed);
      button.setAttribute('aria-pressed', String(button === pressed));
    }
    chosen(pressed);
  });
}

/** Makes the age and gender chips inside a root exclusive and reports what is pressed. */
export function wireChips(
  root: HTMLElement,
  ageChosen: (age: number) => void,
  genderChosen: (gender: Gender) => void,
): void {
  onChoice(root, '[data-age]', chip => {
    const age = Number(chip.dataset['age']);
    tone([520 + 30 * age], 0.07);
    ageChosen(age);
  });
  onChoice(root, '[data-gender]', chip => genderChosen(chip.dataset['gender'] as Gender));
}
