import { S } from '../core/profile';
import { send, WORLD } from './visit';

const PERIOD = 700;

/** Keeps the world's medal counter in step, whoever pays or spends. */
export function startMedalPoster(): void {
  setInterval(() => {
    if (WORLD && WORLD._m !== S.carrots) sendMedals();
  }, PERIOD);
}

export function sendMedals(): void {
  if (!WORLD) return;
  WORLD._m = S.carrots;
  send({ t: 'medals', n: Math.trunc(S.carrots) });
}
