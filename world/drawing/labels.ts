import nunitoCyrillic from '@fontsource-variable/nunito/files/nunito-cyrillic-wght-normal.woff2?url';
import nunitoLatin from '@fontsource-variable/nunito/files/nunito-latin-wght-normal.woff2?url';
import { CanvasTexture, Fog, Sprite, SpriteMaterial, SRGBColorSpace, Vector3 } from 'three';
import { clamp } from '../../common/numbers';
import { type ZoneId, zoneFacts } from '../../common/zones';

const TEXT_FONT = 'Nunito, Segoe UI, sans-serif';
const EMOJI_FONT = '"Segoe UI Emoji", "Apple Color Emoji", "Noto Color Emoji", sans-serif';

/**
 * Labels are drawn once, so the font must be there before the first one. A font that does not come
 * within two seconds must not keep a child out of the world.
 */
export async function loadLabelFont(): Promise<void> {
  const faces = [
    new FontFace('Nunito', `url("${nunitoCyrillic}")`, { weight: '200 1000', unicodeRange: 'U+0400-052F' }),
    new FontFace('Nunito', `url("${nunitoLatin}")`, { weight: '200 1000', unicodeRange: 'U+0000-03FF' }),
  ];
  for (const face of faces) document.fonts.add(face);
  const loaded = Promise.allSettled(faces.map(face => face.load()));
  await Promise.race([loaded, new Promise(resolve => setTimeout(resolve, 2000))]);
}

/** A line of text on a dark pill, 4.8 by 0.6 units. `onTop` draws it over everything. */
export function makeLabelSprite(text: string, color = '#FFFFFF', onTop = false): Sprite {
  const g = openCanvas(512, 64);
  const width = Math.min(508, fitText(g, text, 30, 14, 468) + 32);
  g.fillStyle = 'rgba(20,14,60,.72)';
  g.beginPath();
  g.roundRect((512 - width) / 2, 8, width, 46, 22);
  g.fill();
  g.fillStyle = color;
  g.fillText(text, 256, 32);
  return textSprite(new CanvasTexture(g.canvas), !onTop, 4.8, 0.6);
}

/** The place's picture and title in a frame of its colour, 4.2 by 1.44 units, drawn over everything. */
export function makePortalSign(zone: ZoneId): Sprite {
  const g = openCanvas(512, 176);
  const { title, icon, colour = '#FFFFFF' } = zoneFacts(zone);
  const width = Math.max(220, Math.min(506, fitText(g, title, 46, 18, 440) + 56));
  const titleFont = g.font;
  g.fillStyle = 'rgba(20,14,60,.82)';
  g.strokeStyle = colour;
  g.lineWidth = 5;
  g.beginPath();
  g.roundRect((512 - width) / 2, 4, width, 168, 30);
  g.fill();
  g.stroke();
  g.fillStyle = '#FFFFFF';
  g.font = `62px ${EMOJI_FONT}`;
  g.fillText(icon, 256, 58);
  g.font = titleFont;
  g.fillText(title, 256, 130);
  const texture = new CanvasTexture(g.canvas);
  texture.colorSpace = SRGBColorSpace;
  return textSprite(texture, false, 4.2, 1.44);
}

function openCanvas(width: number, height: number): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const g = canvas.getContext('2d') as CanvasRenderingContext2D;
  g.textAlign = 'center';
  g.textBaseline = 'middle';
  return g;
}

/** Sets the biggest font from `size` down to `least` in which the text is no wider than `room`; gives its width. */
function fitText(
  g: CanvasRenderingContext2D,
  text: string,
  size: number,
  least: number,
  room: number,
): number {
  for (let fitting = size; ; fitting -= 2) {
    g.font = `bold ${fitting}px ${TEXT_FONT}`;
    const { width } = g.measureText(text);
    if (width <= room || fitting <= least) return width;
  }
}

/**
 * A label right before the camera would only hide the hero; one that lies deep in the mist, seen through hills
 * and houses, would only be noise.
 */
const GONE_WITHIN = 2.5;
const GONE_IN_MIST = 0.55;
const eye = new Vector3();
const place = new Vector3();

function textSprite(map: CanvasTexture, depthTest: boolean, width: number, height: number): Sprite {
  const sprite = new Sprite(new SpriteMaterial({ map, transparent: true, depthTest, toneMapped: false }));
  sprite.scale.set(width, height, 1);
  sprite.renderOrder = 10;
  sprite.onBeforeRender = (_renderer, { fog }, camera) => {
    const distance = eye
      .setFromMatrixPosition(camera.matrixWorld)
      .distanceTo(place.setFromMatrixPosition(sprite.matrixWorld));
    const mist = fog instanceof Fog ? (distance - fog.near) / (fog.far - fog.near) : 0;
    sprite.material.opacity = Math.min(
      clamp((distance - GONE_WITHIN) / 2.5, 0, 1),
      clamp((GONE_IN_MIST - mist) / 0.3, 0, 1),
    );
  };
  return sprite;
}
