/*
 * Runs the rope course as a game place: climbing from pad to pad, a safety line earned by solving
 * a task, and a zip line to the finish. The game state supplies level and seed, from which the
 * course is rebuilt whenever they change, while the climb handles progress and falls. Whether the
 * line is fastened is kept here in one variable, which the fall handler, the hud and the offered
 * action all read.
 */
import { html } from '../../../common/html';
import { medalsW } from '../../../common/plural';
import { publish } from '../../core/exports';
import { showMsg } from '../../core/hud';
import { askQuestion } from '../../core/questions';
import type { Target } from '../../core/target';
import { Climb } from '../../minigames/courses/climb';
import { COURSE, padIndexAt } from '../../minigames/courses/course';
import { COURSE_LEVELS, courseLevel } from '../../minigames/courses/levels';
import { dynTick } from '../../minigames/courses/moving_boxes';
import { vanishTick } from '../../minigames/courses/vanishing';
import { GameRound, type LevelRow, type Reward } from '../../minigames/game';
import { gamePlace } from '../../minigames/game_place';
import { rideZip } from '../../minigames/zipline';
import { buildRope } from './course';
import { genRope } from './ground';
import { ROPE } from './rules';

const game = new GameRound(ROPE);

/** The safety line is fastened: it holds for one fall. */
let isInsured = false;

const climb = new Climb(game, {
  reached: pad => `Площадка ${pad} из ${COURSE.finish}!`,
  back: () => (isInsured ? COURSE.cp : 0),
  fell(pad) {
    if (isInsured) showMsg(`Страховка спасла! Продолжай с площадки ${pad}.`, 2.5);
    else
      showMsg(
        'Сорвался! Начинаем трассу заново со старта. Пристегни страховку (E на площадке) — и при падении останешься на месте.',
        4.5,
      );
    isInsured = false;
  },
});

export const members = { COURSE, buildRope };

export const place = gamePlace(game, {
  ground: genRope,
  layout: () => ({ mg: {} }),
  yaw: Math.PI,
  help: html`Трасса высоко между деревьями: брёвна, качающиеся мостики, сетки (жми вперёд у сетки — полезешь вверх),
    тарзанка. Сорвался — начинаешь трассу заново со старта! На площадке нажми <b>E</b> и реши задание — пристегнёшь
    страховку: тогда при падении останешься на этой площадке. В конце — зиплайн!`,
  levels,
  start() {
    // Puts up a first course before any round has chosen one. It is the same that the lobby of
    // level 1 asks for, so that lobby has nothing to rebuild.
    buildRope(1, 1);
    publish(members);
  },
  reset,
  joinLate: reset,
  carry: dynTick,
  tick(dt) {
    // Cheap to ask on every tick, since buildRope returns at once while its signature is
    // unchanged. A new level or seed is picked up here without any event.
    makeCourse();
    vanishTick(dt);
    climb.tick();
  },
  target,
  hud: () =>
    html`🧗 <b>${courseLevel(game.state.lvl).name}</b> · площадка ${COURSE.cp}/${COURSE.finish} · ${
      isInsured ? '🔗 страховка' : 'без страховки'
    }${climb.clock()}`,
  results: () => climb.results('площадка'),
  reward,
});

function reset(): void {
  makeCourse();
  // Cleared apart from the course: a round with the same level and seed keeps the standing one,
  // and the line must not carry over.
  isInsured = false;
  climb.reset();
}

/** Makes sure of the round's course; the lobby shows one of the chosen level. */
function makeCourse(): void {
  const { phase, lvl, seed } = game.state;
  // A lobby on level 2 shows `rope2:1`; when its round starts with seed 512, the signature becomes
  // `rope2:512` and the course is built anew.
  buildRope(lvl, phase === 'lobby' ? 1 : seed);
}

function levels(): LevelRow[] {
  const buttons = COURSE_LEVELS.map(({ icon, name, medals }, i) => ({
    lvl: i + 1,
    label: `${icon} ${name} · ${medals} 🏅`,
    on: game.state.lvl === i + 1,
  }));
  return [{ levels: buttons }];
}

function target(): Target | null {
  const pad = climb.isOn ? padIndexAt() : -1;
  if (pad < 0) return null;
  // Checked before the line, so that a climber who is still fastened on the last pad can ride
  // down.
  if (pad === COURSE.finish)
    return { kind: 'mg', text: '[E] Прокатиться на зиплайне — к финишу!', act: slideDown };
  if (isInsured) return null;
  const text = '[E] Пристегнуть страховку — реши задание';
  return { kind: 'mg', text, act: () => askQuestion('mg', 0, fasten) };
}

function fasten(isRight: boolean): void {
  // A wrong answer costs nothing: target offers the task only while no line is fastened, and goes
  // on offering it.
  isInsured = isRight;
  showMsg(isRight ? 'Страховка пристёгнута! 🔗' : 'Не пристегнулась — можно попробовать ещё.', 2.5);
}

function slideDown(): void {
  // Both ends are set by addZipLine while the course is built; without them there is no ride.
  if (!COURSE.zipFrom || !COURSE.zipTo) return;
  showMsg('Уи-и-и!', 2);
  rideZip(COURSE.zipFrom, COURSE.zipTo, 3.2, () => showMsg(`Финиш! Время: ${climb.finish()} с`, 4));
}

function reward(): Reward {
  const { lvl } = game.state;
  const { name, medals } = courseLevel(lvl);
  // Must be asked only when the player has a record in the game. One who has not finished gets
  // zero medals and no text.
  const { done, time } = game.mine!;
  return done ? { n: medals, text: `Трасса «${name}» пройдена! +${medalsW(medals)}`, time, lvl } : { n: 0 };
}
