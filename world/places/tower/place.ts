/*
 * Ties the climb of the daily tower to the round of the game. Starting builds the tower, and each
 * tick moves the vanishing blocks before the climb is looked at. COURSE.cp, the floor reached, is
 * shared by nearly all of it: falls, the finish, the display and the medals go by it.
 */
import { html } from '../../../common/html';
import { medalsW } from '../../../common/plural';
import { publish } from '../../core/exports';
import { showMsg } from '../../core/hud';
import { askQuestion } from '../../core/questions';
import type { Target } from '../../core/target';
import { Climb } from '../../minigames/courses/climb';
import { COURSE } from '../../minigames/courses/course';
import { startLift, waitingLift } from '../../minigames/courses/learning_lift';
import { dynTick } from '../../minigames/courses/moving_boxes';
import { vanishTick } from '../../minigames/courses/vanishing';
import { GameRound, type Reward } from '../../minigames/game';
import { gamePlace } from '../../minigames/game_place';
import { genTower } from './ground';
import { TOWER } from './rules';
import { buildDailyTower, FLOORS } from './tower';

/** So many floors a fall costs. */
const SETBACK = 3;

const game = new GameRound(TOWER);

const climb = new Climb(game, {
  reached: floor => `Этаж ${floor} из ${FLOORS}!`,
  // From floor 5 back to 2, from floor 2 to the start, never below 0.
  back: () => Math.max(0, COURSE.cp - SETBACK),
  fell(floor, intoLava) {
    const place = floor === 0 ? 'на старт' : `на этаж ${floor}`;
    showMsg(`${intoLava ? 'Ай, горячо!' : 'Упал!'} На 3 этажа вниз — ${place}.`, 2.5);
  },
});

export const members = { COURSE };

export const place = gamePlace(game, {
  ground: genTower,
  layout: () => ({ mg: {} }),
  yaw: -Math.PI / 2,
  help: html`Каждый день — новая башня из 12 этажей: прыжки, лава (не наступай!), исчезающие блоки, батуты и лифты. Упал
    — вернёшься на 3 этажа ниже того, где стоял (с 1–3 этажа — на старт). Каждые 3 этажа — <b>учебный лифт</b>: встань
    на него, нажми <b>E</b> и реши задание. Кто первым доберётся до флага?`,
  start() {
    buildDailyTower();
    publish(members);
  },
  reset: () => climb.reset(),
  joinLate: () => climb.reset(),
  carry: dynTick,
  tick(dt) {
    vanishTick(dt);
    climb.tick();
    // Looked at after the climb's own tick, and only while the climb is on.
    if (climb.isOn && COURSE.cp === FLOORS) showMsg(`Ты на вершине! Время: ${climb.finish()} с`, 5);
  },
  target: liftTarget,
  hud: () => html`🗼 этаж <b>${COURSE.cp}</b>/${FLOORS} · 💦 ${climb.falls}${climb.clock()}`,
  results: () => climb.results('этаж'),
  reward,
});

function liftTarget(): Target | null {
  // False when nobody climbs here, and then no lift is asked for.
  const lift = climb.isOn && waitingLift();
  if (!lift) return null;
  // Keeps the lift that waited when the target was made, so the right answer starts that one. A
  // wrong answer leaves it waiting, and the task can be tried again.
  const answered = (isRight: boolean) => {
    if (isRight) startLift(lift);
    showMsg(isRight ? 'Лифт поехал вверх!' : 'Лифт не поехал. Попробуй ещё раз!', isRight ? 2 : 2.5);
  };
  return {
    kind: 'mg',
    text: '[E] Учебный лифт — реши задание',
    act: () => askQuestion('mg', 0, answered),
  };
}

function reward(): Reward {
  // Needs the player's own row to be there.
  const { done, time, cp } = game.mine!;
  if (done) return { n: 10, text: 'Башня покорена! +10 медалей', time };
  // One medal for each three full floors, but at least one: floor 7 gives 2, floor 2 gives 1, and
  // so does floor 0. The time is handed on only with a finished climb. Changing SETBACK changes
  // these medals too.
  const n = Math.max(1, Math.floor(cp / SETBACK));
  return { n, text: `Этаж ${cp}! +${medalsW(n)}` };
}
