/*
 * Puts the snow piles and the ice chest into the scene. Each is a group set on its cell from
 * `field`, with its parts and label placed relative to it. Only meshes are made here; picking up
 * snow and opening the chest depend on the same coordinates in `place.ts`.
 */
import { Group, Mesh, SphereGeometry } from 'three';
import { scene } from '../../core/graphics';
import { addBox } from '../../drawing/box_model';
import { makeLabelSprite } from '../../drawing/labels';
import { makeMaterial } from '../../drawing/materials';
import { ICE_CHEST, PILES } from './field';

const FLOOR = 0.5;

/** The piles that snowballs are made of, and the ice chest. */
export function buildScenery(): void {
  // One sphere of radius 1 and one material serve all lumps, and the scale gives each its size.
  const ball = new SphereGeometry(1, 16, 10);
  const snow = makeMaterial('#FFFFFF', { emissive: '#CFE3F2', emissiveIntensity: 0.25 });
  const lumps = [
    [0.8, 0, 0],
    [0.55, 0.7, 0.25],
    [0.5, -0.55, 0.4],
  ] as const;
  for (const [x, z] of PILES) {
    const pile = new Group();
    for (const [size, a, b] of lumps) {
      const lump = new Mesh(ball, snow);
      // Flattened to 0.6 of its width: the lump of 0.8 is 0.48 high from its centre at 0.16, so
      // its underside sinks into the floor.
      lump.scale.set(size, 0.6 * size, size);
      lump.position.set(a, 0.2 * size, b);
      lump.castShadow = true;
      pile.add(lump);
    }
    const label = makeLabelSprite('❄️ сугроб: E');
    label.position.y = 2;
    pile.add(label);
    pile.position.set(x, FLOOR, z);
    scene.add(pile);
  }
  const chest = new Group();
  addBox(chest, 1.2, 0.7, 0.9, '#9FD8FF', 0, 0.35, 0, 0.35);
  addBox(chest, 1.25, 0.3, 0.95, '#FFE14D', 0, 0.85, 0, 0.35);
  const label = makeLabelSprite('✨ Ледяной сундук', '#FFE9A8', true);
  label.position.y = 2.6;
  chest.add(label);
  chest.position.set(ICE_CHEST[0], FLOOR, ICE_CHEST[1]);
  scene.add(chest);
}
