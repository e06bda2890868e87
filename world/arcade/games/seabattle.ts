/*
 * Plays a battle of two fleets, the player against the computer. A hit lets the player shoot
 * again, while a miss calls answer, which fires one shot for the computer within the same call.
 * The radar opens a quiz, and until that is answered the keys do nothing and clicks go to the quiz
 * alone. A right answer adds one ship cell to found, a wrong one gives the computer a shot. Both
 * fleets keep ships and shots by cell number, and a side loses when none of its cells is afloat.
 */
import { clamp } from '../../../common/numbers';
import { pick } from '../../../common/random';
import { reached } from '../best';
import type { Play, Rules } from '../game';
import { arcQuiz, arcQuizHit, type Quiz } from '../quiz';
import { type Cell, next, WAYS, wayOf } from '../ways';
import { afloat, cellAt, cellNumber, newSea, type Sea, SIZE } from './fleet';

/**
 * The upper left corner of a field on the canvas and the side of one cell, in pixels.
 */
interface Board {
  x: number;
  y: number;
  cell: number;
}
export const OWN: Board = { x: 20, y: 120, cell: 20 };
export const ENEMY: Board = { x: 215, y: 60, cell: 30 };
export const RADAR = { x: 20, y: 300, width: 160, height: 40 };

export interface SeaBattle {
  own: Sea;
  enemy: Sea;
  /** Enemy cells that the radar has found. */
  found: Set<number>;
  cursor: Cell;
  quiz: Quiz | null;
  message: string;
  /** Where the computer wants to shoot next. */
  plan: Cell[];
}

/**
 * Gives the canvas point for a burst: column 2, row 3 of ENEMY is at 290, 165.
 */
const middle = ({ x, y, cell }: Board, i: number): [x: number, y: number] => {
  const [column, row] = cellAt(i);
  return [x + (column + 0.5) * cell, y + (row + 0.5) * cell];
};

function shoot(battle: SeaBattle, play: Play): void {
  const { enemy } = battle;
  const target = cellNumber(battle.cursor);
  // Shooting at the same cell twice changes nothing and costs no turn.
  if (enemy.shots[target]) return;
  enemy.shots[target] = true;
  if (!enemy.ships[target]) {
    battle.message = 'Мимо… Ход компьютера.';
    play.sound('splash');
    play.burst(...middle(ENEMY, target), '#BDE6FF');
    return answer(battle, play);
  }
  battle.message = 'Попал! 💥 Стреляй ещё!';
  play.sound('kick');
  play.burst(...middle(ENEMY, target), '#FFC93C');
  if (afloat(enemy).length === 0) play.finish(true, 'Все корабли противника потоплены!');
}

/** The computer's shot. After a hit it tries the cells beside it. */
function answer(battle: SeaBattle, play: Play): void {
  const { own, plan } = battle;
  // The plan may hold cells beyond the edge, for which there is no entry in shots. Comparing with
  // false leaves them out, whereas a plain negation would take undefined for an untouched cell.
  const untouched = (i: number) => own.shots[i] === false;
  const planned = plan.findIndex(cell => untouched(cellNumber(cell)));
  const cell =
    planned >= 0
      ? plan[planned]!
      : pick(
          own.shots.flatMap((_, i) => (untouched(i) ? [cellAt(i)] : [])),
          play.random,
        );
  // Removes the chosen cell and the useless ones before it: if the third is the first untouched
  // one, three go. If none was usable, the plan is emptied.
  plan.splice(0, planned >= 0 ? planned + 1 : plan.length);
  const target = cellNumber(cell);
  own.shots[target] = true;
  // The computer gets one shot a turn, even after a hit.
  if (!own.ships[target]) return;
  // The neighbours join the end of the plan unchecked, so those of an earlier hit are tried first.
  plan.push(...WAYS.map(way => next(cell, way)));
  battle.message = 'Компьютер попал по твоему кораблю!';
  play.sound('hit');
  play.burst(...middle(OWN, target), '#E0503C');
  if (afloat(own).length === 0) play.finish(false, 'Компьютер потопил все твои корабли');
}

function useRadar(battle: SeaBattle, isRight: boolean, play: Play): void {
  // Closing the quiz comes first, as an open one would go on blocking the fields.
  battle.quiz = null;
  if (!isRight) {
    battle.message = 'Радар не сработал — ход компьютера.';
    play.sound('bad');
    return answer(battle, play);
  }
  play.sound('good');
  // Leaves out cells found before, so that a right answer shows a new one as long as there is any.
  const hidden = afloat(battle.enemy).filter(i => !battle.found.has(i));
  if (hidden.length === 0) return;
  battle.found.add(pick(hidden, play.random));
  battle.message = '📡 Радар нашёл корабль — он светится жёлтым!';
}

/** Around the button is nothing else to press, and on a phone it is small for a thumb. */
const isOnRadar = (x: number, y: number) => x < ENEMY.x - 10 && y > OWN.y + OWN.cell * SIZE + 5;

const openRadar = (battle: SeaBattle, play: Play): void => {
  battle.quiz = arcQuiz(play);
};

/** Two fleets, shot by shot; a sum pays for the radar. */
export const seaBattleRules: Rules<SeaBattle> = {
  fresh: ({ random }) => ({
    own: newSea(random),
    enemy: newSea(random),
    found: new Set(),
    cursor: [0, 0],
    quiz: null,
    message: 'Стреляй по полю справа!',
    plan: [],
  }),
  status: ({ own, enemy }) => `Твоих кораблей: ${afloat(own).length} · вражеских: ${afloat(enemy).length}`,
  best({ enemy }, seconds) {
    const all = enemy.ships.filter(Boolean).length;
    return reached(all - afloat(enemy).length, all, seconds);
  },
  key(battle, code, play) {
    if (battle.quiz) return;
    const way = wayOf(code);
    if (way) {
      const [column, row] = next(battle.cursor, way);
      // At the edge the cursor stays where it is, so shoot gets a cell on the field.
      battle.cursor = [clamp(column, 0, SIZE - 1), clamp(row, 0, SIZE - 1)];
    }
    if (code === 'Space' || code === 'Enter') shoot(battle, play);
    if (code === 'KeyR') openRadar(battle, play);
  },
  click(battle, x, y, play) {
    if (battle.quiz) {
      const isRight = arcQuizHit(battle.quiz, x, y);
      // Null means that the click met no answer, and the quiz stays open.
      if (isRight !== null) useRadar(battle, isRight, play);
      return;
    }
    if (isOnRadar(x, y)) return openRadar(battle, play);
    const cell: Cell = [Math.floor((x - ENEMY.x) / ENEMY.cell), Math.floor((y - ENEMY.y) / ENEMY.cell)];
    // A number below zero stands for a click beside the field.
    if (cellNumber(cell) < 0) return;
    battle.cursor = cell;
    shoot(battle, play);
  },
};
