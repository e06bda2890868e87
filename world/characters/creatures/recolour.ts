/*
 * Makes recoloured copies of textures. The picture is drawn on a canvas, its pixels are rewritten
 * by hue, saturation and lightness, and the canvas becomes a new texture. Results are kept in
 * PET3D.tex, so the slow walk over the pixels runs once for each source and set of colours.
 */
import { CanvasTexture, Color, type HSL, type Texture } from 'three';
import type { CreatureDef } from './looks';
import { PET3D } from './pet3d';

type Recolouring = Pick<CreatureDef, 'fire' | 'gray' | 'hue'>;

/**
 * Reused for each pixel, which spares the loop a new object every time.
 */
const color = new Color();
const hsl: HSL = { h: 0, s: 0, l: 0 };

/** Rewrites red, green and blue of each pixel as they stand in the picture; what is clear stays clear. */
export function recolourPixels(pixels: Uint8ClampedArray, { fire, gray, hue = 0 }: Recolouring): void {
  for (let i = 0; i < pixels.length; i += 4) {
    color.setRGB(pixels[i]! / 255, pixels[i + 1]! / 255, pixels[i + 2]! / 255).getHSL(hsl);
    const { h, s, l } = hsl;
    // Fire goes before gray, and gray before hue. Flames follow the lightness: 0 gives hue 0.01 at
    // lightness 0.3, and 1 gives hue 0.13 at 0.65. A turned hue wraps round, so 0.8 + 0.5 ends at
    // 0.3.
    if (fire) color.setHSL(0.01 + 0.12 * l, 1, 0.3 + 0.35 * l);
    else if (gray) color.setHSL(h, s * 0.12, Math.min(1, l * gray + 0.1));
    else color.setHSL(h + hue, s, l);
    pixels[i] = Math.round(color.r * 255);
    pixels[i + 1] = Math.round(color.g * 255);
    pixels[i + 2] = Math.round(color.b * 255);
  }
}

/** The texture in other colours; the same ones are made once. */
export function recolourTexture(source: Texture<ImageBitmap>, def: CreatureDef): Texture {
  const { m, hue, fire, gray } = def;
  const key = JSON.stringify([source.uuid, m, hue, fire, gray]);
  let texture = PET3D.tex.get(key);
  if (!texture) {
    texture = repaint(source, def);
    PET3D.tex.set(key, texture);
  }
  return texture;
}

function repaint(source: Texture<ImageBitmap>, def: CreatureDef): Texture {
  const canvas = document.createElement('canvas');
  canvas.width = source.image.width;
  canvas.height = source.image.height;
  const g = canvas.getContext('2d') as CanvasRenderingContext2D;
  g.drawImage(source.image, 0, 0);
  const picture = g.getImageData(0, 0, canvas.width, canvas.height);
  recolourPixels(picture.data, def);
  g.putImageData(picture, 0, 0);
  // A new CanvasTexture starts with defaults, so the source's settings are carried over; with
  // another flipY the picture would lie upside down on the model.
  const { flipY, colorSpace, magFilter, minFilter, wrapS, wrapT } = source;
  return Object.assign(new CanvasTexture(canvas), { flipY, colorSpace, magFilter, minFilter, wrapS, wrapT });
}
