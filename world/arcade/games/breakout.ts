/*
 * Keeps the ball, the paddle and the bricks, and ends the game when the last brick or the last
 * life is gone. Each step moves the paddle first, then flies the ball in short strides, each with
 * its own look at walls, paddle, floor and bricks. While `held` is set the ball does not fly but
 * follows the paddle, until Space or a tap launches it.
 */
import { clamp } from '../../../common/numbers';
import { PARK_COLORS } from '../../core/colors';
import { reached } from '../best';
import { HEIGHT, hearts, type Play, type Rules } from '../game';

const COLUMNS = 9;
const ROWS = 5;
export const BRICK = { width: 46, height: 18 };
export const PADDLE = { width: 84, height: 10, y: 332 };
const PADDLE_SPEED = 380;
/** The longest way of the ball between two looks at what it meets, in pixels. */
const STRIDE = 4;

interface Brick {
  x: number;
  y: number;
  color: string;
}

export interface Breakout {
  bricks: Brick[];
  /** Its middle. */
  paddle: number;
  ball: { x: number; y: number; vx: number; vy: number };
  /** The ball lies on the paddle. */
  held: boolean;
  lives: number;
}

const wall = (): Brick[] =>
  Array.from({ length: ROWS * COLUMNS }, (_, i) => {
    // Brick 20 is in row 2 and column 2, so it stands at x = 18 + 100 = 118 and y = 40 + 44 = 84.
    const row = Math.floor(i / COLUMNS);
    return { x: 18 + 50 * (i % COLUMNS), y: 40 + 22 * row, color: PARK_COLORS[row]! };
  });

const movePaddle = (state: Breakout, x: number): void => {
  state.paddle = clamp(x, 40, 440);
};

/**
 * In flight this does nothing, not even a sound, so a tap may steer the paddle at any time.
 */
function launch(state: Breakout, play: Play): void {
  if (state.held) play.sound('jump');
  state.held = false;
}

/** A ball, a paddle and a wall of bricks. */
export const breakoutRules: Rules<Breakout> = {
  fresh: () => ({
    bricks: wall(),
    paddle: 240,
    ball: { x: 240, y: 300, vx: 150, vy: -210 },
    held: true,
    lives: 3,
  }),
  status: ({ lives, bricks }) => `Жизни: ${hearts(lives)} · кирпичей: ${bricks.length}`,
  best: ({ bricks }, seconds) => reached(ROWS * COLUMNS - bricks.length, ROWS * COLUMNS, seconds),
  key(state, code, play) {
    if (code === 'Space') launch(state, play);
  },
  click(state, x, _y, play) {
    movePaddle(state, x);
    launch(state, play);
  },
  step(state, dt, play) {
    const steer = Number(play.held('ArrowRight')) - Number(play.held('ArrowLeft'));
    movePaddle(state, state.paddle + steer * PADDLE_SPEED * dt);
    const { ball } = state;
    // The first speed is about 258 pixels a second, so a step of 0.05 seconds covers 12.9 pixels
    // and is cut into 4 strides. In one leap a fast ball could jump over the paddle's band of 10
    // pixels.
    const strides = Math.ceil((Math.hypot(ball.vx, ball.vy) * dt) / STRIDE);
    // A lost ball sets `held`, which also stops the strides that are left of this step.
    for (let i = 0; i < strides && !state.held; i++) fly(state, dt / strides, play);
    // Only the place is set; the ball keeps the speed it had when it was lost.
    if (state.held) Object.assign(ball, { x: state.paddle, y: 320 });
  },
};

function fly(state: Breakout, dt: number, play: Play): void {
  const { ball, paddle, bricks } = state;
  ball.x += ball.vx * dt;
  ball.y += ball.vy * dt;
  // The sign is set, not flipped: a ball still beyond the edge at the next stride would otherwise
  // be turned back outwards.
  if (ball.x < 6) ball.vx = Math.abs(ball.vx);
  if (ball.x > 474) ball.vx = -Math.abs(ball.vx);
  if (ball.y < 6) ball.vy = Math.abs(ball.vy);
  const isOverPaddle = Math.abs(ball.x - paddle) < 46 && ball.y > 326 && ball.y < 336;
  // Only a falling ball bounces. After the bounce it may still be within the band, and a second
  // flip would send it down.
  if (ball.vy > 0 && isOverPaddle) {
    ball.vy *= -1.02;
    // Where the ball lands sets its way: 20 pixels right of the middle gives 100 to the right, the
    // very middle sends it straight up.
    ball.vx = 5 * (ball.x - paddle);
    play.sound('bubble');
  }
  if (ball.y > HEIGHT) return lose(state, play);

  const hit = bricks.findIndex(
    ({ x, y }) => ball.x >= x && ball.x <= x + BRICK.width && ball.y >= y && ball.y <= y + BRICK.height,
  );
  // At most one brick goes per stride, the first in the list that holds the ball's middle.
  if (hit < 0) return;
  const [{ x, y, color }] = bricks.splice(hit, 1) as [Brick];
  ball.vy = -ball.vy;
  play.sound('place', 1.3);
  play.burst(x + BRICK.width / 2, y + BRICK.height / 2, color);
  if (bricks.length === 0) play.finish(true, 'Стена разрушена!');
}

function lose(state: Breakout, play: Play): void {
  state.lives -= 1;
  state.held = true;
  play.sound('bad');
  if (state.lives === 0) play.finish(false, 'Мячики закончились');
}
