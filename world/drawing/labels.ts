import nunitoCyrillic from '@fontsource-variable/nunito/files/nunito-cyrillic-wght-normal.woff2?url';
import nunitoLatin from '@fontsource-variable/nunito/files/nunito-latin-wght-normal.woff2?url';
import { CanvasTexture, type Object3D, Sprite, SpriteMaterial, SRGBColorSpace, Vector3 } from 'three';
import widePlus from '../../common/fonts/nunito-wide-plus.woff2?url';
import { clamp } from '../../common/numbers';
import { type ZoneId, zoneFacts } from '../../common/zones';
import { hidesView } from '../core/collisions';
import { roundBox } from '../core/round_box';

export const EMOJI_FONT = '"Segoe UI Emoji", "Apple Color Emoji", "Noto Color Emoji", sans-serif';
const TEXT_FONT = `Nunito, "Segoe UI", ${EMOJI_FONT}`;

/**
 * Labels are drawn once, so the font must be there before the first one. A font that does not come
 * within two seconds must not keep a child out of the world.
 */
export async function loadLabelFont(): Promise<void> {
  const faces = [
    new FontFace('Nunito', `url("${nunitoCyrillic}")`, { weight: '200 1000', unicodeRange: 'U+0400-052F' }),
    new FontFace('Nunito', `url("${nunitoLatin}")`, { weight: '200 1000', unicodeRange: 'U+0000-03FF' }),
    new FontFace('Nunito', `url("${widePlus}")`, { weight: '200 1000', unicodeRange: 'U+FF0B' }),
  ];
  for (const face of faces) document.fonts.add(face);
  const loaded = Promise.allSettled(faces.map(face => face.load()));
  await Promise.race([loaded, new Promise(resolve => setTimeout(resolve, 2000))]);
}

/** A line of text on a dark pill, 4.8 by 0.6 units. `onTop` draws it over everything. */
export function makeLabelSprite(text: string, color = '#FFFFFF', onTop = false): Sprite {
  const g = openCanvas(512, 64);
  const fitted = fitText(g, text, 30, 14, 468);
  const width = Math.min(508, fitted.width + 32);
  g.fillStyle = 'rgba(20,14,60,.72)';
  g.beginPath();
  roundBox(g, (512 - width) / 2, 8, width, 46, 22);
  g.fill();
  g.fillStyle = color;
  g.fillText(text, 256, 32);
  return textSprite(new CanvasTexture(g.canvas), { onTop, size: [4.8, 0.6], lettering: fitted.size / 64 });
}

/** The place's picture and title in a frame of its colour, 4.2 by 1.44 units, drawn over everything. */
export function makePortalSign(zone: ZoneId): Sprite {
  const g = openCanvas(512, 176);
  const { title, icon, colour = '#FFFFFF' } = zoneFacts(zone);
  const fitted = fitText(g, title, 46, 18, 440);
  const width = Math.max(220, Math.min(506, fitted.width + 56));
  const titleFont = g.font;
  g.fillStyle = 'rgba(20,14,60,.82)';
  g.strokeStyle = colour;
  g.lineWidth = 5;
  g.beginPath();
  roundBox(g, (512 - width) / 2, 4, width, 168, 30);
  g.fill();
  g.stroke();
  g.fillStyle = '#FFFFFF';
  g.font = `62px ${EMOJI_FONT}`;
  g.fillText(icon, 256, 58);
  g.font = titleFont;
  g.fillText(title, 256, 130);
  const texture = new CanvasTexture(g.canvas);
  texture.colorSpace = SRGBColorSpace;
  return textSprite(texture, { onTop: true, size: [4.2, 1.44], lettering: fitted.size / 176 });
}

/** Takes something with labels out of the scene; each label has a picture of its own, which must go too. */
export function removeLabelled(object: Object3D): void {
  object.removeFromParent();
  object.traverse(node => {
    if (!(node instanceof Sprite)) return;
    node.material.map?.dispose();
    node.material.dispose();
  });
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

/** Sets the biggest font from `size` down to `least` in which the text is no wider than `room`. */
function fitText(
  g: CanvasRenderingContext2D,
  text: string,
  size: number,
  least: number,
  room: number,
): { size: number; width: number } {
  for (let fitting = size; ; fitting -= 2) {
    g.font = `bold ${fitting}px ${TEXT_FONT}`;
    const { width } = g.measureText(text);
    if (width <= room || fitting <= least) return { size: fitting, width };
  }
}

/** A label right before the camera would only hide the hero. */
const GONE_WITHIN = 2.5;
/** Letters smaller than this on the screen (pixels) are no longer read; from the other size on they are clear. */
const TOO_SMALL = 8;
const WELL_READ = 11;
/** A wall within this reach of the camera hides even what is drawn over everything: signs must not fill a room. */
const WALL_REACH = 8;
/** How much of a label comes or goes in a frame. */
const FADE = 0.1;

const eye = new Vector3();
const place = new Vector3();
const step = new Vector3();

/** Signs that a child looks for from afar: they grow with the distance instead of fading, each up to so many times. */
const guiding = new WeakMap<Sprite, number>();
const SEEN_AT_ONCE = 15;

/** Grown more than `mostGrown` times it would hide the place that it names. */
export function showFromAfar(sign: Sprite, mostGrown = 3): void {
  guiding.set(sign, mostGrown);
}

interface TextLook {
  onTop: boolean;
  size: readonly [width: number, height: number];
  /** The height of its letters as a share of its own. */
  lettering: number;
}

function textSprite(map: CanvasTexture, { onTop, size, lettering }: TextLook): Sprite {
  const material = new SpriteMaterial({ map, transparent: true, depthTest: !onTop, toneMapped: false });
  const sprite = new Sprite(material);
  sprite.scale.set(...size, 1);
  sprite.renderOrder = 10;
  let inSight = 1;
  sprite.onBeforeRender = (_renderer, _scene, camera) => {
    eye.setFromMatrixPosition(camera.matrixWorld);
    place.setFromMatrixPosition(sprite.matrixWorld);
    const distance = eye.distanceTo(place);
    const zoom = (camera.projectionMatrix.elements[5] as number) / distance;
    let pixels = (lettering * sprite.scale.y * zoom * innerHeight) / 2;
    const mostGrown = guiding.get(sprite);
    if (mostGrown && pixels < SEEN_AT_ONCE) {
      const grown = Math.min(mostGrown, SEEN_AT_ONCE / pixels);
      pixels = SEEN_AT_ONCE;
      // Only for this picture: the next one starts from its own size again.
      sprite.updateWorldMatrix(false, false);
      sprite.matrixWorld.scale(step.set(grown, grown, 1));
    }
    if (onTop) inSight = clamp(inSight + (isBehindWall(distance) ? -FADE : FADE), 0, 1);
    material.opacity = Math.min(
      inSight,
      clamp((distance - GONE_WITHIN) / 2.5, 0, 1),
      clamp((pixels - TOO_SMALL) / (WELL_READ - TOO_SMALL), 0, 1),
    );
  };
  return sprite;
}

/** Looks from `eye` towards `place`. */
function isBehindWall(distance: number): boolean {
  step.subVectors(place, eye).multiplyScalar(0.5 / distance);
  for (let way = 0.5; way < Math.min(WALL_REACH, distance); way += 0.5) {
    eye.add(step);
    if (hidesView(eye.x, eye.y, eye.z)) return true;
  }
  return false;
}
