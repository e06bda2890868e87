/** One cell to the right or left, or down or up. */
export type Way = readonly [x: number, y: number];
export type Cell = readonly [column: number, row: number];

const ARROWS = new Map<string, Way>([
  ['ArrowRight', [1, 0]],
  ['ArrowLeft', [-1, 0]],
  ['ArrowDown', [0, 1]],
  ['ArrowUp', [0, -1]],
]);

export const WAYS = [...ARROWS.values()];

export const wayOf = (code: string): Way | undefined => ARROWS.get(code);

/** The way that leads most directly there. */
export const towards = (x: number, y: number): Way =>
  Math.abs(x) > Math.abs(y) ? [Math.sign(x), 0] : [0, Math.sign(y) || 1];

export const next = ([column, row]: Cell, [x, y]: Way): Cell => [column + x, row + y];
export const isSame = (a: Cell, b: Cell): boolean => a[0] === b[0] && a[1] === b[1];
export const isReverse = (a: Way, b: Way): boolean => isSame(a, [-b[0], -b[1]]);
