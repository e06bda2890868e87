import { fightStep } from './fight';
import { tellVerdict } from './online';
import { resultPanel } from './panel';
import { countDown, rest } from './rounds';
import { AR, type Phase } from './state';

const PHASES: Readonly<Record<Phase, (dt: number) => void>> = {
  lobby: () => undefined,
  count: countDown,
  fight: dt => fightStep(dt, tellVerdict),
  ko: rest,
  /** Both bow first. */
  over(dt) {
    if (AR.koT <= 0) return;
    AR.koT -= dt;
    if (AR.koT <= 0) resultPanel();
  },
};

export const tickMatch = (dt: number): void => PHASES[AR.ph](dt);
