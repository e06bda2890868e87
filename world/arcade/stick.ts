import { clamp } from '../../common/numbers';
import { keepPointer } from '../core/hud';

/** A thumb nearer to the middle means no way. */
const STILL = 0.32;
/** How far the knob follows the thumb. */
const REACH = 0.8;
const REPEAT = 200;

/** The arrow key for a thumb so far from the middle, both within 1 from edge to edge. */
export function stickKey(x: number, y: number): string | null {
  if (Math.hypot(x, y) < STILL) return null;
  if (Math.abs(x) > Math.abs(y)) return x > 0 ? 'ArrowRight' : 'ArrowLeft';
  return y > 0 ? 'ArrowDown' : 'ArrowUp';
}

interface Press {
  key(code: string, down: boolean): unknown;
  /** Does a held stick press again and again? */
  repeats(): boolean;
}

/** A round pad that presses the arrow keys. Gives the function that lets it go. */
export function startStick(pad: HTMLElement, knob: HTMLElement, { key, repeats }: Press): () => void {
  let held: string | null = null;
  let timer = 0;
  let pointer: number | null = null;

  const choose = (code: string | null) => {
    if (code === held) return;
    clearInterval(timer);
    if (held) key(held, false);
    held = code;
    if (!code) return;
    key(code, true);
    if (!repeats()) return;
    timer = window.setInterval(() => {
      key(code, false);
      key(code, true);
    }, REPEAT);
  };
  const follow = ({ clientX, clientY }: PointerEvent) => {
    const { left, top, width } = pad.getBoundingClientRect();
    const radius = width / 2;
    const x = (clientX - left) / radius - 1;
    const y = (clientY - top) / radius - 1;
    const pull = clamp(REACH / Math.hypot(x, y), 0, 1) * radius;
    knob.style.translate = `${x * pull}px ${y * pull}px`;
    choose(stickKey(x, y));
  };
  const release = () => {
    pointer = null;
    knob.style.translate = '';
    choose(null);
  };

  pad.addEventListener('pointerdown', event => {
    event.preventDefault();
    if (pointer !== null) return;
    pointer = event.pointerId;
    keepPointer(pad, event);
    follow(event);
  });
  pad.addEventListener('pointermove', event => {
    if (event.pointerId === pointer) follow(event);
  });
  for (const end of ['pointerup', 'pointercancel'] as const)
    pad.addEventListener(end, event => {
      if (event.pointerId === pointer) release();
    });
  return release;
}
