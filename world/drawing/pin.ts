/*
 * Draws an icon in a white bubble and shows it as a sprite that points down. A pin starts hidden
 * and without a picture: `setPinIcon` gives it one, and showing it is left to the caller. Pins
 * with the same icon share a cached texture, but each has its own material, because its opacity
 * follows its distance to the camera.
 */
import { CanvasTexture, Sprite, SpriteMaterial, SRGBColorSpace, Vector3 } from 'three';
import { clamp } from '../../common/numbers';

const textures = new Map<string, CanvasTexture>();

function pinTexture(icon: string): CanvasTexture {
  const known = textures.get(icon);
  if (known) return known;
  const canvas = document.createElement('canvas');
  canvas.width = 128;
  canvas.height = 160;
  const g = canvas.getContext('2d') as CanvasRenderingContext2D;
  g.fillStyle = '#FFFFFF';
  g.strokeStyle = '#FFC93C';
  g.lineWidth = 8;
  g.lineJoin = 'round';
  g.beginPath();
  // Runs counterclockwise over the top and leaves a gap below, whose ends meet in the tip at y
  // 152.
  g.arc(64, 62, 54, 0.3 * Math.PI, 0.7 * Math.PI, true);
  g.lineTo(64, 152);
  g.closePath();
  g.fill();
  g.stroke();
  g.font = '64px "Segoe UI Emoji", "Apple Color Emoji", "Noto Color Emoji", sans-serif';
  g.textAlign = 'center';
  g.textBaseline = 'middle';
  g.fillText(icon, 64, 66);
  const texture = new CanvasTexture(canvas);
  texture.colorSpace = SRGBColorSpace;
  textures.set(icon, texture);
  return texture;
}

/** From nearer it doesn't look bigger, and right before the camera it is gone. */
const FULL_SIZE_FROM = 7;
const GONE_WITHIN = 2;

const place = new Vector3();

/** A bubble that points down at something, for children who don't read yet. Its tip is where the sprite stands. */
export function makePin(): Sprite {
  const pin = new Sprite(new SpriteMaterial({ transparent: true, depthWrite: false, toneMapped: false }));
  // The tip is 8 of 160 pixels above the lower edge: 0.05.
  pin.center.set(0.5, 0.05);
  pin.renderOrder = 9;
  pin.visible = false;
  pin.onBeforeRender = (_renderer, _scene, camera) => {
    const distance = place.setFromMatrixPosition(pin.matrixWorld).distanceTo(camera.position);
    const size = Math.min(1, distance / FULL_SIZE_FROM);
    // The width keeps the canvas's 128 to 160. This picture's matrix is already made, so the new
    // scale shows in the next one.
    pin.scale.set(0.8 * size, size, 1);
    pin.material.opacity = clamp(distance - GONE_WITHIN, 0, 1);
  };
  return pin;
}

export function setPinIcon(pin: Sprite, icon: string): void {
  pin.material.map = pinTexture(icon);
}
