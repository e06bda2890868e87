/*
 * Moves the bird under gravity and the pipes towards it, while the bird itself keeps its x.
 * Nothing moves until the first flap sets `flies`. Each step then moves the bird, adds and drops
 * pipes, and last looks at points, crashes and the edges, so these checks see the new places.
 */
import type { Rules } from '../game';

const GOAL = 10;
const GRAVITY = 700;
const FLAP = -260;
const PIPE_SPEED = 140;
export const BIRD_X = 90;
/** Half of the gap. */
export const GAP = 62;

export interface Flappy {
  y: number;
  speed: number;
  /** Seconds since the first flap; before it all stands still. */
  t: number;
  flies: boolean;
  pipes: { x: number; gap: number; passed: boolean }[];
  score: number;
}

/** One wing beat after the other through ten gaps. */
export const flappyRules: Rules<Flappy> = {
  fresh: () => ({ y: 160, speed: 0, t: 0, flies: false, pipes: [], score: 0 }),
  status: ({ score }) => `Пролетела: ${score} из ${GOAL} · ● / ▲ / касание — взмах`,
  best: ({ score }) => ({ points: score, text: `${score} из ${GOAL}` }),
  key(bird, code, play) {
    if (code === 'Space' || code === 'ArrowUp') flappyRules.click!(bird, 0, 0, play);
  },
  click(bird, _x, _y, play) {
    bird.flies = true;
    // The speed is set, not added to, so a beat lifts the bird by the same 48 pixels or so however
    // fast it was falling.
    bird.speed = FLAP;
    play.sound('jump');
  },
  step(bird, dt, play) {
    if (!bird.flies) return;
    bird.t += dt;
    bird.speed += GRAVITY * dt;
    bird.y += bird.speed * dt;
    const last = bird.pipes.at(-1);
    // A pipe starts at 500 and the next follows once it is left of 290, about 1.5 seconds later.
    // The middle of the gap lies from 80 to 250, so the whole opening stays on the canvas.
    if (bird.t > 1.2 && (!last || last.x < 290))
      bird.pipes.push({ x: 500, gap: 80 + play.random() * 170, passed: false });
    for (const pipe of bird.pipes) pipe.x -= PIPE_SPEED * dt;
    bird.pipes = bird.pipes.filter(({ x }) => x > -60);
    for (const pipe of bird.pipes) {
      // `passed` makes a pipe count once, though it stays left of 100 for many steps.
      if (!pipe.passed && pipe.x < 100) {
        pipe.passed = true;
        bird.score += 1;
        play.sound('coin');
        play.burst(BIRD_X, bird.y - 16, '#FFE14D', '+1');
        if (bird.score === GOAL) return play.finish(true, 'Птичка долетела!');
      }
      if (pipe.x > 52 && pipe.x < 118 && Math.abs(bird.y - pipe.gap) > GAP)
        return play.finish(false, `Птичка врезалась. Пролетела: ${bird.score}`);
    }
    if (bird.y > 350 || bird.y < 0) play.finish(false, `Птичка упала. Пролетела: ${bird.score}`);
  },
};
