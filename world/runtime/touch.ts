/*
 * Shows an on-screen stick and buttons where the main pointer is coarse, and leaves the page alone
 * elsewhere. The stick writes its direction to stickVec, the jump button sets the Space key state,
 * and hold gives each of them its press handling.
 */
import { keyState, stickVec } from '../core/controls';
import { keepPointer, pagePart } from '../core/hud';
import { askForJump } from '../core/player';
import { useTool } from '../tools/use_tool';

/** How far the knob follows the thumb, in pixels. */
const KNOB_WAY = 40;

/** Stick and buttons, on devices that are held in the hands. */
export function startTouch(): void {
  if (!matchMedia('(pointer: coarse)').matches) return;
  pagePart('touch').hidden = false;
  document.body.classList.add('thumbs');
  pagePart('jumpb').after(pagePart('actb'));
  startStick(pagePart('pad'), pagePart('knob'));

  const jump = pagePart('jumpb');
  hold(jump, () => {
    keyState['Space'] = true;
    askForJump();
  });
  // A cancelled touch sends no pointerup, so without the second event Space would stay pressed.
  for (const end of ['pointerup', 'pointercancel'])
    jump.addEventListener(end, () => {
      keyState['Space'] = false;
    });
  hold(pagePart('useb'), useTool);
}

function startStick(pad: HTMLElement, knob: HTMLElement): void {
  const move = (x: number, y: number) => {
    // Never below 1, so short pushes keep their strength and long ones are cut to the rim: (0.3,
    // 0.4) stays, (1.2, 1.6) becomes (0.6, 0.8).
    const length = Math.max(1, Math.hypot(x, y));
    stickVec.x = x / length;
    stickVec.y = y / length;
    knob.style.translate = `${stickVec.x * KNOB_WAY}px ${stickVec.y * KNOB_WAY}px`;
  };
  const follow = ({ clientX, clientY }: PointerEvent) => {
    const { left, top, width, height } = pad.getBoundingClientRect();
    move((clientX - left) / (width / 2) - 1, (clientY - top) / (height / 2) - 1);
  };
  hold(pad, follow);
  pad.addEventListener('pointermove', event => {
    // A mouse that only hovers must not move the stick.
    if (!event.buttons && event.pointerType !== 'touch') return;
    // It may have come along from the place before.
    keepPointer(pad, event);
    follow(event);
  });
  for (const end of ['pointerup', 'pointercancel']) pad.addEventListener(end, () => move(0, 0));
}

function hold(element: HTMLElement, start: (event: PointerEvent) => void): void {
  element.addEventListener('pointerdown', event => {
    event.preventDefault();
    keepPointer(element, event);
    start(event);
  });
}
