import type { Sprite } from 'three';
import { heroAvatar } from '../characters/own_hero';
import { scene } from '../core/graphics';
import { pagePart } from '../core/hud';
import { hasPerk, ME } from '../core/me';
import { makeLabelSprite, removeLabelled } from '../drawing/labels';
import { NAME_HEIGHT } from './figures';
import { wearsMagicHat } from './magic_hat';
import { fillPhrasePanel } from './phrases';
import { sendHello } from './presence';

let crown: Sprite | null = null;

/** After every change of what the child wears and owns: its crown, the buttons of what it owns, and what others see. */
export function showOwnLook(): void {
  if (crown) removeLabelled(crown);
  crown = hasPerk('legend') ? makeLabelSprite(`👑 ${ME.name}`, '#FFC93C', true) : null;
  if (crown) scene.add(crown);
  pagePart('magicb').hidden = !wearsMagicHat();
  pagePart('portalb').hidden = !hasPerk('portal');
  pagePart('petb').hidden = ME.comps.length === 0;
  fillPhrasePanel();
  sendHello();
}

export function tickCrown(): void {
  const { x, y, z } = heroAvatar.g.position;
  crown?.position.set(x, y + NAME_HEIGHT, z);
}
