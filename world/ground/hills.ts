import { smoothNoise } from '../../common/noise';
import type { Ground } from './builder';

/**
 * Which of the many hills that a zone's random row holds, and how high they are. Chosen once, by looking through
 * many thousands, so that every fixed place stands on right ground; saved edits lie on them, so they stay.
 */
export interface HillChoice {
  skippedDraws: number;
  lowest: number;
  highest: number;
}

export function chosenHills(random: () => number, size: number, feature: number, choice: HillChoice): Ground {
  for (let i = 0; i < choice.skippedDraws; i++) random();
  const noise = smoothNoise(random, size, feature);
  const half = (choice.highest - choice.lowest) / 2;
  return (x, z) => choice.lowest + half * (noise(x, z) + 1);
}
