import { html } from '../../common/html';
import { leaveHeroOut } from '../characters/own_hero';
import { camera } from '../core/graphics';
import { $, addBefore, onTap, setText } from '../core/hud';
import { orbitPitch, orbitYaw } from '../core/orbit';
import { P } from '../core/player';
import './first_person.css';

const EYES = 1.6;

/** The child sees what its hero sees, with a cross in the middle to aim by, unless it prefers to look from behind. */
export const FIRST_PERSON = { isWanted: true };

export function startFirstPerson(): void {
  addBefore('lower', html`<div id="aim" hidden></div><button type="button" id="viewb" hidden></button>`);
  onTap($('viewb'), () => {
    FIRST_PERSON.isWanted = !FIRST_PERSON.isWanted;
  });
}

/** Where the child looks, as a direction of length 1. */
export function lookAhead(): { x: number; y: number; z: number } {
  const flat = Math.cos(orbitPitch);
  return { x: -Math.sin(orbitYaw) * flat, y: -Math.sin(orbitPitch), z: -Math.cos(orbitYaw) * flat };
}

/**
 * For the `camera` of a place: false leaves it behind the hero. The eyes keep their height over the feet and never
 * sway, which would make some children sick.
 */
export function lookFromEyes(isOn: boolean): boolean {
  const isInside = isOn && FIRST_PERSON.isWanted;
  leaveHeroOut(isInside);
  if (!isInside) return false;
  const { x, y, z } = lookAhead();
  camera.position.set(P.pos.x, P.pos.y + EYES, P.pos.z);
  camera.lookAt(P.pos.x + x, P.pos.y + EYES + y, P.pos.z + z);
  return true;
}

/** The button that changes the view, and the cross. Called every frame. */
export function showViewControls(canChange: boolean, canAim: boolean): void {
  $('viewb').hidden = !canChange;
  $('aim').hidden = !canAim;
  setText($('viewb'), FIRST_PERSON.isWanted ? '🎥 Вид сзади' : '👁️ От первого лица');
}
