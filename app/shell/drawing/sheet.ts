import { RAINBOW } from './paints';

const WIDTH = 900;
const HEIGHT = 600;
const SAVED_WIDTH = 600;
const SAVED_HEIGHT = 400;
const SAVED_QUALITY = 0.78;
const UNDO_STEPS = 15;
const ERASER_SCALE = 2.5;
const WHITE = '#FFFFFF';

export interface Tool {
  mode: 'brush' | 'eraser' | 'sticker';
  colour: string;
  size: number;
  sticker: string | null;
}

export interface Sheet {
  canvas: HTMLCanvasElement;
  undo(): void;
  clear(): void;
  /** The finished drawing as the data text of a JPEG picture. */
  picture(): string;
}

interface Point {
  x: number;
  y: number;
}

function blank(width: number, height: number): [HTMLCanvasElement, CanvasRenderingContext2D] {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const context = canvas.getContext('2d')!;
  context.fillStyle = WHITE;
  context.fillRect(0, 0, width, height);
  return [canvas, context];
}

/** A white sheet that is drawn on with whatever the tool is at that moment. */
export function makeSheet(tool: Readonly<Tool>): Sheet {
  const [canvas, context] = blank(WIDTH, HEIGHT);
  canvas.setAttribute('role', 'img');
  canvas.setAttribute('aria-label', 'Лист для рисования');
  const snapshots: HTMLCanvasElement[] = [];
  let hue = 0;
  /** The finger that draws. A palm or a second finger that comes down meanwhile is ignored. */
  let pointer: number | null = null;
  let last: Point = { x: 0, y: 0 };

  function remember(): void {
    try {
      // Copying to a canvas is quicker than reading the pixels, which would hold up the first dot of a stroke.
      const [copy, copyContext] = blank(WIDTH, HEIGHT);
      copyContext.drawImage(canvas, 0, 0);
      snapshots.push(copy);
    } catch {
      // Undo then goes back further.
    }
    if (snapshots.length > UNDO_STEPS) snapshots.shift();
  }

  function at(event: PointerEvent): Point {
    const shown = canvas.getBoundingClientRect();
    return {
      x: ((event.clientX - shown.left) * WIDTH) / shown.width,
      y: ((event.clientY - shown.top) * HEIGHT) / shown.height,
    };
  }

  function paint(): string {
    if (tool.mode === 'eraser') return WHITE;
    if (tool.colour !== RAINBOW) return tool.colour;
    hue = (hue + 5) % 360;
    return `hsl(${hue} 85% 55%)`;
  }

  function lineTo(point: Point): void {
    context.strokeStyle = paint();
    context.lineWidth = tool.mode === 'eraser' ? tool.size * ERASER_SCALE : tool.size;
    context.lineCap = 'round';
    context.lineJoin = 'round';
    context.beginPath();
    context.moveTo(last.x, last.y);
    // A line without any length would leave no dot.
    context.lineTo(point.x + 0.01, point.y);
    context.stroke();
    last = point;
  }

  function stamp(sticker: string, { x, y }: Point): void {
    context.font = `${tool.size * 6 + 40}px "Segoe UI Emoji", "Apple Color Emoji", "Noto Color Emoji", sans-serif`;
    context.fillStyle = '#000000';
    context.textAlign = 'center';
    context.textBaseline = 'middle';
    context.fillText(sticker, x, y);
  }

  canvas.addEventListener('pointerdown', event => {
    event.preventDefault();
    if (pointer !== null || event.button !== 0) return;
    canvas.setPointerCapture(event.pointerId);
    remember();
    if (tool.mode === 'sticker' && tool.sticker) return stamp(tool.sticker, at(event));
    pointer = event.pointerId;
    last = at(event);
    lineTo(last);
  });

  canvas.addEventListener('pointermove', event => {
    if (event.pointerId !== pointer) return;
    // Between two frames a quick finger passes more points than the one that is reported.
    const passed = event.getCoalescedEvents?.() ?? [];
    for (const point of passed.length > 0 ? passed : [event]) lineTo(at(point));
  });

  const lift = (event: PointerEvent) => {
    if (event.pointerId === pointer) pointer = null;
  };
  canvas.addEventListener('pointerup', lift);
  canvas.addEventListener('pointercancel', lift);
  canvas.addEventListener('pointerleave', lift);

  return {
    canvas,
    undo() {
      const before = snapshots.pop();
      if (before) context.drawImage(before, 0, 0);
    },
    clear() {
      remember();
      context.fillStyle = WHITE;
      context.fillRect(0, 0, WIDTH, HEIGHT);
    },
    picture() {
      const [small, smallContext] = blank(SAVED_WIDTH, SAVED_HEIGHT);
      smallContext.imageSmoothingQuality = 'high';
      smallContext.drawImage(canvas, 0, 0, SAVED_WIDTH, SAVED_HEIGHT);
      return small.toDataURL('image/jpeg', SAVED_QUALITY);
    },
  };
}
