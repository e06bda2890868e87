/*
 * Gives a painter a new canvas of the asked size and wraps the result as a texture marked as sRGB,
 * without which its colours would look washed out.
 */
import { CanvasTexture, SRGBColorSpace } from 'three';

/** A picture for the scene, painted at its start. */
export function paintTexture(
  width: number,
  height: number,
  paint: (g: CanvasRenderingContext2D) => void,
): CanvasTexture {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  paint(canvas.getContext('2d') as CanvasRenderingContext2D);
  const texture = new CanvasTexture(canvas);
  texture.colorSpace = SRGBColorSpace;
  return texture;
}
