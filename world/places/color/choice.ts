/*
 * Builds the rows of the lobby from a single level number, which holds both mode and concept: the
 * dance floor has the numbers up to `STEPS`, the run the same concepts again after them. Switching
 * the mode keeps the concept as far as it is unlocked, and switching the concept keeps the mode.
 */
import type { LevelRow } from '../../minigames/game';
import { CONCEPTS, colorLevel, STEPS } from './levels';
import { CFU, isLocked } from './unlocked';

/** What the lobby offers: the mode, and its concept. */
export function levelRows(lvl: number): LevelRow[] {
  const isRun = lvl > STEPS;
  const first = isRun ? STEPS + 1 : 1;
  return [
    {
      title: 'Режим:',
      levels: [
        { lvl: isRun ? otherMode(lvl) : lvl, label: '🟦 Квадрат — раунды на танцполе', on: !isRun },
        { lvl: isRun ? lvl : otherMode(lvl), label: '🏁 Забег — добеги до кубка', on: isRun },
      ],
    },
    {
      title: 'Концепция:',
      levels: CONCEPTS.map(({ icon, name }, i) => ({
        lvl: first + i,
        label: `${icon} ${name}`,
        on: first + i === lvl,
        locked: isLocked(first + i),
      })),
    },
    { levels: [], note: summary(lvl) },
  ];
}

function summary(lvl: number): string {
  const { mode, rounds, limit, cols, medals } = colorLevel({ lvl });
  const game =
    mode === 'run' ? `Забег: ${rounds} участков, время на кубок — ${limit} с` : `Квадрат: ${rounds} раундов`;
  return `${game} · цветов: ${cols} · награда за победу: ${medals} 🏅 + монетки`;
}

/** The same concept in the other mode, or the highest open one below it. */
export function otherMode(lvl: number): number {
  // With five concepts, level 8 leads to 3 and level 3 to 8. If `CFU.a` is 2, level 8 leads to 2
  // instead.
  return lvl > STEPS ? Math.min(CFU.a, lvl - STEPS) : STEPS + Math.min(CFU.r, lvl);
}
