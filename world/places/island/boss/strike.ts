/*
 * Lets the player hit the boss by solving a task. bossTarget offers the action only within reach
 * of a boss, strike checks the rest time and asks, and struck runs later with the answer. No boss
 * health changes here: a right answer adds to the player's own count and is sent over the net.
 */
import { worldClock } from '../../../core/clock';
import { showMsg } from '../../../core/hud';
import { isNear } from '../../../core/near';
import { wsSend } from '../../../core/net';
import { askQuestion } from '../../../core/questions';
import type { Target } from '../../../core/target';
import { sparkBurst } from '../../../drawing/sparks';
import { above, BOSS } from './raid';

const REACH = 6.5;
/** Seconds from an answer to the next try. */
const REST = 3.2;

export function bossTarget(): Target | null {
  if (!BOSS.b || !BOSS.mesh || !isNear(BOSS.mesh.position, REACH)) return null;
  return { kind: 'boss', text: '[E] 👊 Ударить босса — реши задание!', act: strike };
}

function strike(): void {
  if (worldClock < BOSS.cool) return showMsg('Отдышись секунду…', 1.5);
  // Kept from the moment of asking, because BOSS may hold another boss by the time the answer
  // comes.
  const { id } = BOSS;
  askQuestion('boss', 2, right => struck(right, id));
}

function struck(right: boolean, id: string): void {
  // Set before the checks below, so a wrong answer or a boss that is gone costs the rest time as
  // well.
  BOSS.cool = worldClock + REST;
  // Others may have beaten it while the child was thinking.
  if (!BOSS.mesh || BOSS.id !== id) return showMsg('Босса уже нет. Жди следующего!', 2.5);
  if (!right) return showMsg('Промах! Реши следующее задание — и бей снова.', 2.5);
  BOSS.myHits++;
  wsSend({ t: 'hit' });
  sparkBurst(above(BOSS.mesh.position, 3.5), '#FFC93C');
  showMsg(`👊 Бах! Попал по боссу! Твоих ударов: ${BOSS.myHits}`, 2);
}
