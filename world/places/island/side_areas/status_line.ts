import { html } from '../../../../common/html';
import { addTo, pagePart, setText } from '../../../core/hud';
import { orbitYaw } from '../../../core/orbit';
import { P } from '../../../core/player';
import type { Point } from '../../../core/world_record';
import './status_line.css';

/** A line at the top that tells how a run goes. */
export interface StatusLine {
  /** With an arrow that leads to a point. */
  show(text: string, to: Point): void;
  hide(): void;
}

export function addStatusLine(id: string): StatusLine {
  addTo('notes', html`<div id="${id}" class="run-status" hidden></div>`);
  const line = pagePart(id);
  return {
    show(text, { x, z }) {
      setText(line, text);
      const way = orbitYaw - Math.PI - Math.atan2(x - P.pos.x, z - P.pos.z);
      line.style.setProperty('--way', `${way.toFixed(2)}rad`);
      line.hidden = false;
    },
    hide() {
      line.hidden = true;
    },
  };
}

/** Seconds as the child reads them: 12,5. */
export const inTenths = (seconds: number): string => seconds.toFixed(1).replace('.', ',');
