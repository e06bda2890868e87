import { html, type Markup } from '../../../common/html';
import { lineOf, nuImg, nuIsPrem } from '../pets';
import type { NurseryPet } from '../record';

/** A pet as big as its stage, in the glow of its line. */
export function nuPetHTML(pet: NurseryPet): Markup {
  const isRare = nuIsPrem(pet);
  const look = isRare ? 'rare' : `st${pet.st}`;
  return html`<span class="nupet ${look}" style="--pet: ${lineOf(pet).col}">
    <img src="${nuImg(pet)}" alt="" draggable="false">
    <i>✨</i><i>✨</i>${(isRare || pet.st === 2) && html`<i>⭐</i>`}</span>`;
}
