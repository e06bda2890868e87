/*
 * Paints a small square tile for each row of PAINTED_KINDS and wraps it in a material, kept in
 * BLOCK_MATS under its kind. GFX chooses between two looks: above 0 a tile of 32 with soft blobs
 * and smooth filtering, else one of 16 with hard specks. The base comes first, then blobs or
 * specks, then the overlay on top.
 */
import {
  CanvasTexture,
  LinearFilter,
  LinearMipmapLinearFilter,
  type Material,
  MeshLambertMaterial,
  type MeshLambertMaterialParameters,
  MeshPhongMaterial,
  NearestFilter,
  SRGBColorSpace,
  type Texture,
} from 'three';
import { seededRandom } from '../../common/random';
import { GFX, renderer } from '../core/graphics';
import { PAINTED_KINDS } from './block_kinds';
import type { OverlayPainter } from './block_overlays';

/** Block kind to its material. Filled once, before anything is meshed. */
export const BLOCK_MATS = new Map<string, Material>();

export function makeBlockMaterials(): void {
  for (const [kind, base, specks, seed, overlay, options] of PAINTED_KINDS)
    BLOCK_MATS.set(kind, blockMaterial(makeBlockTexture(base, specks, seed, overlay), options));
  // The mirror has no row in the table and no tile: a plain colour with a sharp highlight, which
  // Lambert materials cannot show.
  const mirror = { color: '#DCE8F2', specular: '#FFFFFF', emissive: '#3A4660', emissiveIntensity: 0.25 };
  BLOCK_MATS.set('mirror', new MeshPhongMaterial({ ...mirror, shininess: 120 }));
}

function blockMaterial(map: Texture, options?: MeshLambertMaterialParameters): MeshLambertMaterial {
  return new MeshLambertMaterial({ map, ...options });
}

function makeBlockTexture(
  base: string,
  specks: readonly string[],
  seed: number,
  overlay?: OverlayPainter,
): Texture {
  const soft = GFX > 0;
  const side = soft ? 32 : 16;
  const canvas = document.createElement('canvas');
  canvas.width = side;
  canvas.height = side;
  // Tiles this small are painted faster without the graphics card.
  const g = canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
  g.fillStyle = base;
  g.fillRect(0, 0, side, side);
  // A fresh generator from the row's seed, so a kind looks the same at every start and does not
  // depend on the rows before it.
  if (soft) paintBlobs(g, side, specks, seededRandom(seed));
  else paintSpecks(g, specks, seededRandom(seed));
  // Overlays draw on a grid of 16, stretched here to 32. Only after the blobs, which already count
  // in real pixels.
  if (soft) g.scale(2, 2);
  overlay?.(g);

  const texture = new CanvasTexture(canvas);
  filterTiles(texture);
  return texture;
}

/** How tiles look from near and far: soft, or on simple graphics with clear-cut squares. */
export function filterTiles(texture: Texture): void {
  const soft = GFX > 0;
  texture.colorSpace = SRGBColorSpace;
  texture.magFilter = soft ? LinearFilter : NearestFilter;
  texture.minFilter = soft ? LinearMipmapLinearFilter : NearestFilter;
  // The mipmap filter chosen above needs these smaller pictures; the nearest one never reads them.
  texture.generateMipmaps = soft;
  if (soft) texture.anisotropy = Math.min(4, renderer.capabilities.getMaxAnisotropy());
}

/** Soft spots; one that is cut by an edge goes on at the opposite edge, so that tiles join without seams. */
function paintBlobs(
  g: CanvasRenderingContext2D,
  side: number,
  specks: readonly string[],
  draw: () => number,
): void {
  g.globalAlpha = 0.38;
  for (let blob = 0; blob < 14; blob++) {
    const x = draw() * side;
    const y = draw() * side;
    const radius = 3 + draw() * 5;
    const color = specks[Math.floor(draw() * specks.length)] as string;
    // Fades to the same colour without alpha, as fading to transparent black could darken the rim.
    // Colours not written as six hex digits cannot take the suffix.
    const clear = /^#[0-9a-f]{6}$/i.test(color) ? `${color}00` : 'rgba(0,0,0,0)';
    for (const [dx, dy] of [
      [0, 0],
      [side, 0],
      [-side, 0],
      [0, side],
      [0, -side],
    ] as const) {
      // Skips copies that miss the tile. With side 32, x 30 and radius 5, the copy at -2 still
      // reaches in, the one at 62 does not.
      if (
        Math.abs(x + dx - side / 2) >= side / 2 + radius ||
        Math.abs(y + dy - side / 2) >= side / 2 + radius
      )
        continue;
      const gradient = g.createRadialGradient(x + dx, y + dy, 0, x + dx, y + dy, radius);
      gradient.addColorStop(0, color);
      gradient.addColorStop(1, clear);
      g.fillStyle = gradient;
      g.fillRect(x + dx - radius, y + dy - radius, radius * 2, radius * 2);
    }
  }
  g.globalAlpha = 1;
}

/**
 * Works on 16 pixels only, the side of the simple tile. A speck two wide at x 15 is cut off, not
 * carried over.
 */
function paintSpecks(g: CanvasRenderingContext2D, specks: readonly string[], draw: () => number): void {
  for (let speck = 0; speck < 40; speck++) {
    g.fillStyle = specks[Math.floor(draw() * specks.length)] as string;
    const x = Math.floor(draw() * 16);
    const y = Math.floor(draw() * 16);
    g.fillRect(x, y, 1 + Math.floor(draw() * 2), 1);
  }
}
