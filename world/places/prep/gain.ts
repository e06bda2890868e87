import { leaveHeroOut } from '../../characters/own_hero';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import { sparkBurst } from '../../drawing/sparks';
import type { Station } from './layout';

/** Seconds for which the hero shows what it has just learned. */
const SECONDS: Readonly<Record<Station, number>> = { run: 3, jump: 0.5, stealth: 1.2 };
const LEAP = 12;

/** What is being shown, and the seconds left of it. */
let skill: Station | null = null;
let left = 0;

/** One level more is too little to notice in the chase, so the hero shows it off at once: it sprints, leaps or vanishes. */
export function showGain(station: Station): void {
  skill = station;
  left = SECONDS[station];
  burst(station === 'stealth' ? '#7CFF9B' : '#FFD84D');
  if (station !== 'jump') return;
  P.vel.y = LEAP;
  sfx('jump', 1, 1.35);
}

export const isSprinting = (): boolean => skill === 'run';

export function tickGain(dt: number): void {
  if (!skill) return;
  left -= dt;
  leaveHeroOut(skill === 'stealth' && left > 0);
  if (left > 0) return;
  if (skill === 'stealth') burst('#7CFF9B');
  skill = null;
}

const burst = (color: string) => sparkBurst({ x: P.pos.x, y: P.pos.y + 1, z: P.pos.z }, color);
