import { clamp } from '../../common/numbers';
import { buildMode } from '../core/build_mode';
import { camera } from '../core/graphics';
import { pagePart } from '../core/hud';
import { openedPanel } from '../core/panels';

/** How far the picture's middle is shifted, as a share of its width and height. */
const shift = { x: 0, y: 0 };
/** Shares of the picture a second. */
const PACE = 1;

/** What the child reads, else the box of a game. Whoever builds aims at blocks, which must not slide away. */
const shownPanel = () =>
  buildMode
    ? undefined
    : (openedPanel ?? Array.from(pagePart('side').children).find(box => !(box as HTMLElement).hidden));

/** The middle of the widest part beside a panel, as a share of the picture from its own middle. */
export function middleBeside(
  box: Pick<DOMRect, 'left' | 'right' | 'top' | 'bottom'>,
  wide: number,
  high: number,
  /** So much of the upper edge is covered anyway. */
  head = 0,
): typeof shift {
  const parts = [
    { area: box.left * high, x: (box.left - wide) / 2, y: 0 },
    { area: (wide - box.right) * high, x: box.right / 2, y: 0 },
    { area: (box.top - head) * wide, x: 0, y: (box.top + head - high) / 2 },
    { area: (high - box.bottom) * wide, x: 0, y: box.bottom / 2 },
  ];
  const { x, y } = parts.reduce((best, part) => (part.area > best.area ? part : best));
  return { x: x / wide, y: y / high };
}

/** Keeps the hero in the middle of what an open panel leaves free. Called every frame. */
export function shiftPicture(dt: number): void {
  const panel = shownPanel();
  if (!panel && !camera.view?.enabled) return;
  const wish = panel
    ? middleBeside(panel.getBoundingClientRect(), innerWidth, innerHeight, pagePart('hud').offsetHeight)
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
