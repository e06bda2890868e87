import { html } from '../../../common/html';
import { openDialog } from '../../core/dialog';
import { confetti } from '../../core/motion';
import { tone } from '../../core/tones';
import { lineOf, nuImg, stageName } from '../pets';
import type { NurseryPet } from '../record';
import { nuPetHTML } from './portrait';

// What stands over the screen when a pet has come or grown. The screen under it is up to date already.

export function showHatched(pet: NurseryPet): void {
  confetti();
  tone([523, 659, 784], 0.1);
  const { ic, n, trait } = lineOf(pet);
  openDialog(
    'Новый питомец',
    html`<h2>🥚 Из яйца вылупился…</h2>
      <div class="nu-moment hatching">${nuPetHTML(pet)}<span class="nu-egg" aria-hidden="true">🥚</span></div>
      <h3>${ic} ${n}</h3>
      <p>${trait}</p>
      <button class="btn big" data-close>Здорово!</button>`,
  );
}

/** The pet as it was grows into what it is now. */
export function nuEvo(pet: NurseryPet): void {
  confetti();
  tone([523, 659, 784, 1047], 0.12);
  const { n, fem } = lineOf(pet);
  const before = nuImg({ l: pet.l, st: pet.st - 1 });
  openDialog(
    'Эволюция',
    html`<h2>✨ Эволюция! ✨</h2>
      <div class="nu-moment growing"><img class="nu-before" src="${before}" alt="">${nuPetHTML(pet)}</div>
      <p class="nu-grown">${n} ${fem ? 'стала' : 'стал'} «${stageName(pet).toLowerCase()}»!</p>
      <button class="btn big" data-close>Ура!</button>`,
  );
}
