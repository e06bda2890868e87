import { html } from '../../common/html';
import { addTo, pagePart, setText } from './hud';
import './nav_arrow.css';
import { orbitYaw } from './orbit';
import { P } from './player';

interface Aim {
  label: string;
  x: number;
  z: number;
}

let aim: Aim | null = null;

/** Shows the way for one frame: called again in each, by whoever still wants it. The first of a frame wins. */
export function pointArrow(label: string, { x, z }: { x: number; z: number }): void {
  aim ??= { label, x, z };
}

/** After all who may point somewhere. */
export function showArrow(): void {
  const arrow = document.getElementById('navarrow') ?? build();
  if (arrow.hidden === (aim !== null)) arrow.hidden = aim === null;
  if (!aim) return;
  const [dx, dz] = [aim.x - P.pos.x, aim.z - P.pos.z];
  const [sign, label, distance] = arrow.children as unknown as HTMLElement[];
  sign!.style.rotate = `${(orbitYaw - Math.PI - Math.atan2(dx, dz)).toFixed(2)}rad`;
  setText(label!, aim.label);
  setText(distance!, `${Math.round(Math.hypot(dx, dz))} м`);
  aim = null;
}

function build(): HTMLElement {
  addTo('notes', html`<div id="navarrow" hidden><i>⬆</i><span></span><b></b></div>`);
  return pagePart('navarrow');
}
