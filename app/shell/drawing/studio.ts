/*
 * Runs the free drawing screen: a pad with a prompt, and after saving a card with the picture in
 * its place. The picture goes from the pad to `saveDrawing` and then straight into the card. A
 * `task` may bring its own prompt and title; without a prompt one is picked at random.
 */
import { html } from '../../../common/html';
import { pick } from '../../../common/random';
import { g } from '../../core/levels';
import { confetti, enter } from '../../core/motion';
import { $, app, fill, onPress } from '../../core/page';
import { go } from '../../core/router';
import type { ScreenArgs } from '../../core/screens';
import { CUR, TH } from '../../core/themes';
import { sWin } from '../../core/tones';
import { MEDALS_FOR_DRAWING, saveDrawing } from './album';
import './album.css';
import { makePad } from './pad';

/**
 * A function, so that `g` chooses between the two forms when the screen opens and not when the
 * module loads.
 */
const prompts = () => [
  'Нарисуй свой любимый день',
  'Нарисуй Бусю и Тимку',
  'Нарисуй свою семью',
  'Нарисуй, какая сейчас погода',
  `Нарисуй дом, в котором ты ${g('хотела', 'хотел')} бы жить`,
  'Нарисуй свою любимую еду',
];

export function renderStudio(task: ScreenArgs['studio']): void {
  const root = fill(
    app(),
    html`<div class="studio">
      <header class="stephead"><span class="ic">🎨</span><div><h1>Рисовалка</h1>
        <p>Новые цвета и наклейки покупаются за ${TH().cur[1]}</p></div></header>
      <div class="place"></div>
    </div>`,
  );
  const place = $('.place', root) as HTMLElement;
  makePad(place, {
    prompt: task?.prompt ?? pick(prompts()),
    onSave(picture) {
      saveDrawing(picture, task?.title);
      sWin();
      confetti();
      showSaved(place, picture);
    },
  });
}

/**
 * Fills the element that held the pad, so the pad and its sheet leave the page.
 */
function showSaved(place: HTMLElement, picture: string): void {
  fill(
    place,
    html`<section class="card middle">
      <h2>Рисунок в альбоме! +${MEDALS_FOR_DRAWING} ${CUR()}</h2>
      <img class="drawing" src="${picture}" alt="Твой рисунок">
      <div class="actions">
        <button class="btn again">Нарисовать ещё</button>
        <button class="btn soft" data-go="gallery">🖼️ Мой альбом</button>
      </div>
    </section>`,
  );
  // No task is handed on, so the next drawing gets a picked prompt.
  onPress(place, '.again', () => go('studio'));
  scrollTo(0, 0);
  enter(place.firstElementChild as HTMLElement);
}
