/*
 * Shows a form for age, gender and hero, filled with what the profile already holds. Choices go
 * into local variables first; the button copies them to the profile together, saves and goes home.
 */
import type { HeroId } from '../../common/heroes';
import { html } from '../../common/html';
import { $, app, fill, onPress } from '../core/page';
import { S, save } from '../core/profile';
import { go } from '../core/router';
import { heroPic } from '../core/themes';
import './arrival.css';
import { ageChips, genderChips, heroCards, onChoice, wireChips } from './about_child';

/** Asks a child whose profile lacks the age, the gender or the hero. */
export function renderAge(): void {
  // These are working copies: leaving the screen without pressing the button changes nothing in
  // the profile.
  let { age, gender, hero } = S;
  const root = fill(
    app(),
    html`<section class="card middle">
      ${heroPic(hero, 140, true)}
      <h1>${S.name || 'Привет'}, в игре много нового!</h1>
      <p>Появились английский язык, герои и награды, а задания теперь подбираются по возрасту. Расскажи о себе:</p>
      <div class="field">Сколько тебе лет? ${ageChips(age)}</div>
      <div class="field">Ты… ${genderChips(gender)}</div>
      <div class="field">Твой герой ${heroCards(hero)}</div>
      <p class="message" role="status"></p>
      <button class="btn big" id="ready">Готово →</button>
    </section>`,
  );
  wireChips(
    root,
    chosen => {
      age = chosen;
    },
    chosen => {
      gender = chosen;
    },
  );
  onChoice(root, '.hero-card', card => {
    hero = card.dataset['hero'] as HeroId;
  });
  onPress(root, '#ready', () => {
    // One missing answer is enough to stop here, with a message and nothing saved. The form stays
    // open with the choices made so far.
    if (!age || !gender || !hero) {
      ($('.message', root) as HTMLElement).textContent = 'Выбери возраст, «девочка» или «мальчик» и героя';
      return;
    }
    Object.assign(S, { age, gender, hero });
    save();
    go('home');
  });
}
