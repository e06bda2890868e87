import { clamp } from '../../common/numbers';
import { camera } from '../core/graphics';

/** A panel that covers a part of the picture for a while. */
let panel: HTMLElement | null = null;
/** How far the picture's middle is shifted, as a share of its width and height. */
const shift = { x: 0, y: 0 };
/** Shares of the picture a second. */
const PACE = 1;

/** Keeps the hero in the middle of what the panel leaves free, as long as it is shown. Null ends it. */
export function lookBeside(shown: HTMLElement | null): void {
  panel = shown;
}

/** The middle of the widest part beside a panel, as a share of the picture from its own middle. */
export function middleBeside(
  box: Pick<DOMRect, 'left' | 'right' | 'top' | 'bottom'>,
  wide: number,
  high: number,
): typeof shift {
  const parts = [
    { area: box.left * high, x: (box.left - wide) / 2, y: 0 },
    { area: (wide - box.right) * high, x: box.right / 2, y: 0 },
    { area: box.top * wide, x: 0, y: (box.top - high) / 2 },
    { area: (high - box.bottom) * wide, x: 0, y: box.bottom / 2 },
  ];
  const { x, y } = parts.reduce((best, part) => (part.area > best.area ? part : best));
  return { x: x / wide, y: y / high };
}

/** Called every frame. */
export function shiftPicture(dt: number): void {
  if (!panel && !camera.view?.enabled) return;
  const wish =
    panel && !panel.hidden
      ? middleBeside(panel.getBoundingClientRect(), innerWidth, innerHeight)
      : { x: 0, y: 0 };
  shift.x += clamp(wish.x - shift.x, -PACE * dt, PACE * dt);
  shift.y += clamp(wish.y - shift.y, -PACE * dt, PACE * dt);
  if (shift.x === 0 && shift.y === 0) return camera.clearViewOffset();
  camera.setViewOffset(
    innerWidth,
    innerHeight,
    -shift.x * innerWidth,
    -shift.y * innerHeight,
    innerWidth,
    innerHeight,
  );
}
