import { html } from '../../../common/html';
import { publish } from '../../core/exports';
import type { Peer } from '../../core/peer';
import { P } from '../../core/player';
import { questPanelShow } from '../../core/quest_panel';
import { W } from '../../core/world_record';
import { dynTick } from '../../minigames/courses/moving_boxes';
import { gamePlace } from '../../minigames/game_place';
import { standAtStart } from '../../minigames/start_spot';
import { heroOf } from '../../net/figures';
import { members } from './automation';
import { game, ownPlayer } from './game';
import { genSchool } from './ground';
import { SCHOOL } from './layout';
import { SCC } from './levels';
import { schoolLevels, schoolReward, unlock } from './reward';
import { buildAtticCourse } from './scene/attic_course';
import { throwBall } from './scene/ball';
import { padKey } from './scene/code_pad';
import { scTrap, startControls } from './scene/controls';
import { hasRoom, nextRounds, schoolHud, schoolResults } from './scene/hud';
import { areNewsForMe, skipLog } from './scene/news';
import { forgetOwnPart, hasPlayed } from './scene/own_part';
import { isSneaking } from './scene/own_view';
import { tickSchool } from './scene/scene';
import { forgetClosedClues, schoolTarget } from './scene/targets';
import { schoolPlayer } from './state';

export const place = gamePlace(game, {
  ground: genSchool,
  layout: () => ({ mg: SCHOOL }),
  waitsInPause: true,
  yaw: 0,
  goal: 'Собери ключи и убеги из школы от директора!',
  help: html`Ты остался в школе после уроков, а выход закрыт! Найди <b>ключи 🔑</b>: часть лежит в <b>сейфах</b>
    предметных кабинетов, часть — в <b>шкафчиках</b>. Код сейфа — три цифры: реши задания по предмету у <b>доски</b> и у
    двух предметов кабинета, и каждое даст цифру. Неверный ответ или код поднимает шум! По школе ходит <b>директор
    Грознович</b>: слышит бег, видит жёлтым конусом и ускоряется с каждым ключом. <b>Shift</b> (или 🤫) — красться,
    <b>E</b> — шкафчик, задание, сейф, лестница, <b>F</b> (или ⚽) — бросить мячик и отвлечь. Поймали — вернёшься на
    старт, ключи останутся. Чем реже ловят, тем больше звёзд ⭐! Выбери уровень: выше — больше этажей и ключей.
    <b>Можно играть втроём:</b> ключи общие, за каждого друга ключей на 3 больше — выбраться должны все.`,
  levels: () => schoolLevels(game.state),
  start() {
    buildAtticCourse();
    startControls();
    publish(members);
  },
  begin: ({ school }) => unlock(school?.max ?? 1),
  reset() {
    forget();
    standAtStart(game);
  },
  joinLate() {
    forget();
    skipLog();
  },
  carry: dynTick,
  tick: tickSchool,
  target: schoolTarget,
  fire: throwBall,
  key(code, repeat) {
    if (padKey(code)) return true;
    if (code !== 'KeyG') return false;
    if (!repeat) scTrap();
    return true;
  },
  view: () => (game.isOn && (ownPlayer()?.hid ?? -1) >= 0 ? 'past walls' : null),
  hold: () => (isHeld() ? 'still' : null),
  speed(usual) {
    if (!game.isOn) return usual;
    return isHeld() ? 0 : isSneaking() ? SCC.SNEAK : SCC.RUN;
  },
  showPeer,
  fall: () => (P.pos.z > 390 ? { ...SCHOOL.attic.start, y: W.spawn.y } : null),
  hud: schoolHud,
  // The last news may speak to a child who played alone.
  overTitle: () => (areNewsForMe() || !game.state.won ? '' : 'Побег удался!'),
  results: schoolResults,
  overButtons: nextRounds,
  overWait: () => 'Хозяин комнаты выбирает: следующий уровень или ещё раз…',
  // A fourth friend only looks on, and who is back for the results alone has no part in it either.
  reward() {
    const own = ownPlayer();
    return own && (own.esc || !own.out || hasPlayed()) ? schoolReward(game.state) : { n: 0 };
  },
});

function forget(): void {
  questPanelShow(hasRoom() && areNewsForMe());
  forgetOwnPart();
  forgetClosedClues();
}

/** Hidden, just caught, or out of the school. */
function isHeld(): boolean {
  const own = game.isOn ? ownPlayer() : undefined;
  return own !== undefined && (own.hid >= 0 || own.frz > 0 || own.esc);
}

/** Friends in lockers and outside are not seen. */
function showPeer(peer: Peer): void {
  const own = game.isOn ? schoolPlayer(game.state, peer.id) : undefined;
  const hero = heroOf(peer);
  if (hero && own && (own.hid >= 0 || own.esc)) hero.g.visible = false;
}
