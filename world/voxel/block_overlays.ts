/*
 * Paints the fixed patterns laid over a tile, such as joints, borders, panes and bands. Each
 * painter draws flat rectangles through `fill` or an edge through `outline`; where the caller
 * picks the colour, a function returns the painter. Later rectangles cover earlier ones, so the
 * order of calls within a painter is part of the picture.
 */
import { RAINBOW_PALETTE } from '../core/colors';

/** Draws over the specks, in the coordinates of a tile of 16 by 16. */
export type OverlayPainter = (g: CanvasRenderingContext2D) => void;

type Rect = readonly [x: number, y: number, width: number, height: number];

function fill(g: CanvasRenderingContext2D, color: string, ...rects: Rect[]): void {
  g.fillStyle = color;
  for (const rect of rects) g.fillRect(...rect);
}

/**
 * A stroke is centred on its path, so the half-unit inset makes it cover exactly the outermost
 * ring. On a path at 0, half of it would fall outside the tile.
 */
function outline(g: CanvasRenderingContext2D, color: string): void {
  g.strokeStyle = color;
  g.lineWidth = 1;
  g.strokeRect(0.5, 0.5, 15, 15);
}

export const tileBorder: OverlayPainter = g => outline(g, 'rgba(0,0,0,.25)');

export const plankLine: OverlayPainter = g => fill(g, 'rgba(0,0,0,.15)', [0, 7, 16, 1]);

export const trampolineSquares: OverlayPainter = g => {
  fill(g, '#26324A', [2, 2, 12, 12]);
  fill(g, '#E0503C', [4, 4, 8, 8]);
};

export const rainbowBands: OverlayPainter = g => {
  RAINBOW_PALETTE.forEach((color, i) => {
    // Bands start about 2.67 apart but are 3.17 high: the next one covers the surplus, so no seam
    // shows between them.
    fill(g, color, [0, (16 * i) / 6, 16, 16 / 6 + 0.5]);
  });
};

export function brickJoints(color: string): OverlayPainter {
  return g => {
    for (const y of [3, 7, 11, 15]) fill(g, color, [0, y, 16, 1]);
    fill(g, color, [4, 0, 1, 4], [4, 8, 1, 4], [12, 4, 1, 4], [12, 12, 1, 4]);
  };
}

export const grassRim: OverlayPainter = g => {
  fill(g, '#6CC24A', [0, 0, 16, 4]);
  // The remainder runs 0, 2, 1 for x = 0, 2, 4, so the tufts are 1, 3 and 2 long, the same at
  // every drawing.
  for (let x = 0; x < 16; x += 2) fill(g, '#6CC24A', [x, 4, 1, 1 + ((7 * x) % 3)]);
  fill(g, '#7FD35A', [0, 0, 16, 1]);
};

export const doorPanel: OverlayPainter = g => {
  fill(g, '#5E3A18', [0, 0, 16, 1], [0, 15, 16, 1], [0, 0, 1, 16], [15, 0, 1, 16], [7, 1, 1, 14]);
  fill(g, '#FFC93C', [11, 8, 2, 2]);
};

export const doorFrame: OverlayPainter = g =>
  fill(g, '#5E3A18', [0, 0, 16, 2], [0, 0, 2, 16], [14, 0, 2, 16]);

export function roofTiles(color: string): OverlayPainter {
  return g => {
    for (const y of [3, 7, 11, 15]) {
      // Rows ending at y = 3 and 11 have joints at x = 0 and 8, those at 7 and 15 at 4 and 12.
      const joint = y % 8 === 3 ? 0 : 4;
      fill(g, color, [0, y, 16, 1], [joint, y - 3, 1, 3], [joint + 8, y - 3, 1, 3]);
    }
  };
}

export const stainedPanes: OverlayPainter = g => {
  fill(g, '#E0503C', [1, 1, 6, 6]);
  fill(g, '#3B9BE0', [9, 1, 6, 6]);
  fill(g, '#FFC93C', [1, 9, 6, 6]);
  fill(g, '#3FA66B', [9, 9, 6, 6]);
  fill(g, '#26324A', [7, 0, 2, 16], [0, 7, 16, 2]);
};

export const flagCross: OverlayPainter = g => {
  fill(g, '#FFC93C', [0, 6, 16, 4]);
  fill(g, '#FFFFFF', [6, 0, 4, 16]);
};

export const throneBorder: OverlayPainter = g =>
  fill(g, '#FFC93C', [0, 0, 16, 2], [0, 14, 16, 2], [0, 0, 2, 16], [14, 0, 2, 16]);

export const glassHighlight: OverlayPainter = g => {
  outline(g, 'rgba(255,255,255,.95)');
  // The upright starts at y = 4, below the bar, so the translucent white is not laid twice at the
  // corner.
  fill(g, 'rgba(255,255,255,.7)', [3, 3, 4, 1], [3, 4, 1, 3]);
};

export const netGrid: OverlayPainter = g => {
  for (const v of [0, 4, 8, 12]) fill(g, '#E8C98A', [v, 0, 1.5, 16], [0, v, 16, 1.5]);
};

export const logRings: OverlayPainter = g => {
  fill(g, 'rgba(40,20,5,.45)', [0, 3, 16, 1], [0, 8, 16, 1], [0, 13, 16, 1]);
  fill(g, '#C8955E', [0, 0, 2, 16]);
};
