import { clamp } from '../../common/numbers';
import { roundBox } from '../core/round_box';
import { WIDTH } from './game';

type Pen = CanvasRenderingContext2D;

const FONT = 'Nunito, "Segoe UI", "Segoe UI Emoji", "Apple Color Emoji", "Noto Color Emoji", sans-serif';
const bold = (size: number) => `800 ${size}px ${FONT}`;

interface Lettering {
  align?: CanvasTextAlign;
  /** A dark edge, where the ground may be as light as the letters. */
  edged?: true;
  /** The most that it may be wide. */
  room?: number;
}

/** On a phone the canvas is shown smaller than it is; letters make up for that as far as there is room. */
const MOST_GROWTH = 1.4;

function grown(g: Pen, text: string, size: number, room: number): number {
  const wish = size * clamp(WIDTH / g.canvas.clientWidth, 1, MOST_GROWTH);
  g.font = bold(wish);
  return Math.max(size, wish * Math.min(1, room / g.measureText(text).width));
}

/** Bold and around the middle, if nothing else is said. */
export function write(
  g: Pen,
  text: string,
  x: number,
  y: number,
  size: number,
  color: string,
  {
    align = 'center',
    edged,
    room = align === 'center' ? 2 * Math.min(x, WIDTH - x) - 12 : WIDTH - x - 6,
  }: Lettering = {},
): void {
  const letters = grown(g, text, size, room);
  g.font = bold(letters);
  g.textAlign = align;
  if (edged) {
    g.strokeStyle = 'rgba(10,14,36,.75)';
    g.lineWidth = letters / 5;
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
  roundBox(g, x, y, width, height, round);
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
