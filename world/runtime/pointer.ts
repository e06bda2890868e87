/*
 * Turns pointer and wheel events on the renderer's canvas into camera movement, build clicks and
 * tool use. A press starts the shared orbitDrag, moves feed turnOrbit step by step, and a release
 * ends the drag and then asks isTap whether it was a tap. Moves also shift the preview point,
 * dragging or not.
 */
import { buildClick } from '../building/build_mode';
import { pointAt, pointNowhere } from '../building/preview';
import { buildMode } from '../core/build_mode';
import { renderer } from '../core/graphics';
import { keepPointer } from '../core/hud';
import { type OrbitDrag, orbitDrag, setOrbitDrag, turnOrbit, zoomOrbit } from '../core/orbit';
import { paused } from '../core/pause';
import { place } from '../core/place';
import { useTool } from '../tools/use_tool';

const YAW_PER_PIXEL = 0.006;
const PITCH_PER_PIXEL = 0.004;
const ZOOM_STEP = 0.8;
/** A tap moves less than this, in pixels, and takes no longer, in ms. */
const TAP_WAY = 7;
const TAP_TIME = 400;

export function startPointer(): void {
  const canvas = renderer.domElement;
  canvas.addEventListener('contextmenu', event => event.preventDefault());
  canvas.addEventListener('pointerdown', event => {
    const { clientX: x, clientY: y, pointerId: id, button: btn, pointerType, timeStamp: t } = event;
    // The place is asked first about mouse presses; for one that it takes, no drag is set.
    if (pointerType === 'mouse' && !paused && place.press?.(btn)) return window.focus();
    pointAt(x, y);
    // x and y follow the pointer from here on; sx, sy and t stay at the press, for isTap.
    setOrbitDrag({ x, y, sx: x, sy: y, t, btn, id });
    keepPointer(canvas, event);
    window.focus();
  });
  canvas.addEventListener('pointermove', ({ clientX, clientY, pointerId }) => {
    pointAt(clientX, clientY);
    if (orbitDrag?.id !== pointerId) return;
    turnOrbit((orbitDrag.x - clientX) * YAW_PER_PIXEL, (clientY - orbitDrag.y) * PITCH_PER_PIXEL);
    orbitDrag.x = clientX;
    orbitDrag.y = clientY;
  });
  canvas.addEventListener('pointerup', event => {
    // Held here first, since the clearing empties the imported orbitDrag as well.
    const drag = orbitDrag;
    setOrbitDrag(null);
    if (drag && isTap(drag, event)) tap(event);
  });
  canvas.addEventListener('pointercancel', () => setOrbitDrag(null));
  // A finger that was lifted still marks its place.
  canvas.addEventListener('pointerleave', ({ pointerType }) => {
    if (pointerType === 'mouse') pointNowhere();
  });
  canvas.addEventListener(
    'wheel',
    event => {
      event.preventDefault();
      zoomOrbit(Math.sign(event.deltaY) * ZOOM_STEP);
    },
    { passive: false },
  );
}

/** By the finger's own time: a slow device may hear of it a frame later. */
function isTap(
  { id, sx, sy, t }: OrbitDrag,
  { pointerId, clientX, clientY, timeStamp }: PointerEvent,
): boolean {
  // 6 pixels across and 3 down make about 6.7, still a tap; 5 and 5 make 7.07, a drag.
  return id === pointerId && Math.hypot(clientX - sx, clientY - sy) < TAP_WAY && timeStamp - t <= TAP_TIME;
}

function tap({ clientX, clientY, button }: PointerEvent): void {
  if (buildMode) buildClick(clientX, clientY, button === 2);
  else if (button === 0) useTool();
}
