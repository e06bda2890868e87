/*
 * Adds the arcade's markup to the page and turns touches on it into calls of the controls it is
 * given. Presses on the canvas arrive as clicks in the games' own pixels; the round button and the
 * stick speak through `key`, as a keyboard would. The caller gets back what it needs to show the
 * arcade, draw in it and let go of the stick.
 */
import { html } from '../../common/html';
import { addCover, onTap, pagePart } from '../core/hud';
import './arcade.css';
import { HEIGHT, WIDTH } from './game';
import { startStick } from './stick';

/** Pixels of the canvas for each one that the games count: phones have fine screens. */
const SHARP = 2;

interface Controls {
  key(code: string, down: boolean): unknown;
  click(x: number, y: number): void;
  close(): void;
  repeats(): boolean;
}

/** The arcade's part of the page. */
export interface Box {
  element: HTMLElement;
  ctx: CanvasRenderingContext2D;
  stickUp(): void;
}

export function arcBuild({ key, click, close, repeats }: Controls): Box {
  addCover(
    html`<div id="arcade" hidden><div id="arcpanel">
      <header><b id="arctitle"></b><span id="arcstatus" role="status"></span>
        <button type="button" id="arcx" aria-label="Выйти">✕</button></header>
      <canvas id="arccanvas" width="${SHARP * WIDTH}" height="${SHARP * HEIGHT}"></canvas>
      <div id="arcstick"><div id="arcknob"></div></div>
      <button type="button" id="arcfire" aria-label="Пробел">●</button>
    </div></div>`,
  );
  const canvas = pagePart('arccanvas') as HTMLCanvasElement;
  canvas.addEventListener('pointerdown', event => {
    event.preventDefault();
    event.stopPropagation();
    const { left, top, width, height } = canvas.getBoundingClientRect();
    // The page may show the canvas at another size. At 240 pixels wide, a press 60 from its left
    // edge becomes 60 / 240 * 480 = 120.
    click(((event.clientX - left) / width) * WIDTH, ((event.clientY - top) / height) * HEIGHT);
  });
  const fire = pagePart('arcfire');
  fire.addEventListener('pointerdown', event => {
    event.preventDefault();
    key('Space', true);
  });
  // A finger may slide off the button or be taken over by the browser; without these events Space
  // would stay down. So a release can also come twice, or without a press.
  for (const end of ['pointerup', 'pointerleave', 'pointercancel'])
    fire.addEventListener(end, () => key('Space', false));
  onTap(pagePart('arcx'), close);
  const stickUp = startStick(pagePart('arcstick'), pagePart('arcknob'), { key, repeats });
  const ctx = canvas.getContext('2d')!;
  ctx.scale(SHARP, SHARP);
  return { element: pagePart('arcade'), ctx, stickUp };
}
