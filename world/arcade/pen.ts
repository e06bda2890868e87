type Pen = CanvasRenderingContext2D;

const FONT = 'Nunito, "Segoe UI", "Segoe UI Emoji", "Apple Color Emoji", "Noto Color Emoji", sans-serif';

interface Lettering {
  align?: CanvasTextAlign;
  thin?: true;
  /** A dark edge, where the ground may be as light as the letters. */
  edged?: true;
}

/** Bold and around the middle, if nothing else is said. */
export function write(
  g: Pen,
  text: string,
  x: number,
  y: number,
  size: number,
  color: string,
  { align = 'center', thin, edged }: Lettering = {},
): void {
  g.font = `${thin ? 600 : 800} ${size}px ${FONT}`;
  g.textAlign = align;
  if (edged) {
    g.strokeStyle = 'rgba(10,14,36,.75)';
    g.lineWidth = size / 5;
    g.lineJoin = 'round';
    g.strokeText(text, x, y);
  }
  g.fillStyle = color;
  g.fillText(text, x, y);
}

export function disc(g: Pen, color: string, x: number, y: number, radius: number): void {
  g.fillStyle = color;
  g.beginPath();
  g.arc(x, y, radius, 0, 2 * Math.PI);
  g.fill();
}

/** A rectangle with round corners. */
export function panel(
  g: Pen,
  color: string,
  x: number,
  y: number,
  width: number,
  height: number,
  round = 4,
): void {
  g.fillStyle = color;
  g.beginPath();
  g.roundRect(x, y, width, height, round);
  g.fill();
}

/** The same with light from above: a bright upper edge and a dark lower one. */
export function raised(
  g: Pen,
  color: string,
  x: number,
  y: number,
  width: number,
  height: number,
  round = 4,
): void {
  panel(g, color, x, y, width, height, round);
  const edge = Math.max(2, height / 8);
  g.save();
  g.clip();
  g.fillStyle = 'rgba(255,255,255,.28)';
  g.fillRect(x, y, width, edge);
  g.fillStyle = 'rgba(0,0,0,.2)';
  g.fillRect(x, y + height - edge, width, edge);
  g.restore();
}

/** A hero who was just hit blinks while nothing can hit it again. */
export const isBlinkedOut = (safeSeconds: number): boolean =>
  safeSeconds > 0 && Math.floor(safeSeconds * 8) % 2 === 0;
