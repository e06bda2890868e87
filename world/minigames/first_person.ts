import { html } from '../../common/html';
import { addBefore, addTo, onTap, pagePart, setText } from '../core/hud';
import { orbitPitch, orbitYaw } from '../core/orbit';
import './first_person.css';

/** The child sees what its hero sees, with a cross in the middle to aim by, unless it prefers to look from behind. */
export const FIRST_PERSON = { isWanted: true };

export function startFirstPerson(): void {
  addBefore('screen', html`<div id="aim" hidden></div>`);
  addTo('notes', html`<button type="button" id="viewb" hidden></button>`);
  onTap(pagePart('viewb'), () => {
    FIRST_PERSON.isWanted = !FIRST_PERSON.isWanted;
  });
}

/** Where the child looks, as a direction of length 1. */
export function lookAhead(): { x: number; y: number; z: number } {
  const flat = Math.cos(orbitPitch);
  return { x: -Math.sin(orbitYaw) * flat, y: -Math.sin(orbitPitch), z: -Math.cos(orbitYaw) * flat };
}

/** The button that changes the view, and the cross. Called every frame. */
export function showViewControls(canChange: boolean, canAim: boolean): void {
  pagePart('viewb').hidden = !canChange;
  pagePart('aim').hidden = !canAim;
  setText(pagePart('viewb'), FIRST_PERSON.isWanted ? '🎥 Вид сзади' : '👁️ От первого лица');
}
