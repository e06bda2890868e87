/** Adds a box with round corners to a path. Safari before 16 has no `roundRect`. */
export function roundBox(
  path: CanvasPath,
  x: number,
  y: number,
  width: number,
  height: number,
  round: number,
): void {
  const r = Math.min(round, width / 2, height / 2);
  const right = x + width;
  const bottom = y + height;
  path.moveTo(x + r, y);
  path.arcTo(right, y, right, bottom, r);
  path.arcTo(right, bottom, x, bottom, r);
  path.arcTo(x, bottom, x, y, r);
  path.arcTo(x, y, right, y, r);
  path.closePath();
}
