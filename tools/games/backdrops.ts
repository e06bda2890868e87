/*
 * Returns scenery as SVG strings in picture pixels, which a scene puts behind or before its
 * blocks. Nothing here knows the scene's view, so these layers stay put when the view changes.
 * Whatever varies comes from a seeded generator, so the same arguments give the same picture
 * again.
 */
import { seededRandom } from '../../common/random';
import { glow } from './paint';
import { HEIGHT, WIDTH } from './scene';

/** Colours from the top of the picture down. */
export function sky(...colors: string[]): string {
  // The id comes from the colours, without the # that would break the url reference.
  const id = `sky${colors.join('').replaceAll('#', '')}`;
  // Needs at least two colours, as one alone would divide by zero. Three land at 0, 0.5 and 1.
  const stops = colors.map((color, i) => `<stop offset="${i / (colors.length - 1)}" stop-color="${color}"/>`);
  return `<linearGradient id="${id}" x2="0" y2=".75">${stops.join('')}</linearGradient><rect width="${WIDTH}" height="${HEIGHT}" fill="url(#${id})"/>`;
}

export const DAY = sky('#56B4F0', '#A9DEF8', '#FFF1CF');
export const EVENING = sky('#6B5BD6', '#F59BB8', '#FFD98F');
export const NIGHT = sky('#171A4A', '#2F2F7D', '#6B4FA8');

export const sun = (x: number, y: number) =>
  `${glow(x, y, 150, '#FFF3B8', 0.9)}<circle cx="${x}" cy="${y}" r="26" fill="#FFF6CF"/>`;

export const moon = (x: number, y: number) =>
  `${glow(x, y, 90, '#FFF3D0', 0.6)}<circle cx="${x}" cy="${y}" r="25" fill="#FFF3D0"/>`;

/** Clouds are built of blocks like everything else. */
export function cloud(x: number, y: number, size = 1, opacity = 0.9): string {
  const rects = [
    [0, 14, 96, 18],
    [16, 2, 44, 22],
    [46, -8, 30, 28],
  ];
  // Opacity sits on the group, so overlapping blocks do not show through each other.
  return `<g transform="translate(${x} ${y}) scale(${size})" fill="#fff" opacity="${opacity}">${rects
    .map(([a, b, w, h]) => `<rect x="${a}" y="${b}" width="${w}" height="${h}" rx="4"/>`)
    .join('')}</g>`;
}

/** A far ridge of steps. */
export function ridge(height: number, rise: number, color: string, seed: number, step = 28): string {
  const random = seededRandom(seed);
  const phase = random() * 6;
  let path = `M0 ${HEIGHT}`;
  for (let x = 0; x <= WIDTH; x += step) {
    const wave = Math.sin(x / 95 + phase) * 0.6 + Math.sin(x / 41 + phase * 2) * 0.3 + random() * 0.25;
    // Heights snap to steps of 12 pixels: a wave of 0.5 with a rise of 30 gives 15, which rounds
    // to one step.
    const y = height - Math.round((wave * rise) / 12) * 12;
    path += `V${y}H${x + step}`;
  }
  return `<path d="${path}V${HEIGHT}Z" fill="${color}"/>`;
}

export function stars(count: number, below = 170): string {
  // The seed is fixed, so with the same `below` a smaller count gives the first stars of a larger
  // one.
  const random = seededRandom(11);
  let svg = '';
  for (let i = 0; i < count; i++) {
    const size = 1.5 + random() * 2.5;
    svg += `<rect x="${(random() * WIDTH).toFixed(0)}" y="${(random() * below).toFixed(0)}" width="${size}" height="${size}" fill="#FFF6CF" opacity="${(0.4 + random() * 0.6).toFixed(2)}"/>`;
  }
  return svg;
}

export function rainbow(x: number, y: number, radius: number, width = 11, opacity = 0.85): string {
  const colors = ['#F0635A', '#FF9F45', '#FFD34E', '#5CC98A', '#4FB0EE', '#8A6BE0'];
  // Strokes are 0.6 wider than their spacing, which closes the seams between bands. Full circles
  // are drawn, so something in front has to cover the lower half.
  return `<g fill="none" stroke-width="${width + 0.6}" opacity="${opacity}">${colors
    .map((color, i) => `<circle cx="${x}" cy="${y}" r="${radius - i * width}" stroke="${color}"/>`)
    .join('')}</g>`;
}

/** Rows of spectators in the given colours. */
export function crowd(top: number, colors: readonly string[], rows = 4): string {
  let svg = '';
  for (let row = 0; row < rows; row++)
    for (let i = 0; i < 24; i++) {
      const color = colors[(i * 7 + row * 3 + ((i * row) % 3)) % colors.length];
      // Rows lie 26 apart but are 40 tall, so each row covers the feet of the one above.
      svg += `<rect x="${i * 25 - (row % 2) * 12}" y="${top + row * 26}" width="19" height="40" rx="8" fill="${color}"/>`;
    }
  return svg;
}
