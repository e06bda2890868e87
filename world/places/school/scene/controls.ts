import { html } from '../../../../common/html';
import { addTo, onTap, pagePart, setText, showMsg } from '../../../core/hud';
import { paused } from '../../../core/pause';
import { sfx } from '../../../core/sfx';
import { game, ownPlayer } from '../game';
import { schoolLevel } from '../levels';
import './controls.css';
import { SC } from './own_view';

/** Buttons for thumbs; keys do the same. */
export function startControls(): void {
  pagePart('campfire').classList.add('sch');
  if (pagePart('touch').hidden && !matchMedia('(pointer: coarse)').matches) return;
  addTo(
    'right',
    html`<button type="button" id="sneakb" aria-label="Красться" aria-pressed="false">🤫</button>
      <button type="button" id="trapb" aria-label="Поставить ловушку" hidden>🍌</button>`,
  );
  onTap(pagePart('sneakb'), () => {
    SC.sneak = !SC.sneak;
  });
  onTap(pagePart('trapb'), scTrap);
}

/** The news are the same for all and name the key; thumbs have a button. */
export const forThisDevice = (news: string): string =>
  document.getElementById('trapb') ? news.replace('Нажми G', 'Нажми 🍌') : news;

export function tickControls(): void {
  pagePart('useb').hidden = false;
  setText(pagePart('useb'), '⚽');
  const sneak = document.getElementById('sneakb');
  if (!sneak) return;
  // Before the start what there is to do stands in their place.
  sneak.hidden = !game.isOn;
  sneak.setAttribute('aria-pressed', String(SC.sneak));
  pagePart('trapb').hidden = !game.isOn || !schoolLevel(game.state).traps;
}

/** Puts a banana down for whoever runs after the child. */
export function scTrap(): void {
  const own = ownPlayer();
  if (!game.isOn || paused || !schoolLevel(game.state).traps || !own || own.hid >= 0) return;
  if (game.state.tn === 0) return showMsg('Ловушек нет. Подбирай 🍌 по школе!', 2);
  game.send({ a: 'trap' });
  sfx('place');
}
