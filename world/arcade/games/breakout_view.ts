/*
 * Draws the bricks, the paddle and the ball from the state, with a hint while the ball waits.
 */
import type { Draw } from '../game';
import { disc, raised, write } from '../pen';
import { BRICK, type Breakout, PADDLE } from './breakout';

export const drawBreakout: Draw<Breakout> = (g, { bricks, paddle, ball, held }) => {
  for (const { x, y, color } of bricks) raised(g, color, x, y, BRICK.width, BRICK.height);
  // The state keeps the paddle's middle, the pen wants its left edge.
  raised(g, '#FFFFFF', paddle - PADDLE.width / 2, PADDLE.y, PADDLE.width, PADDLE.height, 5);
  disc(g, 'rgba(255,255,255,.18)', ball.x, ball.y, 10);
  disc(g, '#FFFFFF', ball.x, ball.y, 6);
  if (held) write(g, '● или касание — запустить мячик', 240, 250, 15, '#FFE9A8');
};
