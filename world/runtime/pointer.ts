import { renderer } from '../core/graphics';
import { orbitDrag, setOrbitDrag, turnOrbit, zoomOrbit } from '../core/orbit';

const YAW_PER_PIXEL = 0.006;
const PITCH_PER_PIXEL = 0.004;
const ZOOM_STEP = 0.8;

export function startPointer(): void {
  const canvas = renderer.domElement;
  canvas.addEventListener('contextmenu', event => event.preventDefault());
  canvas.addEventListener('pointerdown', event => {
    // First the arena's fight, which takes the buttons for itself.
    const { clientX: x, clientY: y, pointerId: id, button: btn } = event;
    setOrbitDrag({ x, y, sx: x, sy: y, t: performance.now(), btn, id });
    canvas.setPointerCapture(id);
    window.focus();
  });
  canvas.addEventListener('pointermove', ({ clientX, clientY, pointerId }) => {
    if (orbitDrag?.id !== pointerId) return;
    turnOrbit((orbitDrag.x - clientX) * YAW_PER_PIXEL, (clientY - orbitDrag.y) * PITCH_PER_PIXEL);
    orbitDrag.x = clientX;
    orbitDrag.y = clientY;
  });
  canvas.addEventListener('pointerup', endDrag);
  canvas.addEventListener('pointercancel', endDrag);
  canvas.addEventListener(
    'wheel',
    event => {
      event.preventDefault();
      zoomOrbit(Math.sign(event.deltaY) * ZOOM_STEP);
    },
    { passive: false },
  );
}

/** Here a short tap will build, or use the tool in the hand. */
function endDrag(): void {
  setOrbitDrag(null);
}
