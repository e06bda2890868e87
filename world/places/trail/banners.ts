/*
 * Paints one picture for a stretch and hangs it in a row on both walls. `trailBanners` places the
 * planes, merges them into one geometry and gives them a single material, so the picture is
 * painted once per call. Its colours and emoji come from the stretch's theme, less the emoji that
 * `isInFont` rejects.
 */
import { type BufferGeometry, Mesh, MeshBasicMaterial, PlaneGeometry, type Texture } from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { EMOJI_FONT } from '../../drawing/labels';
import { paintTexture } from '../../drawing/painted_texture';
import { EGG_ZB } from './map';
import { TRAIL_THEMES } from './themes';

const WIDTH = 768;
const HEIGHT = 256;
const PROBE = 24;

/** A font that lacks an emoji draws an empty box in the text's own colour. */
function isInFont(emoji: string): boolean {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = PROBE;
  const g = canvas.getContext('2d', { willReadFrequently: true })!;
  g.font = `16px ${EMOJI_FONT}`;
  g.fillText(emoji, 0, 18);
  const { data } = g.getImageData(0, 0, PROBE, PROBE);
  // Text is black by default, so an empty box stays near 0 in red, green and blue. The fourth byte
  // of a pixel is alpha, high for black ink too, and is left out.
  return data.some((value, i) => i % 4 < 3 && value > 40);
}

function trailBanner(stretch: number): Texture {
  const { top, bottom, ground, emoji } = TRAIL_THEMES[stretch]!;
  const texture = paintTexture(WIDTH, HEIGHT, g => {
    const sky = g.createLinearGradient(0, 0, 0, HEIGHT);
    sky.addColorStop(0, top);
    sky.addColorStop(1, bottom);
    g.fillStyle = sky;
    g.fillRect(0, 0, WIDTH, HEIGHT);
    g.fillStyle = ground;
    g.beginPath();
    g.moveTo(0, HEIGHT);
    // The ground's edge waves between 198 and 230, and the stretch shifts its phase. 768 is 24
    // steps of 32, so the last point meets the right edge.
    for (let a = 0; a <= WIDTH; a += 32) g.lineTo(a, 214 + 16 * Math.sin(a / 120 + stretch));
    g.lineTo(WIDTH, HEIGHT);
    g.fill();
    g.fillStyle = '#000';
    g.font = `150px ${EMOJI_FONT}`;
    g.textAlign = 'center';
    const known = emoji.filter(isInFont);
    // With no known emoji the loop ends at 0, before a remainder by 0 could give a bad index.
    // Three known ones are drawn as 0, 1, 2, 0.
    for (let j = 0; j < (known.length && 4); j++)
      g.fillText(known[j % known.length]!, 96 + 192 * j, j % 2 ? 200 : 178);
    g.strokeStyle = 'rgb(255 255 255 / 0.85)';
    g.lineWidth = 14;
    g.strokeRect(7, 7, WIDTH - 14, HEIGHT - 14);
  });
  texture.anisotropy = 4;
  return texture;
}

/** The same picture hangs on both walls all along a stretch, in one draw. */
export function trailBanners(stretch: number): Mesh {
  const start = EGG_ZB[stretch]!;
  const planes: BufferGeometry[] = [];
  // Offsets 14, 42, 70, 98 and 126: five planes on each wall.
  for (let z = start + 14; z < start + 134; z += 28) {
    for (const [x, turn] of [
      [-12.45, Math.PI / 2],
      [11.45, -Math.PI / 2],
    ] as const)
      planes.push(new PlaneGeometry(13.5, 4.5).rotateY(turn).translate(x, 3.6, z));
  }
  const map = trailBanner(stretch);
  const banners = new Mesh(mergeGeometries(planes), new MeshBasicMaterial({ map, toneMapped: false }));
  // The planes got their places in the geometry, so the mesh's own matrix stays as it is. Whoever
  // moves the mesh later must update that matrix by hand.
  banners.matrixAutoUpdate = false;
  return banners;
}
