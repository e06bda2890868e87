import { html } from '../../common/html';
import { PUB_ZONES, zoneBuilt, zoneId } from '../../common/zones';
import { openDialog } from '../core/dialog';
import { onPress } from '../core/page';
import { go } from '../core/router';
import type { WorldVisitArgs } from '../core/screens';
import { onlineObstacle, sayComing } from './availability';
import { gamePicture } from './game_picture';
import { homeGames } from './home_games';

/** What playing together and alone means in each game. */
const GAME_MODE_TEXT = new Map<string, readonly [online: string, solo: string]>([
  ['school', ['Команда до 3 героев: ключей больше, выбраться должны все', 'Один']],
  ['carball', ['Матч с другими игроками, до 4 человек', 'Один, против ботов']],
  ['park', ['Вместе со всеми в Парке аттракционов', 'Один в парке']],
  ['race', ['Вместе со всеми в Гоночном парке', 'Один с ботами']],
  ['chase', ['Соберём 12 героев: монеты — при 4+ живых игроках', 'Тренировка с ботами']],
  ['camp', ['Соберём команду к костру', 'Один, с помощниками']],
]);
const ANY_GAME = ['Соберём команду из игроков онлайн', 'Один, с ботами'] as const;

/** Asks how to play a game of the home screen and starts it; any other id opens that zone at once. */
export function gameModeDialog(id: string): void {
  const game = homeGames().find(([known]) => known === id);
  if (!game) return go('world', { zone: id });
  const [, icon, title] = game;
  if (!zoneBuilt(game[0])) return sayComing(game[0]);

  const [online, solo] = GAME_MODE_TEXT.get(id) ?? ANY_GAME;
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
  return PUB_ZONES.includes(zoneId(id)) ? { zone: id, pub: true } : { pub: true, queue: id };
}
