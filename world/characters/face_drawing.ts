/*
 * Draws a cartoon face with the 2D context of a new canvas and returns that canvas. One context
 * passes through all the steps, and later paint covers earlier: cheeks first, then both eyes, the
 * nose and the mouth. Places are pixels of the 512 by 432 picture, whose middle is x = 256; eyes
 * and cheeks are mirrored about it by a sign `s`. The blink and mouth states choose which shapes
 * are drawn.
 */
import { mixToWhite, shadeColor } from './toon';

export interface FaceState {
  /** How closed the eyes are. */
  blink: 0 | 0.5 | 1;
  mouth: 'smile' | 'open' | 'o';
}

/** Colours are "#RRGGBB". */
export interface FacePaint {
  eyes: string;
  brows: string;
  skin: string;
  lashes: boolean;
}

const WIDTH = 512;
const HEIGHT = 432;
const LINE = '#26324A';
const PUPIL = '#14213D';
const WHITE = '#FFFFFF';
const MOUTH = '#7A2236';
const MOUTH_LINE = '#8A2C3E';
const TONGUE = '#FF7A90';
const EYE_Y = 196;
const FULL = Math.PI * 2;

type Pen = CanvasRenderingContext2D;

/**
 * Uses the `fillStyle` the caller has set, and leaves its own ellipse behind as the current path.
 */
function disc(pen: Pen, x: number, y: number, rx: number, ry = rx): void {
  pen.beginPath();
  pen.ellipse(x, y, rx, ry, 0, 0, FULL);
  pen.fill();
}

/**
 * Begins the path itself, so `draw` only has to add curves. The width follows the current
 * transform: within the scaled eye, 10 comes out nearly 12 pixels wide.
 */
function line(pen: Pen, width: number, color: string, draw: () => void): void {
  pen.lineWidth = width;
  pen.strokeStyle = color;
  pen.beginPath();
  draw();
  pen.stroke();
}

/** Draws inside a shape only. */
function inside(pen: Pen, shape: () => void, draw: () => void): void {
  // Restoring is what lifts the clip again. It also takes back any fill set in `draw`, but not the
  // path, which canvas state leaves out.
  pen.save();
  shape();
  pen.clip();
  draw();
  pen.restore();
}

function drawCheeks(pen: Pen): void {
  for (const s of [-1, 1]) {
    const x = 256 + 150 * s;
    const blush = pen.createRadialGradient(x, 268, 0, x, 268, 46);
    blush.addColorStop(0, 'rgba(255,120,140,.55)');
    blush.addColorStop(1, 'rgba(255,120,140,0)');
    pen.fillStyle = blush;
    // The square reaches 50 each way and the blush fades out at 46, so no edge shows.
    pen.fillRect(x - 50, 218, 100, 100);
  }
}

/** `s` is -1 for the eye on the left of the picture and 1 for the other. */
function drawEye(pen: Pen, s: number, paint: FacePaint, blink: FaceState['blink']): void {
  const cx = 256 + 92 * s;
  const cy = EYE_Y;
  const outline = () => {
    pen.beginPath();
    // Starts at the corner nearer the nose: 298 for the right eye (cx 348), 214 for the left (cx
    // 164).
    pen.moveTo(cx - 50 * s, cy + 8);
    pen.bezierCurveTo(cx - 40 * s, cy - 52, cx + 34 * s, cy - 58, cx + 52 * s, cy - 6);
    pen.bezierCurveTo(cx + 40 * s, cy + 40, cx - 30 * s, cy + 46, cx - 50 * s, cy + 8);
    pen.closePath();
  };
  pen.save();
  // Enlarges eye, lashes and brow about the point (cx, 186), which stays in place; the eye's
  // centre at 196 only moves to 197.8.
  pen.translate(cx, 186);
  pen.scale(1.16, 1.18);
  pen.translate(-cx, -186);
  if (blink === 1) {
    line(pen, 10, LINE, () => {
      pen.moveTo(cx - 50 * s, cy + 2);
      pen.quadraticCurveTo(cx, cy + 30, cx + 52 * s, cy + 2);
    });
  } else {
    // A half-closed eye is a whole open one with a lid painted over it, so the lid must come
    // second.
    drawOpenEye(pen, s, cx, cy, paint, outline);
    if (blink > 0) drawHalfLid(pen, cx, cy, paint.skin, outline);
  }
  if (paint.lashes) drawLashes(pen, s, cx, cy);
  line(pen, 14, paint.brows, () => {
    // The brow runs from left to right in both eyes, so the 4 pixels that lower its inner end
    // change ends with `s`.
    pen.moveTo(cx - 34, cy - 70 + (s === 1 ? 4 : 0));
    pen.quadraticCurveTo(cx - 2 * s, cy - 90, cx + 34, cy - 70 + (s === -1 ? 4 : 0));
  });
  pen.restore();
}

function drawOpenEye(
  pen: Pen,
  s: number,
  cx: number,
  cy: number,
  paint: FacePaint,
  outline: () => void,
): void {
  const x = cx - 4 * s;
  pen.fillStyle = WHITE;
  outline();
  pen.fill();
  // The iris reaches down to cy + 36, past the lower edge of the eye at about cy + 33, so it needs
  // the clip.
  inside(pen, outline, () => {
    const iris = pen.createRadialGradient(x, cy + 14, 4, x, cy + 8, 40);
    iris.addColorStop(0, mixToWhite(paint.eyes, 0.45));
    iris.addColorStop(0.55, paint.eyes);
    iris.addColorStop(1, shadeColor(paint.eyes, 0.55));
    pen.fillStyle = iris;
    disc(pen, x, cy + 2, 34);
    pen.fillStyle = PUPIL;
    disc(pen, x, cy + 2, 16);
    pen.fillStyle = 'rgba(38,50,74,.2)';
    pen.fillRect(cx - 60, cy - 60, 120, 24);
  });
  pen.lineWidth = 6;
  pen.strokeStyle = LINE;
  // The discs have replaced the current path, so the outline is traced again before the stroke.
  outline();
  pen.stroke();
  line(pen, 11, LINE, () => {
    pen.moveTo(cx - 50 * s, cy + 8);
    pen.bezierCurveTo(cx - 40 * s, cy - 52, cx + 34 * s, cy - 58, cx + 54 * s, cy - 8);
  });
  // The light comes from one side: the highlights are the same in both eyes.
  pen.fillStyle = WHITE;
  disc(pen, x + 12, cy - 10, 13);
  disc(pen, x - 11, cy + 17, 6.5);
  disc(pen, x + 22, cy + 10, 3.5);
}

function drawHalfLid(pen: Pen, cx: number, cy: number, skin: string, outline: () => void): void {
  inside(pen, outline, () => {
    pen.fillStyle = skin;
    // Covers the eye down to cy - 4, where the lid's line has its ends.
    pen.fillRect(cx - 70, cy - 80, 140, 76);
  });
  line(pen, 11, LINE, () => {
    pen.moveTo(cx - 52, cy - 4);
    pen.quadraticCurveTo(cx, cy - 12, cx + 54, cy - 4);
  });
}

function drawLashes(pen: Pen, s: number, cx: number, cy: number): void {
  for (let k = 0; k < 3; k++) {
    // Fans out from straight up towards the outer corner, by 0.75, 1.05 and 1.35 radians.
    const angle = -Math.PI / 2 + s * (0.75 + 0.3 * k);
    const x = cx + 48 * Math.cos(angle);
    const y = cy - 10 + 40 * Math.sin(angle);
    line(pen, 7, LINE, () => {
      pen.moveTo(x, y);
      pen.lineTo(x + 18 * Math.cos(angle) + 6 * s, y + 18 * Math.sin(angle) - 4);
    });
  }
}

function drawMouth(pen: Pen, mouth: FaceState['mouth']): void {
  pen.fillStyle = MOUTH;
  if (mouth === 'open') {
    const shape = () => {
      pen.beginPath();
      pen.moveTo(212, 302);
      pen.quadraticCurveTo(256, 312, 300, 302);
      pen.quadraticCurveTo(292, 366, 256, 368);
      pen.quadraticCurveTo(220, 366, 212, 302);
      pen.closePath();
    };
    shape();
    pen.fill();
    inside(pen, shape, () => {
      pen.fillStyle = WHITE;
      // The upper lip dips to 307 in the middle, so 6 pixels of teeth show there and more near the
      // corners.
      pen.fillRect(200, 296, 112, 17);
      pen.fillStyle = TONGUE;
      // Centred on the lowest point of the mouth, so the clip leaves just the top of the tongue.
      disc(pen, 256, 368, 30, 22);
    });
    line(pen, 8, MOUTH_LINE, shape);
  } else if (mouth === 'o') {
    disc(pen, 256, 324, 17, 22);
    line(pen, 8, MOUTH_LINE, () => pen.ellipse(256, 324, 17, 22, 0, 0, FULL));
  } else {
    line(pen, 10, MOUTH_LINE, () => {
      pen.moveTo(218, 306);
      pen.quadraticCurveTo(256, 338, 294, 306);
    });
    for (const s of [-1, 1]) {
      line(pen, 6, MOUTH_LINE, () => {
        pen.moveTo(256 + 38 * s, 306);
        pen.quadraticCurveTo(256 + 46 * s, 302, 256 + 46 * s, 296);
      });
    }
  }
}

/** Paints a face on a clear picture, so that the skin of the head shows through. */
export function drawFace(paint: FacePaint, { blink, mouth }: FaceState): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = WIDTH;
  canvas.height = HEIGHT;
  const pen = canvas.getContext('2d')!;
  // Set after the size, because giving a canvas its width or height resets the context.
  pen.lineCap = 'round';
  pen.lineJoin = 'round';
  drawCheeks(pen);
  for (const s of [-1, 1]) drawEye(pen, s, paint, blink);
  pen.fillStyle = 'rgba(200,110,90,.45)';
  disc(pen, 256, 268, 13, 9);
  drawMouth(pen, mouth);
  return canvas;
}
