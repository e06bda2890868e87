import { html } from '../../common/html';
import { zoneFacts, zoneId } from '../../common/zones';
import { openDialog } from '../core/dialog';
import { onPress } from '../core/page';
import { go } from '../core/router';
import type { WorldVisitArgs } from '../core/screens';
import { onlineObstacle } from './availability';
import { gamePicture } from './game_picture';

/** Asks how to play a game of the home screen and starts it; any other id opens that zone at once. */
export function gameModeDialog(id: string): void {
  const zone = zoneId(id);
  const { icon, title, card } = zoneFacts(zone);
  if (!card || zone !== id) return go('world', { zone: id });

  const { online = 'Соберём команду из игроков онлайн', solo = 'Один, с ботами' } = card;
  const obstacle = onlineObstacle();
  const { root, close } = openDialog(
    'Как играть',
    html`<div class="play-mode">
      ${gamePicture(id)}
      <h2>${icon} ${title}</h2>
      <p>Как будешь играть?</p>
      <button class="btn gold" data-mode="solo"><span><b>▶ Играть сейчас</b><small>${solo}</small></span></button>
      <button class="btn" data-mode="online" ${obstacle && html`disabled`}><span><b>👥 Играть онлайн</b><small>${obstacle ?? online}</small></span></button>
      <button class="btn quiet" data-close>Отмена</button>
    </div>`,
  );
  onPress(root, '[data-mode]', button => {
    close();
    go('world', button.dataset['mode'] === 'solo' ? soloVisit(id) : onlineVisit(id));
  });
}

/** The chase always begins in the preparation room. */
function soloVisit(id: string): WorldVisitArgs {
  return id === 'chase' ? { zone: 'prep', next: 'solo' } : { zone: id };
}

/** Some zones are shared by everybody; for the other games a team gathers on the shared island. */
function onlineVisit(id: string): WorldVisitArgs {
  if (id === 'chase') return { zone: 'prep', next: 'online', pub: true, queue: 'chase' };
  return zoneFacts(zoneId(id)).shared ? { zone: id, pub: true } : { pub: true, queue: id };
}
