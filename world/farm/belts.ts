/*
 * Draws the moving belts under the pets. layBelts builds one mesh for each possible pad, and all
 * of them share one shape, one material and one texture. That is why runBelts moves them all by
 * shifting a single offset, while showBelt can still hide them one by one.
 */
import { type CanvasTexture, Mesh, MeshLambertMaterial, PlaneGeometry, RepeatWrapping } from 'three';
import { scene } from '../core/graphics';
import { paintTexture } from '../drawing/painted_texture';
import { EGG_HOME, petSpot } from './layout';
import { MOST_PADS } from './record';

/** Over the blocks of the ground. */
export const BELT_HEIGHT = 0.52;

export interface BeltLook {
  ground: string;
  arrows: string;
  /** Of a line, in pixels. */
  wide: number;
}

/** Arrows that point along a belt. */
export function paintChevrons(g: CanvasRenderingContext2D, { ground, arrows, wide }: BeltLook): void {
  g.fillStyle = ground;
  g.fillRect(0, 0, 64, 128);
  g.strokeStyle = arrows;
  g.lineWidth = wide;
  g.beginPath();
  // Each arrow rises 26 pixels to the middle, x = 32. The ends are 42 apart, and from 124 to the
  // first end of the next copy, 128 + 40, it is 44, so the row stays nearly even when repeated.
  for (const end of [40, 82, 124]) {
    g.moveTo(6, end);
    g.lineTo(32, end - 26);
    g.lineTo(58, end);
  }
  g.stroke();
}

export function chevronTexture(look: BeltLook, repeats: number): CanvasTexture {
  const texture = paintTexture(64, 128, g => paintChevrons(g, look));
  // Without repeat wrapping the edge pixels would be smeared along the belt.
  texture.wrapS = texture.wrapT = RepeatWrapping;
  texture.repeat.set(1, repeats);
  texture.anisotropy = 4;
  return texture;
}

let belts: Mesh[] = [];
let padTex: CanvasTexture | null = null;

/** The belts under the pets. All of them run as one. */
export function layBelts(): void {
  const { padW, padLen } = EGG_HOME;
  padTex = chevronTexture({ ground: '#3A4660', arrows: '#FFC93C', wide: 10 }, padLen / 2.4);
  const shape = new PlaneGeometry(padW, padLen).rotateX(-Math.PI / 2);
  const material = new MeshLambertMaterial({ map: padTex });
  belts = Array.from({ length: MOST_PADS }, (_, pad) => {
    const [x, z] = petSpot(EGG_HOME, pad);
    const belt = new Mesh(shape, material);
    // Blocks lie around their cells' middles.
    belt.position.set(x, BELT_HEIGHT, z - 0.5);
    belt.receiveShadow = true;
    scene.add(belt);
    return belt;
  });
}

export function showBelt(pad: number, isOpen: boolean): void {
  belts[pad]!.visible = isOpen;
}

export function runBelts(dt: number): void {
  // Whole offsets look alike, so the remainder keeps the number small without a jump: -1.02
  // becomes -0.02.
  if (padTex) padTex.offset.y = (padTex.offset.y - 1.1 * dt) % 1;
}
