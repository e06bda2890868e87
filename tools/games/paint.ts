type Rgb = [number, number, number];

const rgb = (color: string) => [1, 3, 5].map(i => Number.parseInt(color.slice(i, i + 2), 16)) as Rgb;

/** `share` of the second colour in the first. */
export function mix(color: string, other: string, share: number): string {
  const [a, b] = [rgb(color), rgb(other)];
  return `#${a
    .map((n, i) =>
      Math.round(n + (b[i]! - n) * share)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}

/** The sides of everything: sunlight from the upper left, cool shade on the right. */
export const lit = (color: string) => mix(color, '#FFF3C0', 0.16);
export const side = (color: string) => mix(color, '#6A3FD0', 0.1);
export const shade = (color: string) => mix(color, '#3A1FA0', 0.32);
/** Outlines are a dark shade of the thing's own colour. */
export const rim = (color: string) => mix(color, '#1D1A4F', 0.62);

export const polygon = (points: readonly (readonly [number, number])[], more: string) =>
  `<polygon points="${points.map(p => p.map(n => n.toFixed(1)).join()).join(' ')}" ${more}/>`;

/** A soft spot of light. */
export function glow(x: number, y: number, radius: number, color: string, strength = 0.8): string {
  const id = `g${[x, y, radius].map(n => Math.round(n)).join('_')}${color.slice(1)}`;
  return `<radialGradient id="${id}"><stop stop-color="${color}" stop-opacity="${strength}"/><stop offset=".4" stop-color="${color}" stop-opacity="${strength * 0.45}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${radius}" fill="url(#${id})"/>`;
}
