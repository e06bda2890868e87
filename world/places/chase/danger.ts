import { html } from '../../../common/html';
import { clamp } from '../../../common/numbers';
import { $, addBefore } from '../../core/hud';
import { sfx } from '../../core/sfx';
import './danger.css';

/** A catcher is heard from so far away, and no louder than from there. */
const HEARD_FROM = 18;
const LOUDEST = 3;

/** Seconds to the next heartbeat. */
let next = 0;
let shown = 0;

export function startDanger(): void {
  addBefore('screen', html`<div id="danger"></div>`);
}

/** The heart beats faster, and the picture's edge glows, as the nearest catcher comes. Called every frame. */
export function feelDanger(distance: number, dt: number): void {
  const near = clamp((HEARD_FROM - distance) / (HEARD_FROM - LOUDEST), 0, 1);
  const glow = Math.round(near * 20) / 20;
  if (glow !== shown) $('danger').style.opacity = String(glow);
  shown = glow;
  next -= dt;
  if (near === 0 || next > 0) return;
  next = 1.1 - 0.7 * near;
  sfx('heart', 0.3 + 0.7 * near);
}
