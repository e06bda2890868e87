/*
 * Shows a turning golden cup behind the finish of the run. It is built the first time a run needs
 * it and then kept: on the dance floor and in the lobby it is only hidden. While it is seen, every
 * call places it again, because the length of the track depends on the level.
 */
import {
  AdditiveBlending,
  CylinderGeometry,
  Group,
  Mesh,
  Sprite,
  SpriteMaterial,
  TorusGeometry,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { scene } from '../../core/graphics';
import { makeMaterial } from '../../drawing/materials';
import { trailTexture } from '../../drawing/sparkles';
import { FLOOR_Y, runFinishZ } from './layout';
import { type ColorLevel, colorLevel } from './levels';
import type { ColorState } from './state';

/**
 * The middle of the track, whose 20 columns of blocks begin at 68.
 */
const MIDDLE_X = 78;
/** Radians a second. */
const TURN = 1.2;

let cup: Group | null = null;

function makeCup(): Group {
  const handle = (x: number) => new TorusGeometry(0.34, 0.07).rotateY(Math.PI / 2).translate(x, 1.65, 0);
  // Merged into one mesh, the foot, stem, bowl and handles share a material and take a single
  // draw.
  const shape = mergeGeometries([
    new CylinderGeometry(0.7, 0.9, 0.35, 12).translate(0, 0.2, 0),
    new CylinderGeometry(0.16, 0.16, 0.8, 8).translate(0, 0.75, 0),
    new CylinderGeometry(0.8, 0.35, 1, 12).translate(0, 1.6, 0),
    handle(-0.85),
    handle(0.85),
  ]);
  const gold = new Mesh(shape, makeMaterial('#FFC93C', { emissive: '#FFB300', emissiveIntensity: 0.5 }));
  gold.castShadow = true;
  // The glow writes no depth, so its transparent square does not cut out what is drawn behind it
  // later.
  const glow = new Sprite(
    new SpriteMaterial({
      map: trailTexture(),
      color: '#FFF3B0',
      transparent: true,
      blending: AdditiveBlending,
      depthWrite: false,
    }),
  );
  glow.scale.setScalar(4.2);
  glow.position.y = 1.6;
  const group = new Group().add(gold, glow);
  scene.add(group);
  return group;
}

/** Behind the last section of the run. */
function placeCup(group: Group, level: ColorLevel): void {
  // At level 6 the finish is at 14 + 6 × 12 = 86, so the cup stands at 89, amid the six blocks of
  // solid ground.
  group.position.set(MIDDLE_X, FLOOR_Y + 1, runFinishZ(level) + 3);
}

export function showCup(state: ColorState, dt: number): void {
  const level = colorLevel(state);
  const isSeen = level.mode === 'run' && state.phase !== 'lobby';
  if (isSeen) {
    cup ??= makeCup();
    placeCup(cup, level);
    cup.rotation.y += TURN * dt;
  }
  // If no run has been shown yet, there is nothing to hide.
  if (cup) cup.visible = isSeen;
}
